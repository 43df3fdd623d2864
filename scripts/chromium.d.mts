/** The path of a Chromium; ends the process with advice when there is none. */
export function findChromium(): string;

/** The path of a Chromium without windows, when there is one. */
export function findHeadlessShell(): string | undefined;
