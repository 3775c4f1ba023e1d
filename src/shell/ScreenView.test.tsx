/*
 * Renders a small component inside the screen frame and checks that the context it reads holds the
 * very same database object, so the frame itself must provide it.
 */
import { render } from '@testing-library/react';
import { use } from 'react';
import { expect, test } from 'vitest';
import { AppDatabase } from '@/model/appDatabase/AppDatabaseProvider';
import { database } from '@/model/appDatabase/database';
import { ScreenView } from './ScreenView';

test('what a screen draws can read the database on the phone', () => {
  let given: unknown;
  const Content = () => {
    given = use(AppDatabase);
    return null;
  };
  render(
    <ScreenView>
      <Content />
    </ScreenView>,
  );
  expect(given).toBe(database);
});
