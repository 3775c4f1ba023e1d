"""Makes pictures of cards, sheets and lists with long numbers in them, to train the two nets of ../nets.ts on.

python3 pictures.py OUT FILES LATIN PRINTED PERSIAN
The last three are quoted patterns of font files: any face; even pitch, as on raised cards; Persian."""

import glob, math, os, random, sys
import numpy as np
from PIL import Image, ImageDraw, ImageFilter, ImageFont

W, H, HIGH, WIDE = 640, 400, 32, 544
PERSIAN = "۰۱۲۳۴۵۶۷۸۹"
WORDS = "بانک شماره کارت انقضا شبا حساب واریز به نام محمد رضا زهرا کریمی علی حسینی مبلغ تومان مهر دی".split()
YY, XX = (g.astype(np.float32) for g in np.mgrid[0:H, 0:W])
OTHERS = {"I": 21, "R": 22, "*": 23}
NOISE = np.random.RandomState(3).randn(H * W * 3).astype(np.float32)
faces, known, uniform = {}, {}, random.uniform


def font(path, size):
    key = path, max(8, int(size / 2) * 2)
    if key not in known:
        known[key] = ImageFont.truetype(*key)
    return known[key]


def has(path, sign):
    """Whether a face can draw a sign. What it lacks, it draws as nothing or as one and the same box."""
    mask, missing = (font(path, 30).getmask(each) for each in (sign, "\uffff"))
    return bool(mask.getbbox()) and bytes(mask) != bytes(missing)


def background():
    a = uniform(10, 245)
    b = a + uniform(-60, 60) if random.random() < 0.55 else uniform(10, 245)
    t = uniform(0, 6.3)
    ramp = a + (b - a) * ((XX - W / 2) / W * math.cos(t) + (YY - H / 2) / H * math.sin(t) + 0.5)
    im = Image.fromarray(np.clip(ramp, 0, 255).astype(np.uint8))
    over = im.copy()
    d = ImageDraw.Draw(over)
    tone = random.choice([0, 255, int(uniform(0, 255))])
    kind = random.random()
    if kind < 0.3:
        for _ in range(random.randint(2, 40)):
            x, y, s, n, o = uniform(0, W), uniform(0, H), uniform(6, 90), random.randint(3, 6), uniform(0, 6)
            d.polygon(
                [(x + s * math.cos(o + i * 6.283 / n), y + s * math.sin(o + i * 6.283 / n)) for i in range(n)],
                fill=tone,
            )
    elif kind < 0.5:
        for _ in range(random.randint(1, 12)):
            x, y, s = uniform(0, W), uniform(0, H), uniform(10, 160)
            d.ellipse(
                (x - s, y - s, x + s, y + s),
                fill=tone if random.random() < 0.6 else None,
                outline=tone,
                width=random.randint(1, 4),
            )
    elif kind < 0.8:
        step, high, per, turn, top = (
            uniform(4, 16),
            uniform(0, 60),
            uniform(20, 120),
            uniform(0, 0.5),
            uniform(-50, H / 2),
        )
        for i in range(random.randint(4, 50)):
            d.line(
                [(x, top + i * step + high * math.sin(x / per + i * turn)) for x in range(0, W + 12, 12)],
                fill=tone,
                width=random.randint(1, 2),
            )
    return np.asarray(Image.blend(im, over, uniform(0.04, 0.35)), np.float32)


def raised(a, base, mask):
    """Digits pressed into the card: one side lit, the other in shadow, foil on top, more or less worn."""
    t = uniform(0, 6.283) if random.random() < 0.2 else uniform(0.3, 1.3)
    top = np.asarray(mask, np.float32) / 255
    if random.random() < 0.35:
        gy, gx = np.gradient(np.asarray(mask.filter(ImageFilter.GaussianBlur(uniform(0.5, 1.3))), np.float32) / 255)
        a = a - uniform(80, 330) * (gx * math.cos(t) + gy * math.sin(t)) * (1 if random.random() < 0.85 else -1)
        top = top * (uniform(0.25, 0.95) if random.random() < 0.7 else 0)
    else:
        for k, tone, much in (
            (uniform(0.6, 2.4), uniform(0, 50), uniform(0.25, 0.8)),
            (-uniform(0.4, 1.9), 255, uniform(0.2, 0.8)),
        ):
            m = (
                mask
                if random.random() < 0.5
                else mask.filter(ImageFilter.MaxFilter(3) if random.random() < 0.4 else ImageFilter.GaussianBlur(0.6))
            )
            m = (
                np.asarray(
                    m.transform((W, H), Image.AFFINE, (1, 0, -k * math.cos(t), 0, 1, -k * math.sin(t)), Image.BILINEAR),
                    np.float32,
                )
                / 255
                * much
            )
            a = a * (1 - m) + tone * m
        top = top * uniform(0.8, 1)
    if random.random() < 0.35:
        top = top * (np.kron(np.random.rand(H // 4, W // 4), np.ones((4, 4))) > uniform(0, 0.3))
    return a * (1 - top) + top * (
        base
        if random.random() < 0.3
        else uniform(90, 250) + uniform(-60, 60) * np.sin(YY[:, :1] / uniform(4, 12) + uniform(0, 6))
    )


def hidden(text):
    """Receipts and apps show only some digits of a number, and one and the same sign in place of the others."""
    n = len(text)
    first, last = random.choice([(0, 4), (4, 4), (6, 4), (6, 4), (6, 2), (8, 4), (random.randint(2, n - 5), 0)])
    if not last:
        last = n - first - random.randint(1, 4)
    return text[:first] + "*" * (n - first - last) + text[n - last :]


def scene():
    base = background()
    printed, pressed = Image.new("L", (W, H)), Image.new("L", (W, H))
    ink, press = ImageDraw.Draw(printed), ImageDraw.Draw(pressed)
    lines, taken = [], []

    def free(y, h):
        return all(abs(y - t) >= (h + u) * 0.5 + 5 for t, u in taken) and not taken.append((y, h))

    card = random.random() < 0.7
    for n, at in enumerate(
        [uniform(0.35, 0.75)] + [uniform(0.1, 0.9)] * (random.random() < 0.35)
        if card
        else [(i + 0.5) / 6 + uniform(-0.03, 0.03) for i in range(6) if random.random() < 0.55]
    ):
        iban = random.random() < (0.1 if card and not n else 0.3)
        text = "IR" * iban + "".join(
            random.choice("0000123456789" if iban else "0123456789") for _ in range(24 if iban else 16)
        )
        persian = random.random() < 0.42
        up = card and not n and random.random() < 0.7
        path = random.choice(faces["persian" if persian else "printed" if up else "latin"])
        if persian and iban and (random.random() < 0.5 or not has(path, "R")):
            text = text[2:]
        if random.random() < 0.25:
            text = hidden(text)
        cover = random.choice([sign for sign in "****xX×•●●■#-" if has(path, sign)] or "-")
        signs = [cover if c == "*" else PERSIAN[int(c)] if persian and c.isdigit() else c for c in text]
        size = uniform(30, 48)
        f = font(path, size)
        wide = max(map(f.getlength, signs))
        even = up or random.random() < 0.6
        gap, extra = (
            (uniform(0.3, 1.3) if random.random() < 0.88 else 0) * wide,
            uniform(0, 0.2) * wide * (random.random() < 0.6),
        )
        steps = [(wide if even else f.getlength(c)) + extra for c in signs]
        total = sum(steps) + gap * ((len(signs) - 1) // 4)
        k = min((uniform(0.4, 0.8) if card and n else uniform(0.55, 0.93)) * W / total, 50 / size)
        if size * k < 11:
            continue
        f = font(path, size * k)
        box = f.getbbox("۱۲۳۴۶۷۸۹" if persian else "0123456789")
        h = box[3] - box[1]
        y = at * H
        if y < h or y > H - h or not free(y, h):
            continue
        x = start = (W - total * k) / 2 + uniform(-0.7, 0.7) * max(0, (W - total * k) / 2 - 6)
        dash = random.random() < 0.1
        for i, (c, step) in enumerate(zip(signs, steps)):
            if i > 0 and i % 4 == 0:
                if dash and gap > wide * 0.6:
                    ink.text((x + (gap * k - f.getlength("-")) / 2, y - (box[1] + box[3]) / 2), "-", fill=255, font=f)
                x += gap * k
            (press if up else ink).text(
                (x + (step * k - f.getlength(c)) / 2, y - (box[1] + box[3]) / 2), c, fill=255, font=f
            )
            x += step * k
        lines.append((text, persian, (start, y), (x, y), h))
    for _ in range(random.randint(0, 7)):  # other texts, which are not to be found
        h = uniform(10, 34)
        y = uniform(h, H - h)
        words = random.random() < 0.55
        text = (
            " ".join(random.sample(WORDS, random.randint(1, 4)))
            if words
            else random.choice(
                [
                    "%02d/%02d" % (random.randint(0, 12), random.randint(0, 12)),
                    "CVV2: %d" % random.randint(100, 999),
                    "".join(random.choice(PERSIAN) for _ in range(random.randint(2, 9))),
                ]
            )
        )
        if free(y, h):
            ink.text(
                (uniform(0, W * 0.7), y - h * 0.6),
                text,
                fill=255,
                font=font(random.choice(faces["latin" if text.isascii() else "persian"]), h),
            )
    m = np.asarray(printed, np.float32) / 255 * uniform(0.5, 1)
    near = float(base[H // 2].mean())
    tone = random.choice([0, 255, uniform(0, 255)])
    if abs(tone - near) < 55:
        tone = 0 if near > 128 else 255
    a = base * (1 - m) + tone * m
    return seen(raised(a, base, pressed) if pressed.getbbox() else a, lines)


def seen(a, lines):
    """What a camera makes of it: turned, tilted, lit from a side, blurred, shaken, grainy."""
    tilt = random.gauss(0, 2.6) if random.random() < 0.65 else uniform(-13, 13)
    t, z = math.radians(tilt), uniform(0.92, 1.08)
    rows, right = [], []
    for x, y in ((0, 0), (W, 0), (W, H), (0, H)):
        p, q = (x - W / 2) * z, (y - H / 2) * z
        u, v = (
            p * math.cos(t) - q * math.sin(t) + W / 2 + uniform(-9, 9),
            p * math.sin(t) + q * math.cos(t) + H / 2 + uniform(-9, 9),
        )
        rows += [[x, y, 1, 0, 0, 0, -u * x, -u * y], [0, 0, 0, x, y, 1, -v * x, -v * y]]
        right += [u, v]
    c = np.linalg.solve(np.array(rows), np.array(right))
    back = np.linalg.inv(np.append(c, 1).reshape(3, 3))
    to = lambda p: (lambda q: (q[0] / q[2], q[1] / q[2]))(back @ (*p, 1))
    im = Image.fromarray(np.clip(a, 0, 255).astype(np.uint8)).transform(
        (W, H), Image.PERSPECTIVE, tuple(c), Image.BILINEAR, fillcolor=int(uniform(0, 255))
    )
    blur = uniform(0, 1.5)
    a = np.asarray(im.filter(ImageFilter.GaussianBlur(blur * uniform(0.6, 1))) if blur > 0.3 else im, np.float32)
    if random.random() < 0.25:
        a = (a + np.roll(a, random.randint(1, 3), random.randint(0, 1))) / 2
    if random.random() < 0.6:
        t = uniform(0, 6.283)
        a = a * (
            1
            - uniform(0, 0.55)
            / (
                1
                + np.exp(
                    -np.clip(
                        ((XX - uniform(0, W)) * math.cos(t) + (YY - uniform(0, H)) * math.sin(t)) / uniform(10, 400),
                        -20,
                        20,
                    )
                )
            )
        )
    if random.random() < 0.3:
        g = np.exp(-((XX - uniform(0, W)) ** 2 + (YY - uniform(0, H)) ** 2) / (2 * uniform(40, 160) ** 2)) * uniform(
            0.1, 0.6
        )
        a = a * (1 - g) + 255 * g
    o = random.randrange(2 * H * W)
    a = (a - 128) * uniform(0.5, 1.1) + 128 + uniform(-40, 40) + NOISE[o : o + H * W].reshape(H, W) * uniform(0, 9)
    return np.clip(a, 0, 255).astype(np.uint8), [
        (text, persian, to(p), to(q), h / z) for text, persian, p, q, h in lines
    ]


def strip(a, p, q, h):
    """A line as the reader gets it: level, its digits about 20 of 32 high."""
    far = math.dist(p, q)
    k = max(h / 20 * uniform(0.84, 1.2), far / (WIDE - 16))
    n = far / k
    left = uniform(4, max(4.1, min(40, WIDE - n - 4)))
    t = math.atan2(q[1] - p[1], q[0] - p[0]) + random.gauss(0, 0.012)
    top = int(max(0, min(p[1], q[1]) - 2 * h))
    im = Image.fromarray(a[top : int(max(p[1], q[1]) + 2 * h)])
    im = im.filter(ImageFilter.BoxBlur(0.3 * k)) if k > 1.35 else im
    c, s, x, y, mid, off = (
        math.cos(t) * k,
        math.sin(t) * k,
        (p[0] + q[0]) / 2,
        (p[1] + q[1]) / 2 - top,
        left + n / 2,
        16 + random.gauss(0, 1.3),
    )
    return np.asarray(
        im.transform(
            (WIDE, HIGH), Image.AFFINE, (c, -s, x - c * mid + s * off, s, c, y - s * mid - c * off), Image.BILINEAR
        )
    ), min(WIDE, int(left + n + uniform(4, 40)))


def cells(lines):
    """For each cell of 8 x 16 points: 1 in a number, 0 not, 2 at its edge; and log2(height / 20)."""
    y, x = np.mgrid[0:50, 0:40]
    x, y = x * 16 + 8, y * 8 + 4
    m, high = np.zeros((50, 40), np.uint8), np.zeros((50, 40), np.float16)
    for _, _, p, q, h in lines:
        dx, dy = q[0] - p[0], q[1] - p[1]
        n = math.hypot(dx, dy)
        u = ((x - p[0]) * dx + (y - p[1]) * dy) / n
        v = np.abs((x - p[0]) * dy - (y - p[1]) * dx) / n
        inside = (u > 0) & (u < n) & (v < max(h * 0.36, 4.1))
        m[(u > -12) & (u < n + 12) & (v < h * 0.7 + 5) & ~inside & (m == 0)] = 2
        m[inside] = 1 if h > 12 else 2
        high[inside] = math.log2(h / 20)
    return m, high


def write(job):
    seed, out = job
    random.seed(seed)
    np.random.seed(seed)
    small, marks, highs, strips, labels, sizes = [], [], [], [], [], []
    for _ in range(250):
        try:
            a, lines = scene()
        except OSError:
            continue  # a face that lacks a sign
        m, high = cells(lines)
        small.append(np.asarray(Image.fromarray(a).resize((320, 200), Image.BOX)))
        marks.append(m)
        highs.append(high)
        for text, persian, p, q, h in lines * 2:
            s, w = strip(a, p, q, h)
            l = [OTHERS[c] if c in OTHERS else int(c) + 1 + 10 * persian for c in text]
            strips.append(s)
            sizes.append((w, len(l)))
            labels.append(l + [0] * (26 - len(l)))
    np.savez(
        f"{out}/{seed}.npz",
        small=small,
        marks=marks,
        highs=highs,
        strips=strips,
        labels=np.array(labels, np.uint8),
        sizes=np.array(sizes, np.int16),
    )


if __name__ == "__main__":
    from multiprocessing import Pool

    out, files = sys.argv[1], int(sys.argv[2])
    faces.update(zip(("latin", "printed", "persian"), (sorted(glob.glob(p, recursive=True)) for p in sys.argv[3:6])))
    os.makedirs(out, exist_ok=True)
    with Pool(4) as pool:
        pool.map(write, [(i, out) for i in range(files)], 1)
