/*
 * Tries the paste and drop directives on one host with a page field, a dialog field that can be
 * closed, and a drop area. The events are built by hand, and each output adds a word to `taken`.
 * Its content therefore shows who received something, how often and in what order.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ClipboardPasteFileDirective } from './clipboard-paste-file.directive';
import { DragAndDropFileUploadDirective } from './drag-and-drop-file-upload.directive';

@Component({
  imports: [ClipboardPasteFileDirective, DragAndDropFileUploadDirective],
  template: `
    <div trelvaClipboardPasteFile allowClipboardPaste (pastedFiles)="taken.push('page')"><input /></div>
    @if (isDialogOpen()) {
      <div trelvaClipboardPasteFile allowClipboardPaste (pastedFiles)="taken.push('dialog')"></div>
    }
    <section
      #drop="trelvaDragAndDropFileUpload"
      trelvaDragAndDropFileUpload
      [allowDragAndDrop]="isDropAllowed()"
      [class.over]="drop.fileOver()"
      (fileDropped)="taken.push('drop')"
    ></section>
  `,
})
class HostComponent {
  readonly isDialogOpen = signal(true);
  readonly isDropAllowed = signal(true);
  readonly taken: string[] = [];
}

async function setUp() {
  const fixture = TestBed.createComponent(HostComponent);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  // A plain event with the data copied onto it stands in for the browser's own. It has to be
  // cancelable, else `defaultPrevented` would stay false whatever the directives do. It is
  // returned so that a test can read that flag.
  const send = (target: EventTarget, type: string, data: object) => {
    const event = Object.assign(new Event(type, { bubbles: true, cancelable: true }), data);
    target.dispatchEvent(event);
    return event;
  };
  return { fixture, host: fixture.componentInstance, element, send };
}

/**
 * The order of the types matters, as the directive looks only at the first.
 */
const pasted = (...types: string[]) => ({ clipboardData: { types, files: ['a file'] } });

it('gives pasted files to one field only: the focused one, else the topmost', async () => {
  const { fixture, host, element, send } = await setUp();
  send(document, 'paste', pasted('Files'));
  expect(host.taken).toEqual(['dialog']);

  // An input can become `document.activeElement` only while it is part of the document.
  document.body.append(element);
  // The dialog's field is still there and still the topmost, so "page" shows that focus outranks
  // position.
  element.querySelector('input')!.focus();
  send(document, 'paste', pasted('Files'));
  expect(host.taken).toEqual(['dialog', 'page']);
  element.querySelector('input')!.blur();

  // Destroying the dialog's field takes it off the shared list. If it stayed, it would still count
  // as the topmost and the page would get nothing.
  host.isDialogOpen.set(false);
  await fixture.whenStable();
  send(document, 'paste', pasted('Files'));
  expect(host.taken).toEqual(['dialog', 'page', 'page']);
});

it('leaves pasted text alone', async () => {
  const { host, send } = await setUp();
  // "Files" comes second here, so the paste is treated as text and left to the browser.
  expect(send(document, 'paste', pasted('text/plain', 'Files')).defaultPrevented).toBe(false);
  expect(host.taken).toEqual([]);
});

it('takes dropped files only where that is allowed, and never lets the browser open them', async () => {
  const { fixture, host, element, send } = await setUp();
  const area = element.querySelector('section')!;
  // The class follows the signal only after change detection, hence the wait.
  const isTinted = async () => {
    await fixture.whenStable();
    return area.classList.contains('over');
  };

  send(area, 'dragover', {});
  expect(await isTinted()).toBe(true);
  expect(send(area, 'drop', { dataTransfer: { files: ['a file'] } }).defaultPrevented).toBe(true);
  expect(await isTinted()).toBe(false);

  // A drop without files ends the tint but emits nothing.
  send(area, 'dragover', {});
  send(area, 'drop', { dataTransfer: { files: [] } });
  expect(await isTinted()).toBe(false);

  host.isDropAllowed.set(false);
  await fixture.whenStable();
  expect(send(area, 'drop', { dataTransfer: { files: ['a file'] } }).defaultPrevented).toBe(true);
  // One entry for three drops: neither the empty one nor the forbidden one was handed on.
  expect(host.taken).toEqual(['drop']);
});
