/*
 * Lays out one titled card and puts the state of its record above the projected figures. The
 * translated heading also names the section for screen readers. The default content is projected
 * in every state, so a parent that wants no figures beside a spinner or an empty view has to leave
 * them out itself.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TextKey, TextParams } from '@app/core/language/text-key';
import { ReportRecord, ReportStateComponent } from './report-state.component';

/** A card of a report: its title, what is marked `actions` or `controls`, its figures or their state, and what they mean. */
@Component({
  selector: 'trelva-report-section',
  imports: [ReportStateComponent, TranslatePipe],
  template: `
    @let title = heading() | translate: headingParams();
    <section class="card" [attr.aria-label]="title">
      <header>
        <div class="titles">
          <h2>{{ title }}</h2>
          @if (subtitle(); as subtitle) {
            <p class="details">{{ subtitle }}</p>
          }
        </div>
        <ng-content select="[actions]" />
      </header>
      <ng-content select="[controls]" />
      @if (record(); as record) {
        <trelva-report-state [record]="record" [isEmpty]="isEmpty()" [emptyHint]="emptyHint()" />
      }
      <ng-content />
      @if (description(); as description) {
        <p class="details">{{ description | translate }}</p>
      }
    </section>
  `,
  styles: `
    section {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 16px;
    }

    header {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 8px 16px;
    }

    .titles {
      flex: 1 1 200px;
      min-width: 0;
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportSectionComponent {
  readonly heading = input.required<TextKey>();
  readonly headingParams = input<TextParams>();
  /** Translated. */
  readonly subtitle = input<string>();
  readonly description = input<TextKey>();
  /**
   * Without a record no state is shown, and `isEmpty` and `emptyHint` have no effect.
   */
  readonly record = input<ReportRecord>();
  /**
   * Counts only once the record has a value and has not failed; until then the spinner or the
   * failure goes first.
   */
  readonly isEmpty = input(false);
  /**
   * Stands under the empty view, never beside a failure.
   */
  readonly emptyHint = input<TextKey>();
}
