export { AddToFavorite } from './favorites/AddToFavorite';
