/*
 * Offers suggestions for a typed text and holds the one that is picked as a chip. Input goes into
 * `typed`, from there into `text`, and becomes the query of a paged list whose items are drawn as
 * options. Picking one runs `choose`, which writes it to the caller's form control, and `chosen`
 * reads it back from there. A chosen item ends the query and hides the input; removing the chip
 * brings both back.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  TemplateRef,
  afterRenderEffect,
  booleanAttribute,
  computed,
  contentChild,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { FormControl } from '@angular/forms';
import { MatAutocompleteModule, MatAutocompleteTrigger } from '@angular/material/autocomplete';
import { MatChipGrid, MatChipRow, MatChipsModule } from '@angular/material/chips';
import { MatFormFieldModule } from '@angular/material/form-field';
import { MediaDTO } from '@app/api/model/media-dto';
import { TextKey, UiText } from '@app/core/language/text-key';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { FieldNotesComponent } from '@app/shared/forms/field/field-notes.component';
import { formControl } from '@app/shared/forms/field/form-control';
import { ErrorTexts, shownErrors } from '@app/shared/forms/field/shown-errors';
import { settledValue } from '@app/shared/forms/field/settled-value';
import { OutdatedDirective } from '@app/shared/lists/outdated.directive';
import { PagedList } from '@app/shared/lists/paged-list/paged-list';
import type { IconName } from '@app/shared/media/svg-icon/icon-set';
import { PagedListEndComponent } from '@app/shared/lists/paged-list/paged-list-end.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { AnsweredTextDirective } from '@app/shared/pickers/answered-text.directive';
import { AutocompletePositionDirective } from '@app/shared/pickers/autocomplete-position.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable } from 'rxjs';

/** A team or a person. */
export interface Choice {
  name: string;
  /**
   * The template takes the logo before the avatar, and the tiny size before the full one.
   */
  logo?: MediaDTO;
  avatar?: MediaDTO;
  /** In place of a picture, for a choice that stands for many. */
  icon?: IconName;
}

/**
 * Chooses one item among the suggestions for what is typed. Once chosen it stands there as a chip.
 * A suggestion is a picture and a name, unless an `<ng-template let-item>` inside draws it.
 */
@Component({
  selector: 'trelva-single-choice',
  imports: [
    AnsweredTextDirective,
    AutocompletePositionDirective,
    AvatarComponent,
    FieldNotesComponent,
    MatAutocompleteModule,
    MatChipsModule,
    MatFormFieldModule,
    NgTemplateOutlet,
    OutdatedDirective,
    PagedListEndComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    <mat-form-field hideRequiredMarker>
      <mat-label>{{ labelText() | translate }}{{ showAsterisk() ? '*' : '' }}</mat-label>
      <mat-chip-grid
        #grid
        [attr.aria-label]="labelText() | translate"
        [disabled]="!!isDisabled()"
        [errorStateMatcher]="errorState()"
      >
        @if (chosen(); as item) {
          <mat-chip-row (removed)="choose(null)">
            {{ nameOf()(item) }}
            @if (!isDisabled()) {
              <button
                matChipRemove
                type="button"
                [attr.aria-label]="('remove' | translate) + ': ' + nameOf()(item)"
              >
                <trelva-svg-icon icon="close--small" />
              </button>
            }
          </mat-chip-row>
        }
      </mat-chip-grid>
      <input
        #field
        #trigger="matAutocompleteTrigger"
        trelvaAutocompletePosition
        autocomplete="off"
        [autocompleteTrigger]="trigger"
        [matAutocomplete]="list"
        [matAutocompleteDisabled]="!!chosen()"
        [trelvaAnsweredText]="text()"
        [matChipInputFor]="grid"
        [style.display]="chosen() ? 'none' : null"
        [placeholder]="placeholder() | translate"
        [attr.aria-label]="labelText() | translate"
        (input)="typed.setValue(field.value)"
        (focus)="suggestions.hasFailed() && suggestions.reload()"
        (blur)="clearText()"
      />
      <mat-error><trelva-field-notes [errors]="errors()" /></mat-error>
    </mat-form-field>
    <mat-autocomplete
      #list="matAutocomplete"
      hideSingleSelectionIndicator
      (optionSelected)="choose($event.option.value)"
    >
      @for (item of named(); track item) {
        <!-- The field keeps the focus: leaving it would take the suggestions away under a slow click. -->
        <mat-option
          [disabled]="suggestions.isOutdated()"
          [trelvaOutdated]="suggestions.isOutdated()"
          [value]="item"
          (mousedown)="$event.preventDefault()"
        >
          @if (suggestion(); as template) {
            <ng-container *ngTemplateOutlet="template; context: { $implicit: item }" />
          } @else if (item.icon; as icon) {
            <span class="many"><trelva-svg-icon [icon]="icon" /> {{ item.name }}</span>
          } @else {
            @let picture = item.logo ?? item.avatar;
            <trelva-avatar
              showText
              isTruncateText
              size="tiny"
              [titleText]="nameOf()(item)"
              [logoUrl]="picture?.tiny || picture?.url"
            />
          }
        </mat-option>
      } @empty {
        @if (suggestions.isEmpty() || suggestions.hasFailed()) {
          <mat-option disabled>{{
            (suggestions.hasFailed() ? 'loading_failed' : emptyText()) | translate
          }}</mat-option>
        }
      }
      @if (isPaged() && suggestions.hasMore()) {
        <trelva-paged-list-end [list]="suggestions" />
      }
    </mat-autocomplete>
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;

      --mat-chip-disabled-label-text-color: var(--mat-sys-on-surface-variant);
    }

    .many {
      display: flex;
      align-items: center;
      gap: 12px;
      padding-inline-start: 4px;
    }

    mat-option ::ng-deep .mdc-list-item__primary-text {
      min-width: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SingleChoiceComponent<Item extends object & Partial<Choice>> {
  /**
   * `choose` runs on user events, outside an injection context, where `afterNextRender` needs an
   * injector handed to it.
   */
  private readonly injector = inject(Injector);

  /**
   * Belongs to the caller and is the one place where the choice is kept; null means that nothing
   * is chosen.
   */
  readonly control = input.required<FormControl<Item | null>>();
  readonly labelText = input.required<UiText>();
  /**
   * Answers with one page of items for a text. It may change at runtime, as it is part of the
   * query.
   */
  readonly search = input.required<(text: string, page: number) => Observable<Item[]>>();
  /** Further pages of suggestions are loaded as the user scrolls. */
  readonly isPaged = input(false, { transform: booleanAttribute });
  readonly placeholder = input.required<TextKey>();
  /**
   * Items without a name get an empty text, which keeps them out of the suggestions.
   */
  readonly nameOf = input<(item: Item) => string>(({ name = '' }) => name);
  /** Shorter texts are not searched for. */
  readonly minLength = input(0);
  readonly emptyText = input<TextKey>('no_data_found');
  readonly showAsterisk = input(false, { transform: booleanAttribute });
  readonly errorTexts = input<ErrorTexts>();

  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  private readonly trigger = viewChild.required(MatAutocompleteTrigger);
  private readonly grid = viewChild.required(MatChipGrid);
  /**
   * Present only while something is chosen.
   */
  private readonly chip = viewChild(MatChipRow);
  /**
   * Without a template inside the element the default drawing with icon or picture is used.
   */
  protected readonly suggestion = contentChild(TemplateRef);

  protected readonly chosen = controlSignal(this.control, ({ value }) => value);
  /**
   * Takes over the raw text at each input event. The searches use `text`, which is derived from
   * it.
   */
  protected readonly typed = formControl('');
  protected readonly text = settledValue(this.typed);
  protected readonly suggestions = new PagedList({
    // Undefined means that there is nothing to search for: an item is chosen or the text is too
    // short. With a `minLength` of 2, "a" gives undefined and "an" gives { text: "an", search }.
    // With the default of 0 even an empty text is a query, so suggestions show before anything is
    // typed.
    query: () =>
      this.chosen() || this.text().length < this.minLength()
        ? undefined
        : { text: this.text(), search: this.search() },
    // Uses the function from the query and not the input's present value, so later pages come from
    // the same search as the first.
    load: (page, { text, search }) => search(text, page),
    // Items need not have an id, so each object stands for itself.
    key: item => item,
  });
  /**
   * An option without a name would be an empty row that can still be picked.
   */
  protected readonly named = computed(() => this.suggestions.items().filter(item => this.nameOf()(item)));
  protected readonly isDisabled = controlSignal(this.control, ({ disabled }) => disabled);
  protected readonly errors = shownErrors(this.control, this.errorTexts);
  /**
   * The errors are read outside the callback: the signal then depends on them, and the grid
   * receives a new matcher whenever they change.
   */
  protected readonly errorState = computed(() => {
    const isInvalid = this.errors().length > 0;
    return { isErrorState: () => isInvalid };
  });

  constructor() {
    afterRenderEffect(() => {
      // Chips without a form control don't look by themselves.
      this.errorState();
      // Has to run after rendering, when the new matcher has been bound to the grid.
      this.grid().updateErrorState();
    });
  }

  /**
   * Takes null when the chip is removed. Both ways go through the caller's control, so its
   * validators and listeners see a removal like any other change.
   */
  protected choose(item: Item | null): void {
    // Marked before the value is set, so that listeners to the value already find the control
    // dirty.
    this.control().markAsDirty();
    this.control().setValue(item);
    // The autocomplete writes the picked option into the input before it reports the pick. Without
    // this the text would still be there once the chip is removed.
    this.clearText();
    // Chip and field take each other's place, and so the focus.
    afterNextRender(() => (item ? this.chip()?.focus() : this.focusField()), { injector: this.injector });
  }

  /** Suggestions that opened by themselves would lie over the button that is pressed next. */
  private focusField(): void {
    const trigger = this.trigger();
    // The trigger opens its panel on focus unless it is disabled. The focus event is dispatched
    // during the call to `focus`, so the flag is needed just around it.
    trigger.autocompleteDisabled = true;
    this.field().nativeElement.focus();
    // False is also what the template binds here, since the field is focused only when nothing is
    // chosen.
    trigger.autocompleteDisabled = false;
  }

  /**
   * Also runs when the field loses the focus, so a half-typed text is dropped and can't be
   * mistaken for a choice.
   */
  protected clearText(): void {
    // Element and control are tied by hand, in one direction: the input event copies the text into
    // `typed`. Setting the value in code fires no such event, so both have to be emptied.
    this.field().nativeElement.value = '';
    this.typed.setValue('');
  }
}
