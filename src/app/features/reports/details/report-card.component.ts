/*
 * Frames projected content with a translated heading and, if there are tab names, a bar of tabs. A
 * click only sets `tab`; the card doesn't choose between contents itself, its user reads `tab()`
 * and projects what fits. The content sits in one template that both branches render, as it can be
 * projected into one place only.
 */
import { ChangeDetectionStrategy, Component, input, linkedSignal } from '@angular/core';
import { MatTabLink, MatTabNav, MatTabNavPanel } from '@angular/material/tabs';
import { TranslatePipe } from '@ngx-translate/core';
import { NgTemplateOutlet } from '@angular/common';
import { TextKey } from '@app/core/language/text-key';

/** A titled card of a report. With tabs, whoever fills it shows what belongs to `tab()`. */
@Component({
  selector: 'trelva-report-card',
  imports: [MatTabLink, MatTabNav, MatTabNavPanel, NgTemplateOutlet, TranslatePipe],
  template: `
    <h2>{{ heading() | translate }}</h2>
    @if (tabs().length) {
      <div
        mat-tab-nav-bar
        mat-stretch-tabs="false"
        [tabPanel]="panel"
        [attr.aria-label]="heading() | translate"
      >
        @for (name of tabs(); track name) {
          <button mat-tab-link type="button" [active]="name === tab()" (click)="tab.set(name)">
            {{ name | translate }}
          </button>
        }
      </div>
      <mat-tab-nav-panel #panel><ng-container [ngTemplateOutlet]="content" /></mat-tab-nav-panel>
    } @else {
      <ng-container [ngTemplateOutlet]="content" />
    }
    <ng-template #content
      ><div class="content"><ng-content /></div
    ></ng-template>
  `,
  styles: `
    :host {
      display: block;
    }

    .content {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 16px;
      margin-block-start: 16px;
    }
  `,
  host: { class: 'card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportCardComponent {
  readonly heading = input.required<TextKey>();
  readonly tabs = input<readonly TextKey[]>([]);

  /**
   * A click overwrites it, and a new list of tabs sets it back to the first. When ['questions',
   * 'users'] shrinks to ['users'], it becomes 'users'; without tabs it is undefined.
   */
  readonly tab = linkedSignal(() => this.tabs().at(0));
}
