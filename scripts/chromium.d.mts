/** The path of a Chromium; ends the process with advice when there is none. */
export function findChromium(): string;
