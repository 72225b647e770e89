const LOCAL_HOST = /^(localhost|.+\.localhost|127(\.\d+){3}|\[::1\])$/;

/**
 * Decides who may open the developer pages and the battle tests: whoever serves the game on this very machine.
 * It is given the element in which a gate that asks questions could draw them.
 */
export async function testAccessGate(_place: Element, host = location.hostname): Promise<boolean> {
  return LOCAL_HOST.test(host);
}
