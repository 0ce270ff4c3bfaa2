/*
 * Turns loose contact fields into what its template shows, with the date of birth and the country
 * converted on the way. The host has display: contents, so its parts become items of the grid
 * around it and take their gap from there. An empty list is hidden for the same reason: it would
 * otherwise leave a gap.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MediaDTO } from '@app/api/model/media-dto';
import { webAddress } from '@app/core/util/web-address';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { parseDateOfBirth } from '@app/shared/people/person-fields/date-of-birth';
import { getCountryName } from '@app/shared/pickers/countries/countries';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { ReadMoreComponent } from '@app/shared/text/read-more/read-more.component';
import { TranslatePipe } from '@ngx-translate/core';

/** How to reach a person or the company, and what they tell about themselves. */
@Component({
  selector: 'trelva-profile-details',
  imports: [AsyncPipe, MatButton, NgxDatePipe, ReadMoreComponent, SvgIconComponent, TranslatePipe],
  templateUrl: './profile-details.component.html',
  styles: `
    @use 'plain';

    :host {
      display: contents;
    }

    ul {
      @include plain.list;
      display: grid;
      gap: 10px;

      &:empty {
        display: none;
      }
    }

    li {
      display: flex;
      gap: 12px;
      overflow-wrap: anywhere;

      > trelva-svg-icon {
        margin-block-start: 2px;
        color: var(--mat-sys-on-surface-variant);
      }
    }

    h2 {
      margin-block-end: 4px;
      font: var(--mat-sys-title-small);
    }

    button {
      justify-self: start;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileDetailsComponent {
  /**
   * Any of these inputs may be null or left out. The person card, for one, sets neither the
   * website nor the terms of use.
   */
  readonly website = input<string | null>();
  readonly email = input<string | null>();
  readonly phoneNumber = input<string | null>();
  readonly dateOfBirth = input<string | null>();
  readonly locations = input<readonly string[] | null>();
  readonly country = input<string | null>();
  readonly profileDescription = input<string | null>();
  readonly showTermsOfUse = input<boolean>();
  readonly termsOfUse = input<MediaDTO | null>();
  /**
   * Carries the document itself, so the parent needn't look up which one was meant.
   */
  readonly downloadTermsOfUse = output<MediaDTO>();

  /**
   * Kept as a field because a template can't call an imported function.
   */
  protected readonly webAddress = webAddress;
  /**
   * Computed, so the string is parsed again only when the input changes, not at every change
   * detection.
   */
  protected readonly birthday = computed(() => parseDateOfBirth(this.dateOfBirth()));
  protected readonly countryName = computed(() => getCountryName(this.country()));
}
