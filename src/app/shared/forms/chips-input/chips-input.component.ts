import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  afterRenderEffect,
  booleanAttribute,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  signal,
  viewChild,
  viewChildren,
} from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { MatAutocomplete, MatAutocompleteTrigger, MatOption } from '@angular/material/autocomplete';
import { MatChipGrid, MatChipRow, MatChipsModule } from '@angular/material/chips';
import { MatFormFieldModule } from '@angular/material/form-field';
import { TranslatePipe } from '@ngx-translate/core';
import { debounceTime, tap } from 'rxjs';
import { TextKey } from '@app/core/language/text-key';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { AnsweredTextDirective } from '@app/shared/pickers/answered-text.directive';
import { AutocompletePositionDirective } from '@app/shared/pickers/autocomplete-position.directive';
import { FormControlErrorComponent } from '../form-control-error.component';
import { controlSignal } from '../field/control-signal';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

export type ChipsForm = FormGroup<{
  /** The chips, in the order in which they were added. */
  chipsItem: FormControl<string[] | null>;
  /** What is being typed. Only a valid text becomes a chip. */
  inputText: FormControl<string | null>;
}>;

/** By what they write and not by their place on the keyboard, which differs between countries. */
const SEPARATORS = ['Enter', ',', ';'];

const sameText = (a: string, b: string) => a.toUpperCase() === b.toUpperCase();

/** Edits a list of short texts: each one typed or suggested becomes a chip. */
@Component({
  selector: 'trelva-chips-input',
  imports: [
    AnsweredTextDirective,
    AutocompletePositionDirective,
    FormControlErrorComponent,
    MatAutocomplete,
    MatAutocompleteTrigger,
    MatChipsModule,
    MatFormFieldModule,
    MatOption,
    ReactiveFormsModule,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './chips-input.component.html',
  styles: `
    .invalid {
      --mat-form-field-outlined-input-text-color: var(--mat-sys-error);
    }

    input {
      text-overflow: ellipsis;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChipsInputComponent {
  private readonly injector = inject(Injector);

  readonly parentForm = input.required<ChipsForm>();
  readonly labelText = input<string>();
  /** Already translated. */
  readonly placeholder = input('');
  readonly isInvalid = input(false, { transform: booleanAttribute });
  readonly errorMessage = input<string | null>();
  /** With as many chips, nothing more can be typed. */
  readonly maxItems = input<number>();
  /** Nothing while they are looked for: until then the earlier ones stay, and Enter takes none of them. */
  readonly suggestionResult = input<readonly string[] | undefined>([]);
  /** What ends a text besides keys: keyboards on screens and pasted texts send none. */
  readonly separator = input(/[,;]/);
  /** What is only typed never becomes a chip. */
  readonly onlySuggestions = input(false, { transform: booleanAttribute });

  private readonly grid = viewChild.required(MatChipGrid);
  private readonly rows = viewChildren(MatChipRow);
  private readonly autocomplete = viewChild.required(MatAutocompleteTrigger);
  private readonly input = viewChild.required<unknown, ElementRef<HTMLInputElement>>(MatAutocompleteTrigger, {
    read: ElementRef,
  });

  protected readonly chips = controlSignal(this.parentForm, form => form.controls.chipsItem.value ?? []);
  protected readonly isDisabled = controlSignal(this.parentForm, form => form.disabled);
  protected readonly shownSuggestions = linkedSignal<readonly string[] | undefined, readonly string[]>({
    source: this.suggestionResult,
    computation: (found, earlier) => found ?? earlier?.value ?? [],
  });
  /** Why a text doesn't become a chip. It outlasts the text, which goes when the field is left. */
  protected readonly refusal = signal<{ key: TextKey; params: object } | undefined>(undefined);
  /** What the caller looks for suggestions with. */
  protected readonly settledText = signal('');
  protected readonly isFull = computed(() => {
    const maxItems = this.maxItems();
    return maxItems !== undefined && (this.chips()?.length ?? 0) >= maxItems;
  });

  protected readonly errorState = computed(() => {
    const isRefused = !!this.refusal();
    return { isErrorState: () => isRefused };
  });

  constructor() {
    effect(onCleanup => {
      const input = this.input().nativeElement;
      const { inputText } = this.parentForm().controls;
      // Its text goes when the field is left, so it neither changes the form nor keeps it from being sent.
      inputText.setParent(null);
      const changes = inputText.valueChanges
        .pipe(
          tap(text => {
            // Among chips, an input with suggestions doesn't show by itself what its control is set to.
            if (input.value !== (text ?? '')) {
              input.value = text ?? '';
            }
            if (text) {
              this.refusal.set(undefined);
            }
          }),
          // Whoever goes on typing isn't told yet.
          debounceTime(APP_CONSTANTS.debounceInMs),
        )
        .subscribe(text => {
          this.settledText.set(text ?? '');
          this.explainRefusal();
        });
      onCleanup(() => changes.unsubscribe());
    });
    afterRenderEffect(() => {
      // Chips without a form control don't look by themselves.
      this.errorState();
      this.grid().updateErrorState();
    });
  }

  protected leaveText(): void {
    this.explainRefusal();
    this.parentForm().controls.inputText.setValue('');
  }

  protected endText(event: KeyboardEvent): void {
    if (this.onlySuggestions()) {
      return;
    }
    // With a suggestion at hand, Enter takes that one.
    const takesSuggestion = event.key === 'Enter' && this.autocomplete().activeOption;
    if (SEPARATORS.includes(event.key) && !event.isComposing && !takesSuggestion) {
      event.preventDefault();
      this.add();
    }
  }

  protected endWithoutKey(event: Event): void {
    const { inputText } = this.parentForm().controls;
    const texts = (inputText.value ?? '').split(this.separator());
    const unfinished = texts.pop()?.trimStart();
    if (!texts.length || (event as InputEvent).isComposing || this.onlySuggestions()) {
      return;
    }
    for (const text of texts) {
      inputText.setValue(this.isFull() ? '' : text);
      this.add();
    }
    if (unfinished && !this.isFull()) {
      inputText.setValue(unfinished);
    }
  }

  protected addSuggestion(text: string): void {
    this.parentForm().controls.inputText.setValue(text);
    this.add();
  }

  protected remove(text: string): void {
    const { chipsItem } = this.parentForm().controls;
    chipsItem.markAsDirty();
    chipsItem.setValue((chipsItem.value ?? []).filter(chip => chip !== text));
  }

  private add(): void {
    const { chipsItem, inputText } = this.parentForm().controls;
    const text = inputText.value?.trim() ?? '';
    inputText.setValue(text);
    const chips = chipsItem.value ?? [];
    if (inputText.valid && chips.some(chip => sameText(chip, text))) {
      inputText.setErrors({ duplicate: true });
    }
    if (!text || inputText.invalid) {
      this.explainRefusal();
      // Whoever has ended it and types on means another text.
      this.input().nativeElement.select();
      return;
    }
    // Dirty first: those who listen to the value look at the flag.
    chipsItem.markAsDirty();
    chipsItem.setValue([...chips, text]);
    inputText.reset();
    this.refusal.set(undefined);
    // With the last chip that it takes, the field goes, and the keyboard's place with it.
    afterNextRender(() => this.isFull() && this.rows().at(-1)?.focus(), { injector: this.injector });
  }

  private explainRefusal(): void {
    const { value: text, errors } = this.parentForm().controls.inputText;
    if (text && errors) {
      const length = (errors['minlength'] as { requiredLength: number } | undefined)?.requiredLength;
      this.refusal.set(
        length
          ? { key: 'chip_too_short', params: { text, length } }
          : { key: 'chip_exists_already', params: { text } },
      );
    }
  }
}
