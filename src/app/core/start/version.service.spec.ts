/*
 * Takes one VersionService through a failed request, a first answer and a later publication, to
 * tell what it remembers from what it asks for again.
 */
import { TestBed } from '@angular/core/testing';
import { setUpClient } from '@testing/client';
import { firstValueFrom } from 'rxjs';
import { VersionService } from './version.service';

it('the version that runs is asked for until it is known, and stays when another is published', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  const { server } = setUpClient();
  const versions = TestBed.inject(VersionService);
  const running = () => firstValueFrom(versions.getRunningVersion());

  server.fail('build-version.txt');
  expect(await running()).toBe('unknown');
  server.on('build-version.txt', () => '1\n');
  expect(await running()).toBe('1');
  server.on('build-version.txt', () => '2\n');
  expect(await running()).toBe('1');
  expect(await firstValueFrom(versions.getVersion())).toMatchObject({ webVersion: '2\n' });
  // The failure, the "1" and getVersion made one request each; the third running() was answered
  // from memory.
  expect(server.asked('build-version.txt')).toHaveLength(3);
});
