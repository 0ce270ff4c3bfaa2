/*
 * Checks the size limits, the accepted name endings and a failing download. The notice spy
 * translates each message and adds it to a list that starts empty for every test. So the tests can
 * compare the answer of a method and the text that the user would read.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { FileService } from './file.service';
import { provideNoticeSpy } from '@testing/notice-spy';
import { setUpClient } from '@testing/client';

const MB = 1024 * 1024;
const LIMITS = { maxImageUploadSizeBytes: 10 * MB, maxFileUploadSizeBytes: 20 * MB };

describe('FileService', () => {
  let notices: string[];
  let files: FileService;

  beforeEach(() => {
    notices = [];
    // Only these three keys have a text. Any other key comes back from the translation as it is,
    // which is why later tests expect plain keys such as 'invalid_file_format'.
    setUpClient({
      texts: {
        error_image_upload_exceed_limit: 'image over {{size}}',
        error_file_upload_exceed_limit: 'file over {{size}}',
        error_files_submit_exceed_limit: 'together over {{size}}',
      },
      providers: [
        provideNoticeSpy(({ message, params }) =>
          notices.push(TestBed.inject(TranslateService).instant(message, params)),
        ),
      ],
    });
    files = TestBed.inject(FileService);
  });

  // A limit is itself still allowed; one byte more is not. The notice names the limit and not the
  // file's size, hence "10.00 MB" in the second row.
  it.each([
    [10 * MB, true, []],
    [10 * MB + 1, true, ['image over 10.00 MB']],
    [10 * MB + 1, false, []],
    [20 * MB + 1, false, ['file over 20.00 MB']],
  ])('measures %d bytes (image: %s)', (size, isImage, expected) => {
    expect(files.isFileExceedUploadLimit(size, isImage, LIMITS, true)).toBe(expected.length > 0);
    expect(notices).toEqual(expected);
  });

  it('measures all files together', () => {
    const tens = [{ size: 10 * MB }, { size: 10 * MB }];
    expect(files.isFilesExceedSubmissionLimit(tens, 20 * MB)).toBe(false);
    expect(files.isFilesExceedSubmissionLimit([...tens, { size: 1 }], 20 * MB)).toBe(true);
    expect(notices).toEqual(['together over 20.00 MB']);
  });

  // The second row pins down that accepted endings have to be in lower case. In the last, the
  // trailing comma leaves an empty ending, which must not match every name.
  it.each([
    ['PHOTO.JPG', '.jpg,\n    .png', true],
    ['report.pdf', '.PDF', false],
    ['report.pdf', '.docx, .pdf', true],
    ['pdf', '.docx, ', false],
  ])('takes %s where "%s" is accepted: %s', (name, accepted, expected) => {
    expect(files.isFileTypeValid(false, new File([], name), accepted, true)).toBe(expected);
    expect(notices).toEqual(expected ? [] : ['invalid_file_format']);
  });

  it('says so when a download fails, and saves nothing', async () => {
    // Saving a file ends in a click on a link, so a silent click spy shows whether anything was
    // saved.
    const click = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue();
    files.download('https://server.example/rest/media/1', 'report.pdf');
    // The request fails later, not within the call. Only after the notice has come does the
    // missing click prove anything.
    await vi.waitFor(() => expect(notices).toEqual(['record_or_link_gone']));
    expect(click).not.toHaveBeenCalled();
  });
});
