import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** What the route of an area shows until the area exists. */
@Component({
  selector: 'trelva-not-here-yet',
  imports: [TranslatePipe],
  template: `
    <section class="page page-message">
      <h1>{{ 'area_not_here_yet' | translate }}</h1>
      <p>{{ 'area_not_here_yet_text' | translate }}</p>
    </section>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotHereYetPage {}
