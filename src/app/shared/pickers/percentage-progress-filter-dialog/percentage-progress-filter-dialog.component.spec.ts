/*
 * Opens the percentage filter through the real dialog service and works it as a user would, by
 * harnesses. `open` returns small helpers around the dialog and a list that receives the answer
 * when it closes. The tests cover the default filter, the limits of a percentage, and how choosing
 * "All" or resetting drops a value. Option and button texts are translation keys.
 */
import { TestbedHarnessEnvironment } from '@angular/cdk/testing/testbed';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MatButtonHarness } from '@angular/material/button/testing';
import { MatFormFieldHarness } from '@angular/material/form-field/testing';
import { MatInputHarness } from '@angular/material/input/testing';
import { MatSelectHarness } from '@angular/material/select/testing';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { setUpClient } from '@testing/client';
import {
  PercentageProgressFilter,
  PercentageProgressFilterDialogComponent,
} from './percentage-progress-filter-dialog.component';

/**
 * An empty host: its fixture is needed to make a loader, while the dialog itself is rendered
 * elsewhere in the document.
 */
@Component({ template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class Caller {}

describe('PercentageProgressFilterDialogComponent', () => {
  function open(data?: PercentageProgressFilter) {
    setUpClient();
    // Dialogs open in an overlay outside the fixture's element, so the search starts at the
    // document's root.
    const loader = TestbedHarnessEnvironment.documentRootLoader(TestBed.createComponent(Caller));
    const results: unknown[] = [];
    // Not awaited, since the promise settles when the dialog closes. Collecting the answer in a
    // list also lets a test check that none has come.
    void TestBed.inject(DialogService)
      .open(PercentageProgressFilterDialogComponent, { data })
      .then(result => results.push(result));
    const button = (text: string) => loader.getHarness(MatButtonHarness.with({ text }));
    return {
      results,
      choose: async (text: string) => (await loader.getHarness(MatSelectHarness)).clickOptions({ text }),
      type: async (text: string) => (await loader.getHarness(MatInputHarness)).setValue(text),
      // Counts inputs instead of getting one, because with "All" there is none and `getHarness`
      // would throw.
      fields: async () => (await loader.getAllHarnesses(MatInputHarness)).length,
      value: async () => (await loader.getHarness(MatInputHarness)).getValue(),
      // Counts on the percentage's form field being the last in the document, after the one for
      // the type.
      hasError: async () => (await loader.getAllHarnesses(MatFormFieldHarness)).at(-1)!.hasErrors(),
      press: async (text: string) => (await button(text)).click(),
      isApplyDisabled: async () => (await button('apply')).isDisabled(),
    };
  }

  it('starts with all, and answers so', async () => {
    const dialog = open();
    expect(await dialog.fields()).toBe(0);
    await dialog.press('apply');
    await vi.waitFor(() => expect(dialog.results).toEqual([{ type: 'ALL', percentage: null }]));
  });

  it('takes whole percentages only, and says so from the start', async () => {
    const dialog = open();
    await dialog.choose('Less_than');
    // Begins with the empty field to show that the error is there before anything was typed. The
    // last row, 40, is what gets applied below.
    for (const [text, isValid] of [
      ['', false],
      ['12.5', false],
      ['-3', false],
      ['101', false],
      ['100', true],
      ['0', true],
      ['40', true],
    ] as const) {
      await dialog.type(text);
      // The text is part of the comparison so that a failure names its row.
      expect([text, await dialog.hasError(), await dialog.isApplyDisabled()]).toEqual([
        text,
        !isValid,
        !isValid,
      ]);
    }
    await dialog.press('apply');
    // The answer holds the number 40, not the text that was typed.
    await vi.waitFor(() => expect(dialog.results).toEqual([{ type: 'LESS_THAN', percentage: 40 }]));
  });

  it('opens with the filter in use, and forgets its value with "all" and "reset"', async () => {
    const dialog = open({ type: 'EQUAL_TO', percentage: 50 });
    expect(await dialog.value()).toBe('50');
    await dialog.choose('All');
    await dialog.choose('Greater_than');
    // "All" has set the percentage to null, so the 50 does not come back with another type.
    expect(await dialog.value()).toBe('');
    await dialog.type('70');
    await dialog.press('reset');
    // The reset returns the form to "ALL", which hides the field again, and leaves the dialog
    // open.
    expect(await dialog.fields()).toBe(0);
    await vi.waitFor(() => expect(dialog.results).toEqual([]));
  });
});
