/** A gain that knows where it stands. Browsers disagree on what they tell about a running ramp, and a wrong guess is a click. */
export interface Fader {
  node: GainNode;
  from: number;
  to: number;
  /** Seconds of the audio clock. */
  start: number;
  end: number;
}

export function createFader(context: AudioContext, into: AudioNode): Fader {
  const node = new GainNode(context, { gain: 0 });
  node.connect(into);
  return { node, from: 0, to: 0, start: 0, end: 0 };
}

export function fadeTo(fader: Fader, to: number, seconds: number): void {
  const { node } = fader;
  const now = node.context.currentTime;
  const along = now < fader.end ? (now - fader.start) / (fader.end - fader.start) : 1;
  const from = fader.from + (fader.to - fader.from) * along;
  Object.assign(fader, { from, to, start: now, end: now + seconds });
  node.gain.cancelScheduledValues(now);
  node.gain.setValueAtTime(from, now);
  node.gain.linearRampToValueAtTime(to, fader.end);
}
