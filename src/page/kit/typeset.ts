/** Quotation marks and minus signs as a printer sets them. */
export function typeset(text: string): string {
  return text
    .replace(/(^|[\s(—“‘])"/g, '$1“')
    .replace(/"/g, '”')
    .replace(/(^|[\s(—“])'/g, '$1‘')
    .replace(/'/g, '’')
    .replace(/(^|\s)-(?=\d)/g, '$1−');
}
