import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: { include: ['{src,art,music,tools}/**/*.test.ts'] },
});
