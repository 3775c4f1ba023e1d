/*
 * Draws a list backed by a made-up server, so that paging and loading anew can be watched without
 * a network. The list asks `rows` for pages, `rows` calls the loader with an offset, and the
 * loader answers from `server`. Both live outside the component, so a second mount carries on with
 * the same counters and the same `Pages`.
 */
import { observable } from 'mobx';
import { observer } from 'mobx-react';
import { Component } from 'react';
import { QorFlatList, QorText, QorView } from '@/kit/QorKit';
import { CardView } from '@/kit/SharedComponents';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { Pages } from '@/model/Pages';

/** A server with five pages, and a new row at the top each time that the list is loaded anew. */
const server = observable({ newest: 100, loads: 0 });
const rows = new Pages<number>(
  async (offset) => {
    // Offset 0 means a fresh load, so the first one raises `newest` to 101.
    if (!offset) server.newest++;
    server.loads++;
    // Worked out before the wait, so a fresh load meanwhile can't shift this page. With `newest`
    // at 101, offset 0 gives rows 101 to 82, and offset 80 gives 21 to 2 without a `next`, which
    // ends the list.
    const first = server.newest - offset;
    await new Promise((resolve) => setTimeout(resolve, 150));
    return {
      items: Array.from({ length: 20 }, (_, index) => first - index),
      ...(offset < 80 && { next: offset + 20 }),
    };
  },
  (row) => row,
);

/** A list that loads page after page. */
export const PagedList = observer(
  class PagedList extends Component {
    override componentDidMount() {
      void rows.start();
    }

    override render() {
      return (
        <QorView style={{ flex: 1 }}>
          <QorText testId="loads">{server.loads}</QorText>
          <QorFlatList
            testID="list"
            pages={rows}
            data={rows.items}
            keyExtractor={String}
            renderItem={({ item }) => (
              <CardView style={{ marginHorizontal: 15 }}>
                <QorText testId="row">{`تراکنش ${item}`}</QorText>
              </CardView>
            )}
            ListEmptyComponent={<EmptyListView />}
          />
        </QorView>
      );
    }
  },
);
