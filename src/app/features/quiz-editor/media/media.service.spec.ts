import { TestBed } from '@angular/core/testing';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { setUpClient } from '@testing/client';
import { MediaService } from './media.service';

const MB = 1_048_576;

describe('The size check of the quiz editor', () => {
  it.each([
    ['video/mp4', 500 * MB, undefined, undefined],
    ['video/mp4', 500 * MB + 1, undefined, ['error_upload_too_big', { size: '500 MB' }]],
    ['image/png', 15 * MB + 1, undefined, ['error_image_upload_too_big', { imageSize: '15 MB' }]],
    ['image/png', 6 * MB, 5 * MB, ['error_image_upload_too_big', { imageSize: '5 MB' }]],
    ['image/png', 600 * MB, 700 * MB, undefined],
  ])('of %s with %i bytes, images limited to %s, warns %j', (type, size, tempImageMaxUploadSize, warning) => {
    setUpClient({ config: { tempImageMaxUploadSize } });
    const warn = vi.spyOn(TestBed.inject(SnackBarNotificationService), 'warning').mockReturnValue();
    const file = { type, size } as File;
    for (const silent of [true, false]) {
      expect(TestBed.inject(MediaService).validateAndFilterBySize([file], silent)).toEqual(
        warning ? [] : [file],
      );
    }
    expect(warn.mock.calls).toEqual(warning ? [warning] : []);
  });
});
