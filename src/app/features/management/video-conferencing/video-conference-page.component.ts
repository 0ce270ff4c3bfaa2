import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { HostLicenseDetails } from '@app/api/model/host-license-details';
import { TovikChatLicensingApiService } from '@app/api/tovik-chat-licensing/tovik-chat-licensing-api.service';
import { TextKey } from '@app/core/language/text-key';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { RecordStateComponent } from '@app/shared/lists/loaded-record/record-state.component';
import { TranslatePipe } from '@ngx-translate/core';
import { VideoConferenceHostsComponent } from './ui/video-conference-hosts.component';
import { VideoConferenceImportButtonComponent } from './ui/video-conference-import-button.component';
import { VideoConferenceImportDialogComponent } from './ui/video-conference-import-dialog.component';
import { VideoConferenceService } from './video-conference.service';

const FIGURES: { label: TextKey; field: keyof HostLicenseDetails }[] = [
  { label: 'total_host_licenses', field: 'totalHostLicense' },
  { label: 'assigned', field: 'totalAssignedLicense' },
  { label: 'unassigned', field: 'totalUnassignedLicense' },
];

/** The seats that let somebody host a conference of the partner chat product, and who holds them. */
@Component({
  selector: 'trelva-video-conference-page',
  imports: [
    RecordStateComponent,
    TranslatePipe,
    VideoConferenceHostsComponent,
    VideoConferenceImportButtonComponent,
  ],
  template: `
    <section class="page page-full">
      <header class="page-header">
        <h1>{{ 'host_licenses' | translate }}</h1>
        <trelva-video-conference-import-button (selectedFile)="importHosts($event)" />
      </header>
      <div class="card totals">
        <trelva-record-state [record]="totals" />
        @if (totals.value(); as totals) {
          <dl>
            @for (figure of figures; track figure.field) {
              <div>
                <dt class="details">{{ figure.label | translate }}</dt>
                <dd>{{ totals[figure.field] }}</dd>
              </div>
            }
          </dl>
        }
      </div>
      <trelva-video-conference-hosts />
    </section>
  `,
  styles: `
    .totals {
      margin-block-end: var(--card-padding);
      padding: 16px;
    }

    trelva-record-state {
      padding-block: 14px;
    }

    dl {
      display: grid;
      grid-template-columns: repeat(3, minmax(0, 220px));
      align-items: end;
      gap: 16px;
      margin: 0;
    }

    dd {
      margin: 0;
      font: var(--mat-sys-headline-small);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VideoConferencePageComponent {
  private readonly licensingApi = inject(TovikChatLicensingApiService);
  private readonly seats = inject(VideoConferenceService);
  private readonly dialogs = inject(DialogService);

  protected readonly figures = FIGURES;
  protected readonly totals = new LoadedRecord({ load: () => this.licensingApi.getLicenseDetailsUsingGET() });

  constructor() {
    this.seats
      .getHostLicenseDetails()
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.totals.reload());
  }

  protected async importHosts(file: File): Promise<void> {
    await this.dialogs.open(VideoConferenceImportDialogComponent, { data: file });
    this.seats.refreshHostLicenseList();
    this.seats.refreshHostLicenseDetails();
  }
}
