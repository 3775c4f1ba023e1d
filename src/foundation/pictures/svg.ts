/** An SVG text as an address that images take. */
export const svgUri = (svg: string) => `data:image/svg+xml,${encodeURIComponent(svg)}`;
