/*
 * Checks the rules that decide which text follows saving a post, whose picture a post carries, and
 * when a plan is dropped. The message and picture rules are pure functions, tested as tables with
 * one case per row. Only the plan needs a rendered component, because there the rule acts on a
 * form control through the component's inputs.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { formControl } from '@app/shared/forms/field/form-control';
import { plannedTimeForm } from '@app/shared/pickers/planned-time/planned-time';
import { setUpClient } from '@testing/client';
import { DateTimeScheduleComponent } from './date-time-schedule.component';
import { getPostLogoType } from './post-logo';
import { getPostFailureMessageKey, getPostSuccessMessageKey } from './post-messages';

describe('what the editors of posts share', () => {
  // The fifth row is the odd one: post 5 had a plan and now has none, so it comes out at this
  // moment and counts as created, not updated.
  it.each([
    [5, '2026-03-01', true, 'scheduled_post_updated_successfully'],
    [5, null, true, 'scheduled_post_updated_successfully'],
    [undefined, null, true, 'post_scheduled_successfully'],
    [5, null, false, 'post_updated_successfully'],
    [5, '2026-03-01', false, 'post_created_successfully'],
    [undefined, null, false, 'post_created_successfully'],
  ])('says of post %s, planned for %s, now planned %s: %s', (id, loaded, isScheduled, key) => {
    expect(getPostSuccessMessageKey(id, loaded, isScheduled)).toBe(key);
  });

  // A 404 means a deleted post only where there was one: without an id the same status gives the
  // general error.
  it.each([
    [5, 404, 'post_gone'],
    [undefined, 404, 'server_error'],
    [5, 500, 'server_error'],
  ])('says of post %s that can’t be saved because of %s: %s', (id, status, key) => {
    expect(getPostFailureMessageKey(id, new HttpErrorResponse({ status }))).toBe(key);
  });

  it('plans nothing that is out, although a draft from before still does', async () => {
    setUpClient();
    const fixture = TestBed.createComponent(DateTimeScheduleComponent);
    const isPlanned = formControl(true);
    fixture.componentRef.setInput('isSchedulePostEnabled', isPlanned);
    fixture.componentRef.setInput('scheduleTimestampForm', plannedTimeForm());
    await fixture.whenStable();
    // Checked before the toggle is disabled, so that the later false can only come from that
    // input.
    expect(isPlanned.value).toBe(true);
    fixture.componentRef.setInput('disableSchedulePostToggle', true);
    await fixture.whenStable();
    expect(isPlanned.value).toBe(false);
  });

  // In the row 'both' the two ids are equal, and the company wins because it is compared first.
  it.each([
    ['logo', 'logo', 'me', 'COMPANY'],
    ['me', 'logo', 'me', 'PROFILE'],
    ['both', 'both', 'both', 'COMPANY'],
    ['other', undefined, undefined, 'OTHERS'],
  ])('knows whose picture %s is', (image, companyLogo, profileImage, type) => {
    expect(getPostLogoType(image, companyLogo, profileImage)).toBe(type);
  });
});
