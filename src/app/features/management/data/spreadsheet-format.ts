/** What the server is told of a file that it is to import. */
export const spreadsheetFormat = ({ name }: File) => (name.toLowerCase().endsWith('csv') ? 'csv' : 'excel');
