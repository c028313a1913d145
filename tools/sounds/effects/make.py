#!/usr/bin/python3
"""Builds the effects into content/sounds and checks what came out: make.py, or make.py KEY... for some of them.

Needs numpy, scipy, vorbis-tools, fluidsynth and the FluidR3 sound font (MIT licence).
"""
import subprocess
import sys
from multiprocessing import Pool
from pathlib import Path

import numpy as np

import synth
from recipes import EFFECTS, LOOPS

OUT = Path(__file__).resolve().parents[3] / 'content/sounds'
CEILING = 10 ** (-1 / 20)


def build(key):
    length, level, recipe = LOOPS.get(key) or (0, *EFFECTS[key])
    synth.begin(key, length)
    sound = synth.master(recipe(length) if length else recipe(), level)
    file = OUT / f'{key}.ogg'
    while True:  # Vorbis may raise a peak
        raw = (sound * 32767).round().astype('<i2').tobytes()
        subprocess.run(['oggenc', '-Q', '-r', '-B16', '-C1', f'-R{synth.SR}', '-q4', '-s1', '-o', file, '-'],
                       input=raw, check=True)
        heard = subprocess.run(['oggdec', '-Q', '-R', '-o', '-', file], check=True, stdout=subprocess.PIPE).stdout
        clip = np.frombuffer(heard, '<i2') / 32768
        if np.abs(clip).max() < CEILING:
            return key, list(faults(clip, length))
        sound = sound * .97 * CEILING / np.abs(clip).max()


def faults(clip, length):
    """What is wrong with a finished clip."""
    loud = np.abs(clip)
    if abs(clip.mean()) > .002:
        yield 'is off centre'
    if length:
        bends = np.abs(np.diff(np.roll(clip, 100), 2))
        if len(clip) != synth.samples(length) or bends[97:101].max() > 1.5 * np.quantile(bends, .999):
            yield 'clicks where it joins'
    else:
        if np.argmax(loud > .01 * loud.max()) > .003 * synth.SR:
            yield 'starts late'
        if loud[-20:].max() > .005:
            yield 'is cut off'


if __name__ == '__main__':
    OUT.mkdir(exist_ok=True)
    bad = False
    with Pool(4) as pool:
        for key, wrong in pool.imap_unordered(build, sys.argv[1:] or [*EFFECTS, *LOOPS]):
            for fault in wrong:
                bad = True
                print(key, fault)
    sys.exit(bad)
