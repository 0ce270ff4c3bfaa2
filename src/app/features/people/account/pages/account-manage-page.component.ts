import { ChangeDetectionStrategy, Component } from '@angular/core';
import { AccountMenuComponent } from '@app/shell/account-switcher/account-menu.component';

/** The signed-in accounts on small screens, where the header has no room for their menu. */
@Component({
  selector: 'trelva-account-manage-page',
  imports: [AccountMenuComponent],
  template: `
    <section class="page page-reading">
      <div class="card"><trelva-account-menu /></div>
    </section>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountManagePageComponent {}
