/*
 * Lays out the page around a `DetailReport` that is passed in: the back button, the heading with
 * the export button, the audience filter, and then the state of the figures above the projected
 * content. The report's title steers what is shown. While it is undefined, which is so until the
 * first figures of an id have arrived, only the back button and the figures area are there. The
 * page also provides `WHEN_REFUSED` to what is inside it, leading back to the report's own
 * handler.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { TranslatePipe } from '@ngx-translate/core';
import { injectGoBack } from '@app/shared/forms/form-page/go-back';
import { KeepFocusDirective } from '@app/shared/layout/keep-focus.directive';
import { RecordStateComponent } from '@app/shared/lists/loaded-record/record-state.component';
import { BackButtonComponent } from '@app/shared/layout/back-button.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { WHEN_REFUSED } from '../common/report-state.component';
import { ReportsShareTargetFilterComponent } from '../filters/reports-share-target-filter.component';
import { DetailReport } from './detail-report';

/** The page of a `DetailReport`: title, export and audience, and below them what goes inside. */
@Component({
  selector: 'trelva-report-detail-page',
  imports: [
    BackButtonComponent,
    KeepFocusDirective,
    MatButton,
    RecordStateComponent,
    ReportsShareTargetFilterComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  providers: [
    {
      provide: WHEN_REFUSED,
      // The default parameter is evaluated while the factory runs, where `inject()` is allowed.
      // The report is read only when the returned function is called: it is a required input, and
      // reading it before it is set throws an error.
      useFactory:
        (page = inject<DetailPageComponent<unknown, unknown>>(DetailPageComponent)) =>
        () =>
          page.report().whenRefused(),
    },
  ],
  template: `
    @let title = report().title();
    <section class="page" trelvaKeepFocus>
      <header class="page-header">
        <trelva-back-button (goBack)="goBack(report().overview)" />
        @if (title !== undefined) {
          <h1>{{ title }}</h1>
          <button matButton="filled" (click)="report().openExportDialog()">
            <trelva-svg-icon icon="export--small" />
            {{ 'export' | translate }}
          </button>
        }
      </header>
      @if (title !== undefined) {
        <trelva-reports-share-target-filter
          [sourceType]="report().type"
          [sourceId]="report().id()"
          [parentForm]="report().shareTargetFilter"
          (resetSubFilter)="audienceChosen.emit()"
        />
      }
      <div class="figures" tabindex="-1">
        <trelva-record-state [record]="report().figures" />
        <ng-content />
      </div>
    </section>
  `,
  styles: `
    :host {
      display: block;
    }

    .page-header > h1 {
      flex-basis: 0;
    }

    .figures {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 16px;
      margin-block-start: 16px;
      outline: none;
    }

    @media (min-width: 600px) {
      trelva-reports-share-target-filter {
        max-width: 320px;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailPageComponent<Figures, Query> {
  readonly report = input.required<DetailReport<Figures, Query>>();

  /**
   * Passes on the filter's `resetSubFilter`, so that the owner can reset what depends on the
   * audience.
   */
  readonly audienceChosen = output();

  protected readonly goBack = injectGoBack();
}
