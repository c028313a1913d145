#!/usr/bin/python3
"""Plays a battle with each of COUNT small mistakes in the content: mutate.py [COUNT [FIRST]]

The same number always makes the same mistake. Needs the release build.
"""
import json
import random
import re
import resource
import shutil
import signal
import struct
import subprocess
import sys
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path

BUILD = Path(__file__).resolve().parents[2] / 'build/release'
WORK = BUILD / 'mutations'
CONTENT = WORK / 'content'
BATTLE = Path(__file__).with_name('battle')
AT_ONCE = 3
LONGEST = 20  # seconds of work for a battle that takes half a one
WRITTEN_BY_HAND = ('templates', 'settings', 'scenes', 'tables', 'skeletons')
COMMENT = re.compile(r'("(?:\\.|[^"\\])*")|//[^\n]*|/\*.*?\*/', re.S)


def copy_content():
    """With pictures of one pixel: nobody sees them, and to unpack them takes longer than the battle."""
    unpacked_as_is = bytes.fromhex('28B52FFD 2004 210000')  # how zstd begins when it leaves four bytes alone
    picture = struct.pack('<4sII', b'PIX1', 1, 1) + unpacked_as_is + bytes(4)
    shutil.rmtree(WORK, ignore_errors=True)
    shutil.copytree(BUILD / 'content', CONTENT)
    shutil.copy(BUILD / 'tools/probe', WORK)
    for file in CONTENT.rglob('*.picture'):
        file.write_bytes(picture)


def places(value):
    """All pairs of a list or record and a key in it."""
    for key, item in list(value.items() if isinstance(value, dict) else enumerate(value)):
        yield value, key
        if isinstance(item, (dict, list)):
            yield from places(item)


def spoilt(value, chance):
    """Another type, or a value that nobody expects."""
    wrong = [None, True, 3, 'Nothing', [], {}, [1, 2], {'Nothing': 1}]
    if isinstance(value, (int, float)) and not isinstance(value, bool):
        wrong = [-value, -1, 0, 0.5, 1e-30, 2_000_000_000, -2_000_000_000, 1e30, -1e30, 1e300, 'Nothing', None]
    elif isinstance(value, str):
        wrong = ['', 'Nothing', 'templates/Nothing.json', '.', '..', '/', 3, None, []]
    return chance.choice([other for other in wrong if other != value])


def mutate(content, chance):
    """A copy of the content with one mistake; its files are links, save for the wrong one."""
    folders = sorted({file.parent for top in WRITTEN_BY_HAND for file in (CONTENT / top).rglob('*.json')})
    file = chance.choice(sorted(chance.choice(folders).glob('*.json')))
    document = json.loads(COMMENT.sub(lambda match: match[1] or '', file.read_text()))
    owner, key = chance.choice(list(places(document)))
    before = json.dumps(owner[key])[:60]
    if chance.random() < 0.25:
        after = 'gone'
        del owner[key]
    else:
        owner[key] = spoilt(owner[key], chance)
        after = json.dumps(owner[key])

    name = file.relative_to(CONTENT)
    for folder in reversed(name.parents):
        (content / folder).mkdir(parents=True)
        for other in (CONTENT / folder).iterdir():
            if other != CONTENT / name and other.relative_to(CONTENT) not in name.parents:
                (content / folder / other.name).symlink_to(other)
    (content / name).write_text(json.dumps(document, indent=1))
    return f'{name}, {key}: {before} -> {after}'


def play(number):
    folder = WORK / str(number)
    shutil.rmtree(folder, ignore_errors=True)
    mistake = mutate(folder / 'content', random.Random(number))
    (folder / 'probe').hardlink_to(WORK / 'probe')  # finds the content beside itself
    with open(folder / 'messages', 'w') as messages:
        code = subprocess.run([folder / 'probe', BATTLE, folder], stdout=messages, stderr=messages,
                              preexec_fn=lambda: resource.setrlimit(resource.RLIMIT_CPU, (LONGEST, LONGEST))).returncode
    text = (folder / 'messages').read_text(errors='replace')
    result = ('hangs' if code == -signal.SIGKILL else f'crashes ({-code})' if code < 0 else
              'unfinished' if 'Battles is 3' in text else 'reported' if code else 'fine')
    if result in ('reported', 'fine'):
        shutil.rmtree(folder)
    return number, mistake, result, text.count('\n')


def main():
    count, first = [int(word) for word in sys.argv[1:]] + [100, 0][len(sys.argv) - 1:]
    copy_content()
    results = {}
    with ThreadPoolExecutor(AT_ONCE) as pool:
        for number, mistake, result, lines in pool.map(play, range(first, first + count)):
            kind = result.split()[0]
            results[kind] = results.get(kind, 0) + 1
            print(f'{number} {result}, {lines} lines: {mistake}', flush=True)
    print(results)
    sys.exit('crashes' in results or 'hangs' in results)


if __name__ == '__main__':
    main()
