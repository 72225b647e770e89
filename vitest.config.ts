import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['{src,art,music,voices,tools}/**/*.test.ts'],
    // Whole provinces live for decades in some tests, and a busy machine takes its time.
    testTimeout: 60_000,
  },
});
