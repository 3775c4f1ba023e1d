/** Turns the text of an SVG into an address for an image. */
export const svgUri = (svg: string) => `data:image/svg+xml,${encodeURIComponent(svg)}`;
