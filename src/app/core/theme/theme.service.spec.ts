/*
 * Checks the theme by what ends up on the root element: each test announces colours on the bus and
 * reads the four custom properties back.
 */
import { TestBed } from '@angular/core/testing';
import { setUpClient } from '@testing/client';
import { EventBusService } from '../events/event-bus.service';
import { ThemeService } from './theme.service';

describe('ThemeService', () => {
  // The root element outlives a test; `init()` sets all four properties again before the next one.
  const { style } = document.documentElement;
  const colours = () =>
    ['--base-color', '--base-color-rgb', '--base-color-darker', '--base-color-darker-rgb'].map(name =>
      style.getPropertyValue(name),
    );
  const announce = (baseColor: string | null) =>
    TestBed.inject(EventBusService).emit({ type: 'set-theme-color', payload: { baseColor } });

  beforeEach(() => {
    setUpClient({ config: { brandDefaultColor: '#2E5170', brandDarkColor: '#1F374C' } });
    TestBed.inject(ThemeService).init();
  });

  it("shows the company's colour", () => {
    announce('#ff0000');
    // Red has a lightness of 0.5; ten points less give 0.4 and a red channel of 204, hex cc.
    expect(colours()).toEqual(['#ff0000', '255,0,0', '#cc0000', '204,0,0']);
  });

  it.each([null, 'no colour'])('shows the configured colours, also instead of %s', colour => {
    const configured = ['#2E5170', '46,81,112', '#1F374C', '31,55,76'];
    expect(colours()).toEqual(configured);
    // Red comes first, so that the configured colours really have to replace something.
    announce('#ff0000');
    announce(colour);
    expect(colours()).toEqual(configured);
  });
});
