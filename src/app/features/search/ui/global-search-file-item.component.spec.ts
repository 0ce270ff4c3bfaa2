/*
 * Renders the file item once for each kind of hit and checks which element opens it, how its title
 * reads and whether a separate download button exists. Each row of the table gives a name, a type,
 * the selector the opening element must match and the expected number of download buttons.
 */
import { TestBed } from '@angular/core/testing';
import { setUpClient } from '@testing/client';
import { GlobalSearchFileItemComponent } from './global-search-file-item.component';

describe('a file among the hits', () => {
  it.each([
    ['a picture', 'menu.png', 'image/png', 'A[data-gallery]', 1],
    ['a video', 'menu.mp4', '', 'A[data-gallery][type="video/webm"]', 1],
    ['a link', undefined, 'url', 'A[target=_blank]', 0],
    ['a PDF', 'menu.pdf', '', 'BUTTON', 1],
    ['anything else', 'menu.docx', '', 'BUTTON', 1],
  ])('opens %s where it can be seen', async (_, mediaName, mediaType, target, downloads) => {
    setUpClient();
    const fixture = TestBed.createComponent(GlobalSearchFileItemComponent);
    const downloaded = vi.fn();
    fixture.componentInstance.downloadFile.subscribe(downloaded);
    // The bold pair has to vanish while the italic tag stays visible as plain text, because
    // interpolation escapes whatever is left.
    const title = '<b>Menu</b> <i>';
    const inputs = { title, description: null, mediaName, mediaType, mediaUrl: 'https://files.example/1' };
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    await fixture.whenStable();

    const host = fixture.nativeElement as HTMLElement;
    const opening = host.querySelector<HTMLElement>('.target')!;
    expect(opening.matches(target)).toBe(true);
    expect(opening.textContent.trim()).toBe('Menu <i>');
    expect(host.querySelectorAll('.download')).toHaveLength(downloads);
    // With no viewer for this type, the title itself is the download button.
    if (mediaName === 'menu.docx') {
      opening.click();
      expect(downloaded).toHaveBeenCalledOnce();
    }
  });
});
