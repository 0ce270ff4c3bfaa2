/*
 * Tests the logo field with a real form and a dialog that is replaced by a mock, so each test
 * decides what cropping gives: a file, or undefined for a cancelled dialog. The setup returns the
 * form, a way to choose a file and the address of the shown picture.
 */
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup } from '@angular/forms';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { UploadLogoComponent } from './upload-logo.component';
import { provideNoticeSpy } from '@testing/notice-spy';
import { setUpClient } from '@testing/client';

const STORED = { mediaUUID: 'stored', url: '/stored.png', imageFile: null };

describe('UploadLogoComponent', () => {
  const cropped = new File(['cropped'], 'cup.png', { type: 'image/png' });
  const notice = vi.fn();
  const crop = vi.fn<() => Promise<File | undefined>>();

  async function setup() {
    // The mocks are shared by all tests. Without a reset, calls from an earlier test would count
    // in the expectations of the next.
    notice.mockReset();
    crop.mockReset().mockResolvedValue(cropped);
    let made = 0;
    // Numbered addresses let a test tell the second picture from the first.
    URL.createObjectURL = () => `blob:${++made}`;
    URL.revokeObjectURL = vi.fn();
    // The limit is 10 bytes: "photo" has 5 and passes, "a large photo" has 13 and doesn't. "text"
    // has 4, so that file can only fail for its type.
    setUpClient({
      enterprise: { maxImageUploadSizeBytes: 10 },
      providers: [
        // Cropping needs a real browser, where another test does it.
        { provide: DialogService, useValue: { open: crop } },
        provideNoticeSpy(notice),
      ],
    });
    const form = new FormGroup({
      mediaUUID: new FormControl<string | null>(STORED.mediaUUID),
      url: new FormControl<string | null>(STORED.url),
      imageFile: new FormControl<File | null>(STORED.imageFile),
    });
    const fixture = TestBed.createComponent(UploadLogoComponent);
    fixture.componentRef.setInput('logoForm', form);
    fixture.componentRef.setInput('buttonText', 'add_logo');
    await fixture.whenStable();
    const host = fixture.nativeElement as HTMLElement;
    const choose = async (file: File) => {
      const input = host.querySelector<HTMLInputElement>('input[type=file]')!;
      // The list of an input doesn't accept a plain array, so the property is defined anew on the
      // element. It must be configurable, or choosing a second file in the same test would throw.
      Object.defineProperty(input, 'files', { configurable: true, value: [file] });
      input.dispatchEvent(new Event('change'));
      // Lets the promises of cropping settle before the view is awaited.
      await new Promise(resolve => setTimeout(resolve));
      await fixture.whenStable();
    };
    return { form, choose, shown: () => host.querySelector('img')?.getAttribute('src') };
  }

  it('puts the cropped picture in place of the stored one, for the form to upload', async () => {
    const { form, choose, shown } = await setup();
    await choose(new File(['photo'], 'cup.png', { type: 'image/png' }));
    // The stored picture's id is emptied along with its address, so that the form no longer refers
    // to it.
    expect(form.value).toEqual({ mediaUUID: '', url: 'blob:1', imageFile: cropped });
    expect(form.dirty).toBe(true);
    expect(shown()).toBe('blob:1');

    await choose(new File(['photo'], 'cup.png', { type: 'image/png' }));
    // The second choice releases the address made for the first. The stored address was never made
    // here and isn't revoked.
    expect(URL.revokeObjectURL).toHaveBeenCalledWith('blob:1');
    expect(shown()).toBe('blob:2');
  });

  it.each([
    [
      'too large',
      new File(['a large photo'], 'cup.png', { type: 'image/png' }),
      'error_image_upload_exceed_limit',
    ],
    ['no picture', new File(['text'], 'cup.txt', { type: 'text/plain' }), 'invalid_file_format'],
  ])('refuses a file that is %s, and says so', async (_, file, message) => {
    const { form, choose } = await setup();
    await choose(file);
    expect(notice).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ message }), 'error');
    // The refusal comes before the dialog, so the user never crops a file that can't be used.
    expect(crop).not.toHaveBeenCalled();
    expect(form.value).toEqual(STORED);
  });

  it('keeps the stored picture when cropping is cancelled', async () => {
    const { form, choose } = await setup();
    // Has to follow the setup, which makes cropping succeed.
    crop.mockResolvedValue(undefined);
    await choose(new File(['photo'], 'cup.png', { type: 'image/png' }));
    expect(form.value).toEqual(STORED);
    expect(form.dirty).toBe(false);
  });
});
