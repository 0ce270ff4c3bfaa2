/*
 * Drives the expansion panel through a small host component, by real clicks and by its inputs. One
 * test runs as a single sequence in which each step starts from the state that the last one left,
 * so the order of the lines matters.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import {
  ExpansionPanelComponent,
  ExpansionPanelFooterComponent,
  ExpansionPanelHeaderComponent,
} from './expansion-panel.component';

@Component({
  imports: [ExpansionPanelComponent, ExpansionPanelFooterComponent, ExpansionPanelHeaderComponent],
  template: `
    <trelva-expansion-panel
      [isExpanded]="isExpanded()"
      [isDisabled]="isDisabled()"
      (expanded)="changes.push($event)"
    >
      <trelva-expansion-panel-header>
        Outline
        <button class="help" (click)="$event.stopPropagation()">help</button>
      </trelva-expansion-panel-header>
      <input />
      <trelva-expansion-panel-footer>less</trelva-expansion-panel-footer>
    </trelva-expansion-panel>
  `,
})
class Host {
  readonly isExpanded = signal(false);
  readonly isDisabled = signal(false);
  readonly changes: boolean[] = [];
}

describe('ExpansionPanelComponent', () => {
  it('opens and closes by its header, its button and its footer, and keeps what its body holds', async () => {
    const fixture = TestBed.createComponent(Host);
    await fixture.whenStable();
    const host = fixture.componentInstance;
    const find = (selector: string) =>
      (fixture.nativeElement as HTMLElement).querySelector<HTMLInputElement>(selector)!;
    const click = async (selector: string) => {
      find(selector).click();
      await fixture.whenStable();
      // `closest` finds nothing when neither the input nor an element around it is hidden, so true
      // means that the panel is open.
      return !find('input').closest('[hidden]');
    };

    expect(await click('input')).toBe(false);
    expect(await click('trelva-expansion-panel-header')).toBe(true);
    find('input').value = 'typed';
    expect(await click('trelva-expansion-panel-footer')).toBe(false);
    expect(await click('button')).toBe(true);
    // The text survives closing and opening only if the body is hidden and not built anew.
    expect(find('input').value).toBe('typed');
    expect(await click('.help')).toBe(true);
    // Header, footer and button account for one entry each; the clicks on the input and on the
    // help button add none.
    expect(host.changes).toEqual([true, false, true]);

    host.isDisabled.set(true);
    await fixture.whenStable();
    expect(await click('trelva-expansion-panel-header')).toBe(true);
    // The clicks have opened the panel while the host's signal stayed false. Setting false at once
    // would change nothing, so it goes to true first.
    host.isExpanded.set(true);
    await fixture.whenStable();
    host.isExpanded.set(false);
    await fixture.whenStable();
    expect(find('input').closest('[hidden]')).not.toBeNull();
    // Still the three from before: neither the click on the disabled header nor closing by the
    // input emits.
    expect(host.changes).toHaveLength(3);
  });
});
