// Types for two packages that have none, as far as scripts/icons.ts uses them.
declare module 'pathkit-wasm' {
  export interface Path {
    copy(): Path;
    /**
     * Null means that the operation failed. Otherwise the path it was called on holds the result:
     * `outline` goes on with `shape`, not with what `op` returns.
     */
    op(other: Path, operation: object): Path | null;
    stroke(options: { width: number; cap: object; join: object }): Path;
    toSVGString(): string;
  }
  export interface PathKit {
    FromSVGString(data: string): Path;
    NewPath(): Path;
    /**
     * The values are opaque: they are only handed back to `op` and `stroke`.
     */
    PathOp: { DIFFERENCE: object; UNION: object };
    StrokeCap: { ROUND: object };
    StrokeJoin: { ROUND: object };
  }
  export default function load(options: { wasmBinary: Uint8Array }): Promise<PathKit>;
}

declare module 'svg2ttf' {
  export default function svg2ttf(
    font: string,
    options: { ts: number; description: string; url: string },
  ): { buffer: Uint8Array };
}
