/*
 * Builds the form for an emergency alert, empty or filled from an earlier one that the route has
 * resolved. The message and the audience are separate fields that are joined into one form group,
 * which the page object saves before it leads back to the list. Saving goes through a helper that
 * knows how to send an alert and how to look up recent ones. The fields are set up in order, as
 * later ones use the message and the audience declared above them.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { EmergencyAlertsApiService } from '@app/api/emergency-alerts/emergency-alerts-api.service';
import { EmergencyAlertDTO } from '@app/api/model/emergency-alert-dto';
import { EmergencyAlertManagementDTO } from '@app/api/model/emergency-alert-management-dto';
import { CreateOnce } from '@app/core/rest/create-once';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { PageWithForm } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { FormPage } from '@app/shared/forms/form-page/form-page';
import { FormPageComponent } from '@app/shared/forms/form-page/form-page.component';
import { FormSimpleTextAreaComponent } from '@app/shared/forms/form-simple-text-area/form-simple-text-area.component';
import { ShareTargetComponent } from '@app/shared/pickers/share-target/share-target.component';
import { TranslatePipe } from '@ngx-translate/core';
import { AudienceField, toAudience, toRecipients } from '../../data/audience-field';
import { requiredText } from '@app/shared/forms/required-text';
import { routeData } from '@app/shared/layout/route-data';

/** Sends a new alert, or the copy of an earlier one. */
@Component({
  selector: 'trelva-alerts-create-form',
  imports: [FormPageComponent, FormSimpleTextAreaComponent, ShareTargetComponent, TranslatePipe],
  template: `
    <trelva-form-page
      isSentByButtonOnly
      submitText="alerts_post"
      [page]="page"
      [titleText]="
        original ? ('alerts_create' | translate) + ' (' + ('duplicate' | translate) + ')' : 'alerts_create'
      "
    >
      <trelva-form-simple-text-area
        class="wide"
        isResizable
        labelText="alert_message"
        placeholder="write_your_message_here"
        showAsterisk
        [errorTexts]="{ required: 'field_required' }"
        [inputField]="message"
      />
      <trelva-share-target
        class="wide"
        allowSharingWithEnterprise
        [currentSelectedTarget]="audience.selection()"
        [isEmpty]="audience.isMissing()"
        (sendShareTargets)="audience.choose($event)"
      />
    </trelva-form-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AlertsCreateFormComponent implements PageWithForm {
  private readonly alertsApi = inject(EmergencyAlertsApiService);

  /**
   * Read once, when the form is created. It is undefined on the "create" route, which has no
   * resolver, and this is what tells a copy from a new alert.
   */
  protected readonly original = routeData<EmergencyAlertDTO | undefined>('alert')();
  protected readonly message = requiredText(this.original?.message);
  protected readonly audience = new AudienceField();
  /**
   * Besides sending, it is given a way to find alerts and to read who wrote one and when. The
   * search fetches just the first page without filters, so the order matters: with the newest
   * first, an alert created a moment ago is among the results.
   */
  private readonly creation = new CreateOnce({
    send: (alert: EmergencyAlertManagementDTO) => this.alertsApi.createEmergencyAlertUsingPOST(alert),
    find: () =>
      this.alertsApi.listAlertsUsingGET(0, APP_CONSTANTS.pageSize, '', '', 'SENT_TIME_NEWEST_FIRST'),
    origin: ({ author, sentTime }) => ({ by: author.userId, at: sentTime }),
  });
  protected readonly page = new FormPage({
    form: new FormGroup({ message: this.message, audience: this.audience.form }),
    // Reads the fields at the time of saving. Recipients carry a teamId while the request wants an
    // id, so { teamId: 3, name: 'Shop' } becomes { id: 3, name: 'Shop' }. Further properties of a
    // recipient are dropped. An audience of the whole enterprise is sent as an empty list of
    // teams.
    save: () =>
      this.creation.save({
        message: this.message.value,
        teams: toRecipients(this.audience.form.getRawValue()).teams.map(({ teamId, name }) => ({
          id: teamId,
          name,
        })),
      }),
    backTo: '/management/alerts',
  });

  constructor() {
    // Fills in the audience of the original; the message already got its text as the field was
    // created. Setting a value from code does not mark a control as dirty, so an untouched copy
    // can be left without a question.
    if (this.original) {
      this.audience.form.setValue(toAudience(this.original));
    }
  }

  /**
   * Asked by the guard on the route before the user leaves the form.
   */
  isFormDirty(): boolean {
    return this.page.isFormDirty();
  }
}
