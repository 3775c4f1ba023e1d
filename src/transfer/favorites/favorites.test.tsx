import { render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { i18n } from '@/foundation';
import { Amount } from '@/kit/fields/Amount';
import { ContactInfo, MyselfContactInfo } from '@/model/Contacts';
import { FavoriteDetails } from '../preview/FavoriteDetails';
import { PreviewSharedState } from '../preview/PreviewSharedState';
import { SharedProvider } from '../preview/SharedContext';
import { FavoriteTransactionList } from './FavoriteTransactionList';

test('the strip of saved transfers can say that there are none', () => {
  render(<FavoriteTransactionList widget />);
  screen.getByText(i18n.homeScreen.emptyFavoriteTransactions);
});

test.each([
  [true, 1],
  [false, 0],
])('a saved transfer without a note says so: %s', (hasEmptyNote, lines) => {
  const favorite = { id: 1, title: '', favoriteData: { source: {}, destination: {}, reasonCode: '7' } };
  const preview = new PreviewSharedState(new MyselfContactInfo(), new ContactInfo(), new Amount(1), favorite);
  const { unmount } = render(
    <SharedProvider value={preview}>
      <FavoriteDetails hasEmptyNote={hasEmptyNote} />
    </SharedProvider>,
  );
  expect(screen.queryAllByText(i18n.payment.note)).toHaveLength(lines);
  unmount();
});
