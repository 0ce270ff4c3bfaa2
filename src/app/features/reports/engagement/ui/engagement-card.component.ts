/*
 * Lays out a heading, its help text and whatever a card places inside. A mode filter among the
 * projected content is moved up into the header, and the rest lands below it. Without a filter the
 * header simply holds heading and help.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TextKey } from '@app/core/language/text-key';
import { FieldHelpComponent } from '@app/shared/forms/field/field-help.component';

/** The frame of the three cards: a title, what it means, and the card's choice between total and average. */
@Component({
  selector: 'trelva-engagement-card',
  imports: [FieldHelpComponent, TranslatePipe],
  template: `
    <section class="card" [attr.aria-label]="heading() | translate">
      <header>
        <h2>{{ heading() | translate }}</h2>
        <trelva-field-help [text]="help() | translate" />
        <ng-content select="trelva-calculation-mode-filter" />
      </header>
      <ng-content />
    </section>
  `,
  styles: `
    section {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 16px;
      margin-block-start: var(--card-padding);
    }

    header {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 8px;
    }

    trelva-field-help {
      display: flex;
      margin-inline-end: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EngagementCardComponent {
  /**
   * A text key, translated in the template; it serves both as the visible heading and as the
   * section's accessible name.
   */
  readonly heading = input.required<TextKey>();
  /**
   * Also a key, not finished text.
   */
  readonly help = input.required<TextKey>();
}
