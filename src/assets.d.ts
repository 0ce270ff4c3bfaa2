/** Files that the build puts into the code as text: `import … with { loader: 'text' }`. */
declare module '*.svg' {
  const text: string;
  export default text;
}
