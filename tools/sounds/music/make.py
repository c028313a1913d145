"""Rebuild the music: two endless loops and a muffled twin of each, as Ogg files in content/music or the folder given.

Needs numpy, scipy, fluidsynth, vorbis-tools and the FluidR3 soundfont (Debian: fluid-soundfont-gm).
"""
import sys
from pathlib import Path

from band import at, curve, load, mix, radio, save
from scores import DUEL, MENU


def check(folder):
    """What the game relies on, measured in the finished files."""
    for name in 'musicMenu_0', 'musicInGame_0':
        loop, twin = load(folder / f'{name}.ogg'), load(folder / f'{name}_radio.ogg')
        assert loop.shape == twin.shape, f'{name}: cross-fades would drift'
        for sound in loop, twin:
            assert abs(sound).max() < 10 ** (-1 / 20), f'{name} peaks above -1 dB'
    effects = curve(loop, {1900: -90, 2000: 0, 5000: 0, 5100: -90})
    assert (effects ** 2).mean() < (loop ** 2).mean() / 1000, 'the battle music covers the effects'


if __name__ == '__main__':
    out = Path(sys.argv[1]) if len(sys.argv) > 1 else Path(__file__).resolve().parents[3] / 'content/music'
    out.mkdir(parents=True, exist_ok=True)
    for title, piece in dict(musicMenu_0=MENU, musicInGame_0=DUEL).items():
        recording = mix(piece)
        save(recording, out / f'{title}.ogg')
        save(at(piece['loudness'] - 9, radio(recording)), out / f'{title}_radio.ogg')
    check(out)
