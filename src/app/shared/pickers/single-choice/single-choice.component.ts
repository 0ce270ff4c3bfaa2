import {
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
import { MatAutocompleteModule } from '@angular/material/autocomplete';
import { MatChipGrid, MatChipsModule } from '@angular/material/chips';
import { MatFormFieldModule } from '@angular/material/form-field';
import { MediaDTO } from '@app/api/model/media-dto';
import { TextKey, UiText } from '@app/core/language/text-key';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { settledValue } from '@app/shared/forms/field/settled-value';
import { PagedList } from '@app/shared/lists/paged-list/paged-list';
import type { IconName } from '@app/shared/media/svg-icon/icon-set';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { AutocompletePositionDirective } from '@app/shared/pickers/autocomplete-position.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable } from 'rxjs';

/** A team or a person. */
export interface Choice {
  name: string;
  logo?: MediaDTO;
  avatar?: MediaDTO;
  /** In place of a picture, for a choice that stands for many. */
  icon?: IconName;
}

/** Chooses one item among the suggestions for what is typed. Once chosen it stands there as a chip. */
@Component({
  selector: 'trelva-single-choice',
  imports: [
    AutocompletePositionDirective,
    AvatarComponent,
    MatAutocompleteModule,
    MatChipsModule,
    MatFormFieldModule,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    <mat-form-field hideRequiredMarker>
      <mat-label>{{ labelText() | translate }}</mat-label>
      <mat-chip-grid #grid [attr.aria-label]="labelText() | translate">
        @if (chosen(); as item) {
          <mat-chip-row (removed)="choose(null)">
            {{ item.name }}
            <button matChipRemove type="button" [attr.aria-label]="('remove' | translate) + ': ' + item.name">
              <trelva-svg-icon icon="close--small" />
            </button>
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
        [matChipInputFor]="grid"
        [style.display]="chosen() ? 'none' : null"
        [placeholder]="placeholder() | translate"
        [attr.aria-label]="labelText() | translate"
        (input)="typed.setValue(field.value)"
        (blur)="clearText()"
      />
    </mat-form-field>
    <mat-autocomplete
      #list="matAutocomplete"
      hideSingleSelectionIndicator
      (optionSelected)="choose($event.option.value)"
    >
      @for (item of suggestions.items(); track item) {
        @let picture = item.logo ?? item.avatar;
        <mat-option [value]="item">
          @if (item.icon; as icon) {
            <span class="many"><trelva-svg-icon [icon]="icon" /> {{ item.name }}</span>
          } @else {
            <trelva-avatar
              showText
              isTruncateText
              size="tiny"
              [titleText]="item.name"
              [logoUrl]="picture?.tiny || picture?.url"
            />
          }
        </mat-option>
      } @empty {
        @if (!suggestions.isLoading()) {
          <mat-option disabled>{{
            (suggestions.hasFailed() ? 'loading_failed' : 'no_data_found') | translate
          }}</mat-option>
        }
      }
    </mat-autocomplete>
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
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
export class SingleChoiceComponent<Item extends Choice> {
  private readonly injector = inject(Injector);

  readonly control = input.required<FormControl<Item | null>>();
  readonly search = input.required<(text: string) => Observable<Item[]>>();
  readonly labelText = input.required<UiText>();
  readonly placeholder = input.required<TextKey>();

  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  private readonly grid = viewChild.required(MatChipGrid);

  protected readonly chosen = controlSignal(this.control, ({ value }) => value);
  protected readonly typed = new FormControl('', { nonNullable: true });
  protected readonly suggestions = new PagedList({
    query: settledValue(this.typed),
    load: (_, text) => this.search()(text),
    key: item => item,
  });

  protected choose(item: Item | null): void {
    this.control().markAsDirty();
    this.control().setValue(item);
    this.clearText();
    // Chip and field take each other's place, and so the focus.
    afterNextRender(() => (item ? this.grid() : this.field().nativeElement).focus(), {
      injector: this.injector,
    });
  }

  protected clearText(): void {
    this.field().nativeElement.value = '';
    this.typed.setValue('');
  }
}
