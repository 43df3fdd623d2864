/** Pictures that are part of the code, as text. */
declare module '*.svg' {
  const text: string;
  export default text;
}
