/*
 * Asks for the address and the tab of a link and closes with both; an empty address in the result
 * means that there should be no link. toAddress is used twice: in the validator, so that an
 * address it refuses can't be saved, and in save(), so that the result holds the completed address
 * and not the text as typed.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatDialogModule } from '@angular/material/dialog';
import { MatFormFieldModule } from '@angular/material/form-field';
import { MatSelectModule } from '@angular/material/select';
import { TranslatePipe } from '@ngx-translate/core';
import { webAddress } from '@app/core/util/web-address';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';
import { formControl } from '@app/shared/forms/field/form-control';

export interface RichTextLink {
  /** Empty: no link. */
  href: string;
  target: '_self' | '_blank';
}

/** Asks where a link leads and which tab it opens in. */
@Component({
  selector: 'trelva-rich-text-link-dialog',
  imports: [
    DialogTitleComponent,
    FormSimpleInputComponent,
    MatButton,
    MatDialogModule,
    MatFormFieldModule,
    MatSelectModule,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  template: `
    <form [formGroup]="form" (ngSubmit)="save()">
      <trelva-dialog-title text="insert_link" />
      <mat-dialog-content>
        <trelva-form-simple-input
          errorMessage="link_invalid"
          labelText="link_address"
          placeholder="https://"
          [inputField]="form.controls.href"
          [isInvalid]="form.controls.href.invalid"
        />
        <mat-form-field>
          <mat-label>{{ 'open_link_in' | translate }}</mat-label>
          <mat-select formControlName="target">
            <mat-option value="_self">{{ 'current_tab' | translate }}</mat-option>
            <mat-option value="_blank">{{ 'new_tab' | translate }}</mat-option>
          </mat-select>
        </mat-form-field>
      </mat-dialog-content>
      <mat-dialog-actions>
        <button matButton type="button" mat-dialog-close>{{ 'cancel' | translate }}</button>
        <button matButton="filled">{{ 'save' | translate }}</button>
      </mat-dialog-actions>
    </form>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RichTextLinkDialogComponent extends BaseDialog<RichTextLink, RichTextLink> {
  /**
   * Has to stand above `form`, which reads it for its first values, because fields are set up in
   * the order they are written.
   */
  private readonly link = this.data;

  protected readonly form = new FormGroup({
    href: new FormControl(this.link.href, {
      nonNullable: true,
      // An empty field is valid, since that is how the writer removes a link. Any other text has
      // to come out of toAddress as an address.
      validators: control => (control.value && !toAddress(control.value) ? { link: true } : null),
    }),
    target: formControl(this.link.target),
  });

  protected save(): void {
    // The save button isn't disabled for an invalid form, so submitting one ends up here and
    // leaves the dialog open.
    if (this.form.valid) {
      const { href, target } = this.form.getRawValue();
      // The validator lets only an empty field through without an address, so '' stands for
      // exactly that case.
      this.close({ href: toAddress(href) ?? '', target });
    }
  }
}

/** What was typed as an address that may stand in a text; without a scheme it gets "https". */
function toAddress(text: string): string | undefined {
  const address = webAddress(text);
  // Parsing alone isn't enough: "javascript:alert(1)" parses as a URL too, but its scheme isn't in
  // the list. The scheme may be written in capitals.
  return URL.canParse(address) && /^(https?|mailto|tel):/i.test(address) ? address : undefined;
}
