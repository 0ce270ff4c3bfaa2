import { formatNumber } from '@angular/common';
import { Pipe, PipeTransform } from '@angular/core';
import { FileDescription, FileType, fileTypeOf } from '@app/shared/files/file-type';
import { languageChanges } from '@app/shared/text/pipes/language-changes';
import { Observable, map } from 'rxjs';

const DECIMAL_UNITS = ['Bytes', 'KB', 'MB', 'GB', 'TB', 'PB'];
const BINARY_UNITS = ['Bytes', 'KiB', 'MiB', 'GiB', 'TiB', 'PiB'];

/** A size in the reader's number format, in powers of 1000 or of 1024: `{{ bytes | fileSize: true | async }}`. */
@Pipe({ name: 'fileSize' })
export class FileSizePipe implements PipeTransform {
  private readonly language$ = languageChanges();

  transform(bytes: number | null | undefined, isBinary = false): Observable<string> {
    return this.language$.pipe(map(language => writeSize(bytes ?? NaN, isBinary, language)));
  }
}

function writeSize(bytes: number, isBinary: boolean, language: string): string {
  if (!Number.isFinite(bytes)) {
    return '-';
  }
  if (bytes === 0 || Math.abs(bytes) === 1) {
    return bytes ? `${bytes} Byte` : '0 KB';
  }
  const [base, units] = isBinary ? [1024, BINARY_UNITS] : [1000, DECIMAL_UNITS];
  const power = units.filter((_, power) => power > 0 && base ** power <= Math.abs(bytes)).length;
  return `${formatNumber(bytes / base ** power, language, power < 2 ? '1.0-0' : '1.1-1')} ${units[power]}`;
}

/** What follows the last dot of a name, in lower case. */
@Pipe({ name: 'fileExt' })
export class FileExtPipe implements PipeTransform {
  transform(name: string | null | undefined): string {
    return /\.([^.]*)$/.exec(name ?? '')?.[1]?.toLowerCase() ?? '';
  }
}

/** What kind of file a name or media type stands for; empty when unknown. */
@Pipe({ name: 'fileType' })
export class FileTypePipe implements PipeTransform {
  transform(file: FileDescription): FileType | '' {
    return fileTypeOf(file);
  }
}
