/*
 * Runs the directive in a small host component and checks that its text is filled again when the
 * count or the language changes, and that markup in a value is shown as plain text.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { setUpClient } from '@testing/client';
import { TranslateMsgfmtDirective } from './translate-msgfmt.directive';

/**
 * The spaces around comments_count are part of the test: the key has to be found without them.
 */
@Component({
  imports: [TranslateMsgfmtDirective],
  template:
    '<p trelvaTranslateMsgfmt [translateParams]="{ count: count(), name: name }"> comments_count </p>',
})
class HostComponent {
  readonly count = signal(1);
  readonly name = '<b>Ann</b>';
}

it('follows its values and the language, and shows markup as text', async () => {
  setUpClient();
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation('en-US', {
    comments_count: '{count, plural, one {1 comment} other {# comments}} by {name}',
  });
  translate.setTranslation('fr', {
    comments_count: '{count, plural, one {# commentaire} other {# commentaires}} de {name}',
  });
  translate.use('en-US');

  const fixture = TestBed.createComponent(HostComponent);
  const text = async () => {
    // The directive writes its text in an effect after rendering, so the test has to wait before
    // it reads.
    await fixture.whenStable();
    return (fixture.nativeElement as HTMLElement).textContent;
  };
  expect(await text()).toBe('1 comment by <b>Ann</b>');

  fixture.componentInstance.count.set(3);
  expect(await text()).toBe('3 comments by <b>Ann</b>');

  // Only the language changes here, so the directive has to react to that without a new count.
  translate.use('fr');
  expect(await text()).toBe('3 commentaires de <b>Ann</b>');

  // French counts zero as one.
  fixture.componentInstance.count.set(0);
  expect(await text()).toBe('0 commentaire de <b>Ann</b>');
});
