/*
 * Clicks a link of each listed shape and checks whether the router takes it over. A row pairs an
 * href with the in-client address it must lead to, or with undefined where the click is left to
 * the browser. The link joins the host only after rendering, so the directive has to work from the
 * host's listener, and the test then reads the router spy and the event together.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { setUpClient } from '@testing/client';
import { InternalLinkHandlerDirective } from './internal-link-handler.directive';

@Component({ imports: [InternalLinkHandlerDirective], template: '<div trelvaInternalLinkHandler></div>' })
class HostComponent {}

it.each([
  ['https://client.example/learn?tab=2', '/learn?tab=2'],
  ['https://client.example/old/#/home', '/home'],
  ['https://client.example/home/7#:~:text=news', '/home/7'],
  ['https://client.example.evil.example/learn', undefined],
  ['https://elsewhere.example/learn', undefined],
  ['https://client.example/media/7" data-gallery="', undefined],
  // What changes the reader's account opens beside the page, however it is written.
  ['https://client.example/auth/hi?companyId=acme&token=t', undefined],
  ['https://client.example/%6Awt-login?jwt=t', undefined],
  ['https://client.example/#/login?redirect=/home', undefined],
])('a click inside a link to %s leads to %s', async (href, expected) => {
  // Without a frontend URL the directive counts no link as internal.
  setUpClient({ enterprise: { frontendUrl: 'https://client.example' } });
  const navigate = vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
  const fixture = TestBed.createComponent(HostComponent);
  await fixture.whenStable();

  // Added later, as the text of a translated post is.
  const host = (fixture.nativeElement as HTMLElement).querySelector('div')!;
  host.innerHTML = `<a href="${href}" target="_blank"><b>there</b></a>`;
  // The click starts at the bold text and has to bubble to the host; were it not cancelable,
  // defaultPrevented would stay false.
  const click = new MouseEvent('click', { bubbles: true, cancelable: true });
  host.querySelector('b')!.dispatchEvent(click);

  expect(navigate.mock.calls.map(([url]) => url)).toEqual(expected ? [expected] : []);
  expect(click.defaultPrevented).toBe(!!expected);
});
