import './TimerCircular.css';

interface Props {
  /** For a whole turn. */
  durationMs: number;
  /** The part of the turn that is over already, in degrees. */
  spentAngle?: number;
  size?: number;
  /** Of the ring around the disc. */
  borderWidth?: number;
  /** Between the ring and the disc. */
  gap?: number;
  borderColor?: string;
  fillColor?: string;
  clockwise?: boolean;
  onComplete?: () => void;
}

/** A disc that empties from the top in the given time. The browser moves it without any script. */
export function TimerCircular({
  durationMs,
  spentAngle = 0,
  size = 22,
  borderWidth = 1.3,
  gap = 1.8,
  borderColor = '#969696',
  fillColor = '#707070',
  clockwise = true,
  onComplete,
}: Props) {
  const ring = (size - borderWidth) / 2;
  const wedge = ring - borderWidth / 2 - gap;
  const centre = { cx: size / 2, cy: size / 2 };
  const spent = Math.min(Math.max(spentAngle, 0), 360) / 360;
  return (
    <svg
      aria-hidden
      className="timer-circular"
      width={size}
      height={size}
      style={{ transform: `rotate(-90deg) scaleY(${clockwise ? 1 : -1})` }}
    >
      <circle {...centre} r={ring} stroke={borderColor} strokeWidth={borderWidth} />
      <circle
        // A new time begins a new turn.
        key={`${durationMs} ${spent}`}
        {...centre}
        className="timer-circular-wedge"
        // A line as wide as the disc's radius fills it.
        r={wedge / 2}
        strokeWidth={wedge}
        stroke={fillColor}
        pathLength={1}
        strokeDashoffset={-spent}
        style={{ animationDuration: `${durationMs * (1 - spent)}ms` }}
        onAnimationEnd={onComplete}
      />
    </svg>
  );
}
