/*
 * Tests the chips field through its harness and compares what it shows with what the form holds.
 * Each test starts with the chip "Zürich" and room for two more. Of the two suggestions, "Bern"
 * can be added, while "ZÜRICH" repeats the chip in capitals.
 */
import { TestKey } from '@angular/cdk/testing';
import { TestbedHarnessEnvironment } from '@angular/cdk/testing/testbed';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { setUpClient } from '@testing/client';
import { ChipsInputComponent } from './chips-input.component';
import { ChipsInputHarness } from './chips-input.harness';

describe('ChipsInputComponent', () => {
  const setup = async () => {
    setUpClient();
    // The minimum length is the only rule that comes with the form. The component itself adds the
    // one against duplicates.
    const form = new FormGroup({
      chipsItem: new FormControl<string[] | null>(['Zürich']),
      inputText: new FormControl('', Validators.minLength(3)),
    });
    const fixture = TestBed.createComponent(ChipsInputComponent);
    fixture.componentRef.setInput('parentForm', form);
    fixture.componentRef.setInput('maxItems', 3);
    fixture.componentRef.setInput('suggestionResult', ['Bern', 'ZÜRICH']);
    const field = await TestbedHarnessEnvironment.harnessForFixture(fixture, ChipsInputHarness);
    // Undefined means that suggestions are still being looked for.
    const suggest = (found?: string[]) => fixture.componentRef.setInput('suggestionResult', found);
    return { form, field, suggest };
  };

  it('makes a chip of each text that a separator ends', async () => {
    const { form, field } = await setup();
    await field.type('  Basel ', TestKey.ENTER);
    await field.type('Genève', TestKey.ENTER);
    expect(await field.getChips()).toEqual(['Zürich', 'Basel', 'Genève']);
    expect(await field.getText()).toBe('');
    expect(form.controls.chipsItem.dirty).toBe(true);
  });

  // The second text splits into "Basel", an empty part that adds nothing, and "Chur", which no
  // separator ends and which stays in the field. In the last one, "Basel" and "Bern" fill the
  // three places, so "Chur" and the unfinished "Genf" are both dropped.
  it.each([
    ['Basel,', ['Basel'], ''],
    ['Basel;, Chur', ['Basel'], 'Chur'],
    ['Basel, Bern, Chur, Genf', ['Basel', 'Bern'], ''],
  ])('takes "%s" from a keyboard that sends no keys, or pasted', async (text, added, left) => {
    const { field } = await setup();
    await field.enter(text);
    expect([await field.getChips(), await field.getText()]).toEqual([['Zürich', ...added], left]);
  });

  // " ab " is trimmed before it is measured, and 2 letters are fewer than 3. Duplicates are
  // compared without regard to case. A blank text is trimmed to nothing, which breaks no rule and
  // so has no reason to show.
  it.each([
    ['too short', ' ab ', 'ab', 'chip_too_short'],
    ['there already', 'zürich', 'zürich', 'chip_exists_already'],
    ['blank', '   ', '', undefined],
  ])('keeps a text that is %s, and says why', async (_, typed, kept, reason) => {
    const { form, field } = await setup();
    await field.type(typed, TestKey.ENTER);
    expect(await field.getChips()).toEqual(['Zürich']);
    expect(await field.getText()).toBe(kept);
    expect(await field.getError()).toBe(reason);
    // The refused text has errors, yet the form stays valid, because the component detaches the
    // text's control from its group.
    expect([form.valid, form.dirty]).toEqual([true, false]);
    // Typing on replaces it.
    expect(await field.getSelectedText()).toBe(kept);

    // Leaving the field empties it, but the reason stays until another text is typed.
    await field.leave();
    expect(await field.getError()).toBe(reason);
    await field.type('Basel', TestKey.ENTER);
    expect(await field.getError()).toBeUndefined();
  });

  it('adds suggestions by the same rules', async () => {
    const { form, field } = await setup();
    await field.choose('Bern');
    expect(await field.getChips()).toEqual(['Zürich', 'Bern']);
    await field.choose('ZÜRICH');
    expect(await field.getChips()).toEqual(['Zürich', 'Bern']);
    // Shows that a suggestion passes through the same check as a typed text.
    expect(form.controls.inputText.errors).toEqual({ duplicate: true });
  });

  it('takes Enter for no suggestion before those for the typed text are there', async () => {
    // The clock also moves on with real time, so that whatever waits on a timer meanwhile doesn't
    // hang.
    vi.useFakeTimers({ shouldAdvanceTime: true });
    const { field, suggest } = await setup();
    // The arrow makes a suggestion active, so Enter is left to the autocomplete and doesn't turn
    // the typed text into a chip. The suggestions still belong to the text before, so none is
    // taken either.
    await field.type('Bern', TestKey.DOWN_ARROW, TestKey.ENTER);
    expect(await field.getChips()).toEqual(['Zürich']);
    // While nothing is found yet, the earlier suggestions stay in view, and Enter must still take
    // none of them.
    suggest(undefined);
    await vi.advanceTimersByTimeAsync(600);
    await field.press(TestKey.ENTER);
    expect(await field.getChips()).toEqual(['Zürich']);
    // The list is the same as at first, but now it answers the typed text, so Enter takes the
    // active one.
    suggest(['Bern', 'ZÜRICH']);
    await field.press(TestKey.ENTER);
    expect(await field.getChips()).toEqual(['Zürich', 'Bern']);
    vi.useRealTimers();
  });

  it('drops a text that nothing ended, and counts a removed chip as a change', async () => {
    const { form, field } = await setup();
    await field.type('Bern');
    await field.leave();
    expect(await field.getText()).toBe('');
    await field.remove('Zürich');
    expect(form.value.chipsItem).toEqual([]);
    expect(form.controls.chipsItem.dirty).toBe(true);
  });

  it('takes no more than its number of chips', async () => {
    const { form, field } = await setup();
    // Set directly, the chips skip the check of their length. Three reach the maximum and hide the
    // input; removing one leaves two, and it is shown again.
    form.controls.chipsItem.setValue(['a', 'b', 'c']);
    expect(await field.isOpen()).toBe(false);
    await field.remove('b');
    expect(await field.isOpen()).toBe(true);
  });
});
