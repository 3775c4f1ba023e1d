import './TimerCircular.css';

const border = 1.3;
const gap = 1.8;

/** A disc that empties from the top, clockwise, in the given time. The browser moves it without any script. */
export function TimerCircular({ durationMs, size = 25 }: { durationMs: number; size?: number }) {
  const ring = (size - border) / 2;
  const wedge = ring - border / 2 - gap;
  const centre = { cx: size / 2, cy: size / 2 };
  return (
    <svg aria-hidden className="timer-circular" width={size} height={size}>
      <circle {...centre} r={ring} stroke="#969696" strokeWidth={border} />
      <circle
        {...centre}
        className="timer-circular-wedge"
        // A line as wide as the disc's radius fills it.
        r={wedge / 2}
        strokeWidth={wedge}
        stroke="#707070"
        pathLength={1}
        style={{ animationDuration: `${durationMs}ms` }}
      />
    </svg>
  );
}
