"""Trains the two nets of ../nets.ts on what pictures.py made, and writes their weights.

python3 train.py finder PICTURES 12000
python3 train.py reader PICTURES 15000
python3 train.py export ../weights.bin"""

import glob, math, random, sys
import numpy as np, torch, torch.nn as nn, torch.nn.functional as F

torch.set_num_threads(4)
torch.set_flush_denormal(True)


def conv(i, o, high, wide, step=1, pad=None, apart=False, relu=True):
    pad = (high // 2, wide // 2) if pad is None else pad
    return [nn.Conv2d(i, o, (high, wide), step, pad, groups=i if apart else 1, bias=False), nn.BatchNorm2d(o)] + [
        nn.ReLU()
    ] * relu


def finder():
    deep = [layer for wide in (7, 7, 9) for layer in conv(32, 32, 3, wide, apart=True, relu=False) + conv(32, 32, 1, 1)]
    return nn.Sequential(
        *conv(1, 12, 3, 3, 2), *conv(12, 16, 3, 3, 2), *conv(16, 32, 3, 3, (1, 2)), *deep, nn.Conv2d(32, 2, 1)
    )


def reader():
    return nn.Sequential(
        *conv(1, 16, 3, 3, 2),
        *conv(16, 32, 3, 3, 2),
        *conv(32, 64, 3, 3, (2, 1)),
        *conv(64, 128, 4, 3, pad=(0, 1)),
        *conv(128, 96, 1, 5),
        nn.Conv2d(96, 24, 1),
    )


def batches(names, steps, size, net, rate):
    """Of one file at a time; the last file is kept for the test. Cosine schedule."""
    files = [[z[n] for n in names] for z in map(np.load, sorted(glob.glob(sys.argv[2] + "/*.npz")))]
    test = files.pop()
    best = torch.optim.AdamW(net.parameters(), rate, weight_decay=1e-3)
    for step in range(steps):
        for group in best.param_groups:
            group["lr"] = rate * min(1, (step + 1) / 200) * (0.5 + 0.5 * math.cos(math.pi * step / steps)) + 1e-5
        yield step, best, random.choice(files), test


def level(x, mask=None):
    mask = torch.ones_like(x) if mask is None else mask
    n = mask.sum((1, 2), keepdim=True)
    x = x - (x * mask).sum((1, 2), keepdim=True) / n
    return (x / (((x * x * mask).sum((1, 2), keepdim=True) / n).sqrt() + 4) * mask)[:, None]


def learn(loss, best, net):
    best.zero_grad()
    loss.backward()
    nn.utils.clip_grad_norm_(net.parameters(), 5)
    best.step()


def train_finder(steps):
    net = finder()
    for step, best, (small, marks, highs), test in batches(("small", "marks", "highs"), steps, 16, net, 3e-3):
        i = np.random.choice(len(small), 16, False)
        x = torch.from_numpy(small[i]).float()
        m = torch.from_numpy(marks[i])
        sure, yes = (m < 2).float(), (m == 1).float()
        out = net(level(255 - x if random.random() < 0.5 else x))
        found = (
            F.binary_cross_entropy_with_logits(out[:, 0], yes, reduction="none") * sure * (1 + 2 * yes)
        ).sum() / sure.sum()
        learn(
            found
            + 0.3
            * (F.smooth_l1_loss(out[:, 1], torch.from_numpy(highs[i]).float(), reduction="none") * yes).sum()
            / (yes.sum() + 1),
            best,
            net,
        )
        if step % 500 == 499:
            print(step + 1, "loss", round(found.item(), 4), flush=True)
            torch.save(net.state_dict(), "finder.pt")


def whole(net, strips, labels, sizes):
    """How many lines are read without a fault."""
    net.eval()
    right = 0
    with torch.no_grad():
        for s, l, (w, n) in zip(strips[:500], labels, sizes):
            line = net(level(torch.from_numpy(s[None, :, :w]).float()))[0, :, 0].argmax(0).tolist()
            right += [c for i, c in enumerate(line) if c and (not i or line[i - 1] != c)] == l[:n].tolist()
    net.train()
    return right / min(500, len(strips))


def train_reader(steps):
    net = reader()
    for step, best, (strips, labels, sizes), test in batches(("strips", "labels", "sizes"), steps, 32, net, 3e-3):
        order = np.argsort(sizes[:, 0] + np.random.rand(len(sizes)) * 60)
        at = random.randrange(len(order) - 32)
        i = order[at : at + 32]  # of like width
        w, n = torch.from_numpy(sizes[i].astype(np.int64)).T
        top = (int(w.max()) + 3) // 4 * 4
        x = torch.from_numpy(strips[i][:, :, :top]).float()
        x = x + torch.randn_like(x) * torch.rand(32, 1, 1) * 5
        x = level(
            255 - x if random.random() < 0.5 else x, (torch.arange(top) < w[:, None, None]).float().expand(-1, 32, -1)
        )
        out = F.log_softmax(net(x)[:, :, 0], 1).permute(2, 0, 1)
        learn(
            F.ctc_loss(
                out,
                torch.from_numpy(labels[i].astype(np.int64)),
                torch.div(w + 3, 4, rounding_mode="floor"),
                n,
                zero_infinity=True,
            ),
            best,
            net,
        )
        if step % 500 == 499:
            print(step + 1, "whole lines right", whole(net, *test), flush=True)
            torch.save(net.state_dict(), "reader.pt")


def export(to):
    """For each layer: a factor and a bias for each of its outputs, then the weights as whole numbers of 8 bits."""
    out = bytearray()
    for name, net in (("finder.pt", finder()), ("reader.pt", reader())):
        net.load_state_dict(torch.load(name))
        layers = list(net)
        for i, layer in enumerate(layers):
            if not isinstance(layer, nn.Conv2d):
                continue
            w = layer.weight.detach().numpy()
            bias = np.zeros(len(w), np.float32) if layer.bias is None else layer.bias.detach().numpy()
            if layer.bias is None:
                norm = layers[i + 1]
                k = (norm.weight / torch.sqrt(norm.running_var + norm.eps)).detach().numpy()
                w = w * k[:, None, None, None]
                bias = norm.bias.detach().numpy() - norm.running_mean.numpy() * k
            factor = np.abs(w).reshape(len(w), -1).max(1) / 127 + 1e-12
            out += (
                factor.astype("<f4").tobytes()
                + bias.astype("<f4").tobytes()
                + np.round(w / factor[:, None, None, None]).astype(np.int8).tobytes()
            )
            out += b"\0" * (-len(out) % 4)
    open(to, "wb").write(out)


if __name__ == "__main__":
    export(sys.argv[2]) if sys.argv[1] == "export" else {"finder": train_finder, "reader": train_reader}[sys.argv[1]](
        int(sys.argv[3])
    )
