/*
 * Renders a native select from the given languages and reports the choice. It keeps no selection
 * of its own: `preferredLanguage` marks the current option, and a change leaves through
 * `updateLanguage` for the parent to act on.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { LanguageOption } from '@app/core/language/languages';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/** Offers the languages by their own names; the page around it switches. */
@Component({
  selector: 'trelva-language-dropdown',
  imports: [SvgIconComponent, TranslatePipe],
  template: `
    <trelva-svg-icon icon="language--small" size="medium" />
    <select #select [attr.aria-label]="'language' | translate" (change)="updateLanguage.emit(select.value)">
      @for (language of languages(); track language.code) {
        <option [value]="language.code" [selected]="language.code === preferredLanguage()">
          {{ language.name }}
        </option>
      }
    </select>
    <trelva-svg-icon icon="dropdown--small" />
  `,
  styleUrl: './language-dropdown.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LanguageDropdownComponent {
  readonly languages = input<readonly LanguageOption[]>([]);
  /**
   * Compared with each `code` exactly. If none matches, no option is marked and the browser shows
   * the first.
   */
  readonly preferredLanguage = input<string>();

  /**
   * Emits the `code` of the chosen language, not its name.
   */
  readonly updateLanguage = output<string>();
}
