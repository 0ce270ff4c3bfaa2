import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatIconButton } from '@angular/material/button';
import { MatFormFieldModule } from '@angular/material/form-field';
import { MatInputModule } from '@angular/material/input';
import { TranslatePipe } from '@ngx-translate/core';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { controlSignal } from '../field/control-signal';

/** A search field. It holds the text at once; lists load by its `settledValue`. */
@Component({
  selector: 'trelva-search-box',
  imports: [
    MatFormFieldModule,
    MatIconButton,
    MatInputModule,
    ReactiveFormsModule,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    <mat-form-field class="quiet">
      @if (!isNarrow()) {
        <trelva-svg-icon matPrefix icon="search--small" />
      }
      <input
        #input
        matInput
        type="search"
        enterkeyhint="search"
        autocomplete="off"
        [class.has-clear]="hasClear()"
        [formControl]="inputField()"
        [placeholder]="hint() | translate"
        [attr.aria-label]="labelText() ?? placeholder() | translate"
        [attr.cdkFocusInitial]="takesFocus() ? '' : null"
      />
      @if (hasClear() && text()) {
        <button
          matIconButton
          matSuffix
          type="button"
          [attr.aria-label]="'clear' | translate"
          (click)="inputField().setValue(''); input.focus()"
        >
          <trelva-svg-icon icon="close--small" />
        </button>
      }
    </mat-form-field>
  `,
  styles: `
    :host {
      display: block;
      width: 100%;
    }

    .has-clear::-webkit-search-cancel-button {
      display: none;
    }

    :host(.narrow) input {
      width: calc(100% + 12px);
      margin-inline: -4px -8px;
    }

    [matPrefix] {
      box-sizing: content-box;
      padding-inline: 14px 4px;
    }

    @media (min-width: 1194px) {
      :host:not(.full) {
        max-width: 220px;
      }
    }
  `,
  host: { '[class.full]': 'isFull()', '[class.narrow]': 'isNarrow()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchBoxComponent {
  private readonly isLarge = isLargeScreen();

  readonly inputField = input.required<FormControl<string | null>>();
  /** As wide as its place, also on wide screens. */
  readonly isFull = input(false, { transform: booleanAttribute });
  /** Without its icon, where many stand side by side. */
  readonly isNarrow = input(false, { transform: booleanAttribute });
  readonly placeholder = input('search');
  /** What screen readers call it where a page has several. */
  readonly labelText = input<string>();
  /** A button that empties the field, in every browser and for the keyboard too. */
  readonly hasClear = input(false, { transform: booleanAttribute });

  /** The menu or dialog around it opens with the keyboard here. */
  readonly takesFocus = input(false, { transform: booleanAttribute });

  /** On small screens no column title above it says what it searches. */
  protected readonly hint = computed(
    () => (this.isLarge() ? undefined : this.labelText()) ?? this.placeholder(),
  );
  protected readonly text = controlSignal(this.inputField, ({ value }) => value);
}
