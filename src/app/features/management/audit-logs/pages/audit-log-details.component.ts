/*
 * Shows one audit entry that the route has fetched beforehand, so there is no loading here.
 * `entry` reads the record from the route's data, and `texts` derives from it the labelled texts
 * for the template.
 */
import { AsyncPipe, LowerCasePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { MatInputModule } from '@angular/material/input';
import { AuditTrailEntry } from '@app/api/model/audit-trail-entry';
import { injectGoBack } from '@app/shared/forms/form-page/go-back';
import { BackButtonComponent } from '@app/shared/layout/back-button.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { TitleCasePipe } from '@app/shared/text/pipes/title-case.pipe';
import { routeData } from '@app/shared/layout/route-data';
import { TranslatePipe } from '@ngx-translate/core';
import { AuditActorComponent } from '../audit-actor.component';

/** One entry of the audit log, with the texts that the server kept. */
@Component({
  selector: 'trelva-audit-log-details',
  imports: [
    AsyncPipe,
    AuditActorComponent,
    BackButtonComponent,
    LowerCasePipe,
    MatInputModule,
    NgxDatePipe,
    TitleCasePipe,
    TranslatePipe,
  ],
  templateUrl: './audit-log-details.component.html',
  styles: `
    .card {
      display: grid;
      gap: 20px;
    }

    dl {
      display: grid;
      grid-template-columns: auto 1fr;
      grid-auto-rows: minmax(36px, auto);
      align-items: center;
      column-gap: 24px;
      margin: 0;
    }

    dt {
      font: var(--mat-sys-label-large);
    }

    dd {
      margin: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AuditLogDetailsComponent {
  /**
   * Set in a field initialiser because that is where Angular's injection works.
   */
  protected readonly goBack = injectGoBack();

  /**
   * The key has to match the one under `resolve` in `auditLogsRoutes`. The type is only stated
   * here and isn't checked against the resolver.
   */
  protected readonly entry = routeData<AuditTrailEntry>('details');
  /**
   * `end` is what follows the label, so `object` reads "object:" while `context_optional` gets no
   * colon. An entry without a context leaves its `text` undefined, and the field then shows empty.
   */
  protected readonly texts = computed(() => [
    { label: 'object', end: ':', text: this.entry().object },
    { label: 'actor', end: ':', text: this.entry().actor },
    { label: 'context_optional', end: '', text: this.entry().context },
  ]);
}
