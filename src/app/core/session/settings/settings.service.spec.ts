/*
 * Checks the settings against `localStorage` itself, emptied before each test: which record an
 * account reads, what disposing deletes, and how a record that holds no object is survived.
 */
import { TestBed } from '@angular/core/testing';
import { setUpClient } from '@testing/client';
import { Settings } from './settings.service';

describe('Settings', () => {
  beforeEach(() => localStorage.clear());

  it('keeps each server and user apart, and deletes only the open store', () => {
    setUpClient({ user: null });
    const settings = TestBed.inject(Settings);
    expect(() => settings.get('zone')).toThrow('Not initialized');

    settings.initialize('acme.example', 'ann');
    settings.put('zone', 'Asia/Tokyo');
    settings.put('least', 3);
    // The key is written as undefined, which JSON leaves out, so the size expected at the end is 1
    // and not 2.
    settings.remove('least');
    settings.initialize('acme.example', 'bob');
    expect(settings.get('zone')).toBeUndefined();
    settings.initialize('other.example', 'ann');
    expect(settings.get('zone')).toBeUndefined();
    settings.put('zone', 'Europe/Rome');
    settings.dispose();
    expect(() => settings.info()).toThrow('Not initialized');
    expect(JSON.stringify({ ...localStorage })).not.toContain('Rome');

    settings.initialize('acme.example', 'ann');
    expect([settings.get('zone'), settings.info()]).toEqual([
      'Asia/Tokyo',
      { id: 'acme.example::ann', size: 1 },
    ]);
  });

  // The first text fails to parse and is caught; the second parses to null, which spreads into an
  // empty record.
  it.each(['{broken', 'null'])('starts afresh for the signed-in user when the storage holds %s', stored => {
    setUpClient();
    const settings = TestBed.inject(Settings);
    // This still takes effect after the service was created, since every read goes to the storage
    // anew.
    localStorage.setItem(`settings.${settings.info().id}`, stored);
    settings.put('least', 3);
    expect([settings.get('least'), settings.info().id]).toEqual([3, expect.stringMatching(/::ann$/)]);
  });
});
