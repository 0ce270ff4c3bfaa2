/*
 * Tests the upload field inside a host component with a real form control. Files arrive as paste
 * events on the document, and the tests then read the control's value, its dirty flag and the
 * notices, which are collected in the order they were given. The limits are 5 MB for an image, 15
 * MB for another file and 20 MB for all together.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl } from '@angular/forms';
import { AttachmentItem } from './attachment-item';
import { UploadAttachmentComponent } from './upload-attachment.component';
import { provideNoticeSpy } from '@testing/notice-spy';
import { setUpClient } from '@testing/client';

const MB = 1024 * 1024;

@Component({
  imports: [UploadAttachmentComponent],
  template: `<trelva-upload-attachment
    acceptFileTypes=".png, .pdf"
    allowClipboardPaste
    hasMaxUploadSize
    [allowMultipleFiles]="isSeveral()"
    [attachedFiles]="control"
  />`,
})
class HostComponent {
  readonly control = new FormControl<AttachmentItem[]>([], { nonNullable: true });
  readonly isSeveral = signal(false);
}

/**
 * Overrides the size on the object, since the one a File has by itself can't be assigned: a file
 * of 15 MB needs no such content. Whatever doesn't end in .png gets the PDF type, so notes.txt
 * differs from an accepted file by its name alone.
 */
function file(name: string, size = 1): File {
  const made = new File(['x'], name, { type: name.endsWith('.png') ? 'image/png' : 'application/pdf' });
  Object.defineProperty(made, 'size', { value: size });
  return made;
}

async function setUp(isSeveral: boolean) {
  const notices: string[] = [];
  setUpClient({
    enterprise: {
      maxImageUploadSizeBytes: 5 * MB,
      maxFileUploadSizeBytes: 15 * MB,
      totalCombinedAttachmentsSizeLimitBytes: 20 * MB,
    },
    providers: [provideNoticeSpy(({ message }: { message: string }) => notices.push(message))],
  });
  const fixture = TestBed.createComponent(HostComponent);
  const host = fixture.componentInstance;
  host.isSeveral.set(isSeveral);
  await fixture.whenStable();

  const paste = async (...files: File[]) => {
    // A plain event with the clipboard's data put on it stands in for a real paste.
    const event = new Event('paste', { bubbles: true });
    Object.assign(event, { clipboardData: { types: ['Files'], files } });
    document.dispatchEvent(event);
    await fixture.whenStable();
  };
  const names = () => host.control.value.map(item => item.name);
  return { host, notices, paste, names, element: fixture.nativeElement as HTMLElement };
}

describe('attachments of a form', () => {
  beforeEach(() => {
    URL.createObjectURL = () => 'blob:picture';
    URL.revokeObjectURL = () => undefined;
  });

  it('keeps the first file that passes, and says why the others did not', async () => {
    const { host, notices, paste, names, element } = await setUp(false);
    // All but the last two fail, each for another reason: the name, 6 MB against 5 MB, and no
    // content. Both b.png and c.pdf pass, but with a single file allowed only the first of them is
    // kept.
    await paste(file('notes.txt'), file('a.png', 6 * MB), file('0.png', 0), file('b.png'), file('c.pdf'));
    expect(names()).toEqual(['b.png']);
    expect(host.control.dirty).toBe(true);
    expect(notices).toEqual([
      'multiple_invalid_file_format',
      'error_image_upload_exceed_limit',
      'file_empty',
    ]);
    expect(element.querySelector('img')?.getAttribute('src')).toBe('blob:picture');
  });

  it('refuses a choice as a whole that exceeds the limit together with what is attached', async () => {
    const { notices, paste, names } = await setUp(true);
    await paste(file('a.pdf', 15 * MB));
    // 15 MB are attached, so 5 MB and one more byte exceed the 20 MB, and b.pdf isn't taken
    // either. Alone it fits below, because exactly 20 MB is still allowed.
    await paste(file('b.pdf', 5 * MB), file('c.pdf', 1));
    expect(names()).toEqual(['a.pdf']);
    expect(notices).toEqual(['error_files_submit_exceed_limit']);
    await paste(file('b.pdf', 5 * MB));
    expect(names()).toEqual(['a.pdf', 'b.pdf']);
  });

  it('counts the removal of a stored file as a change', async () => {
    const { host, element, names } = await setUp(true);
    // Setting the value leaves the control pristine, so the dirty flag below can only come from
    // the removal.
    host.control.setValue([{ mediaUUID: '1', name: 'stored.pdf', size: 1 }]);
    await vi.waitFor(() => expect(element.querySelector('.remove')).not.toBeNull());
    element.querySelector<HTMLButtonElement>('.remove')!.click();
    expect(names()).toEqual([]);
    expect(host.control.dirty).toBe(true);
  });
});
