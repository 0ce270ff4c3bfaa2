import { Pipe, PipeTransform } from '@angular/core';

const UNITS = ['Bytes', 'KB', 'MB', 'GB', 'TB', 'PB', 'EB', 'ZB', 'YB'];

/** A file's size in powers of 1000: 1234567 is "1.23 MB". */
@Pipe({ name: 'fileSizeFormat' })
export class FileSizeFormatPipe implements PipeTransform {
  transform(bytes: number): string {
    if (!bytes) {
      return '0 bytes';
    }
    // The digits decide, because a logarithm would put 1000 just below 1 KB.
    const power = Math.min(Math.floor((String(Math.floor(bytes)).length - 1) / 3), UNITS.length - 1);
    const digits = power < 2 ? 1 : 100;
    return `${Math.round((bytes / 1000 ** power) * digits) / digits} ${UNITS[power]}`;
  }
}
