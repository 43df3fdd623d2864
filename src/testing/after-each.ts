// Where all checks run at once, a test that moves the clock by minutes can need more than the usual 5 seconds.
vi.setConfig({ testTimeout: 20_000 });

// The oldest browsers that the client is built for have none.
Object.assign(URL, { canParse: undefined });

/** However a test ends, the next one has the machine's clock. */
afterEach(() => {
  vi.useRealTimers();
});
