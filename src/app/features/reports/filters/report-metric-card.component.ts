/*
 * Draws a metric as one value, or as two values marked by audience, above the metric's name. The
 * layout input decides this, and only the two-value layout can turn the name into a button. The
 * card holds no state of its own: a press goes out as an event, and the highlight comes back in as
 * an input.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, input, output } from '@angular/core';
import { FieldHelpComponent } from '@app/shared/forms/field/field-help.component';
import { AudienceMarkerComponent } from './audience-marker.component';

/**
 * Null and undefined are drawn as empty text by Angular's interpolation, while 0 is drawn as "0".
 */
type MetricValue = string | number | null | undefined;

/** One figure of a report, or the same figure of two audiences. All texts come translated. */
@Component({
  selector: 'trelva-report-metric-card',
  imports: [AudienceMarkerComponent, FieldHelpComponent],
  template: `
    @if (showMultipleMetricValues()) {
      @for (value of [primaryMetricValue(), secondaryMetricValue()]; track $index) {
        <p class="value">
          <trelva-audience-marker [place]="$index" />
          @if (audienceNames()[$index]; as audience) {
            <span class="visually-hidden">{{ audience }}: </span>
          }
          {{ value }}
        </p>
      }
    } @else {
      <p class="value">
        {{ primaryMetricValue() }}
        @if (metricInfo(); as info) {
          <trelva-field-help [text]="info" />
        }
      </p>
    }
    @if (showMultipleMetricValues() && isSelectable()) {
      <button
        type="button"
        class="details"
        [attr.aria-pressed]="highlightMetricCard()"
        (click)="actionClick.emit()"
      >
        {{ metricName() }}
      </button>
    } @else {
      <p class="details">{{ metricName() }}</p>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: grid;
      align-content: start;
      justify-items: start;
      gap: 2px;
      box-sizing: border-box;
      padding: 12px 16px;
      border: 1px solid var(--mat-sys-outline-variant);
      border-radius: 8px;
      background: var(--mat-sys-surface);
      overflow-wrap: anywhere;
    }

    :host(.large) {
      padding: 16px;
      border-radius: var(--mat-sys-corner-medium);

      @media (min-width: 1194px) {
        padding: 20px 24px;
      }
    }

    :host(.highlighted) {
      border-color: var(--mat-sys-primary);
      outline: 1px solid var(--mat-sys-primary);
    }

    .value {
      display: flex;
      align-items: center;
      gap: 8px;
      font: var(--mat-sys-title-large);
    }

    // The whole card is its button.
    button {
      padding: 0;
      border: 0;
      background: none;
      text-align: start;
      cursor: pointer;

      &::after {
        content: '';
        position: absolute;
        inset: 0;
      }
    }
  `,
  host: { '[class.large]': 'isLarge()', '[class.highlighted]': 'highlightMetricCard()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportMetricCardComponent {
  /**
   * Drawn in both layouts. In the two-value layout it is at index 0, which also picks its marker
   * and its entry in the audience names.
   */
  readonly primaryMetricValue = input<MetricValue>();
  /**
   * At index 1 of the two-value layout, and not drawn in the other. The loop tracks by index
   * because both values may be equal.
   */
  readonly secondaryMetricValue = input<MetricValue>();
  readonly metricName = input.required<string>();
  /**
   * Help text beside the value. The two-value layout has no place for it.
   */
  readonly metricInfo = input<string>();
  /**
   * The transform lets a bare attribute in a template count as true.
   */
  readonly isLarge = input(false, { transform: booleanAttribute });
  /**
   * While this is false, the card stays plain text even if it is selectable.
   */
  readonly showMultipleMetricValues = input(false);
  /** Whose the two values are, for those who don't see the colours. */
  readonly audienceNames = input<readonly (string | undefined)[]>([]);
  /** A card with two values is a button. */
  readonly isSelectable = input(false);
  /**
   * Sets the border and the pressed state of the button. A click does not change it, so the parent
   * has to.
   */
  readonly highlightMetricCard = input(false);

  /**
   * Fires from the button alone, so a card without one stays silent.
   */
  readonly actionClick = output();
}
