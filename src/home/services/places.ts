/** The cells of the services tab: three in a row, the first where reading begins. */
export const COL = 3;

/** Room below the first row for the heading of the other services. */
const headingRoom = 65;

/** Where the cell of a place is, from the corner in which reading begins. */
export function getPosition(place: number, size: number) {
  const row = Math.floor(place / COL);
  return { x: (place % COL) * size, y: row * size + (row && headingRoom) };
}

/** The place whose cell is nearest to a point. An empty cell in the last row counts as the last place. */
export function getOrder(x: number, y: number, size: number, count: number) {
  const cells = Array.from({ length: Math.ceil(count / COL) * COL }, (_, place) => getPosition(place, size));
  const distances = cells.map((cell) => Math.hypot(cell.x - x, cell.y - y));
  return Math.min(distances.indexOf(Math.min(...distances)), count - 1);
}

/** Exchanges an item with the one at this place. Other items stay where they are. */
export function swap<Item>(order: readonly Item[], item: Item, place: number) {
  const other = order[place]!;
  return order.map((each) => (each === item ? other : each === other ? item : each));
}
