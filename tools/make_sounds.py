#!/usr/bin/env python3
"""Makes every sound and all music of the game: content/Sounds/<name>.ogg.

    tools/make_sounds.py                  all of them, in about a minute
    tools/make_sounds.py exit hit_light   only these

To change a sound, look for its name in SOUNDS or SONGS at the end of this file, change the recipe and run
the script with that name. It needs oggenc (Debian: vorbis-tools). The made files are committed.

A sound is a list of samples between -1 and 1. Small functions make such lists, others shape them. All
pitches come from C major (A minor), effects from its five notes C D E G A: so everything fits the music.
"""

import functools
import io
import math
import multiprocessing
import random
import re
import shutil
import subprocess
import sys
import wave
from array import array
from pathlib import Path

FOLDER = Path(__file__).resolve().parent.parent / "content" / "Sounds"
RATE = 44100

EFFECT_LOUDNESS = 0.25
MUSIC_LOUDNESS = EFFECT_LOUDNESS / 3
PEAK = 0.85  # leaves room for effects that overlap


# ---------------------------------------------------------------------------------------------- sources

TABLE = 8192
# Strength of the harmonics of each wave, by their number.
WAVES = {
    "sine": lambda n: 1.0 if n == 1 else 0.0,
    "round": lambda n: 1.0 / n**2.5,
    "hollow": lambda n: 1.0 / n if n % 2 else 0.0,
    "reed": lambda n: 1.0 / n,
}


@functools.cache
def wave_table(shape, harmonics):
    """One period; harmonics above what the ear needs are left out, so that high notes don't whistle."""
    strengths = [(n, WAVES[shape](n)) for n in range(1, harmonics + 1) if WAVES[shape](n) > 0.004]
    period = [sum(s * math.sin(2 * math.pi * n * i / TABLE) for n, s in strengths) for i in range(TABLE)]
    top = max(period)
    return [value / top for value in period]


def hz(pitch):
    """"A4" -> 440. Numbers are taken as hertz."""
    if not isinstance(pitch, str):
        return pitch
    letter, sign, octave = re.fullmatch(r"([A-G])(#?)(\d)", pitch).groups()
    half_steps = {"C": -9, "D": -7, "E": -5, "F": -4, "G": -2, "A": 0, "B": 2}[letter] + len(sign)
    return 440.0 * 2 ** (half_steps / 12 + int(octave) - 4)


def tone(pitch, seconds, shape="sine", to=None, vibrato=0.0):
    """A steady note, or one that glides to another pitch. Vibrato is a share of the pitch, 5.5 times a second."""
    first, last = hz(pitch), hz(to or pitch)
    harmonics = max(1, min(40, int(11000 / max(first, last))))
    table = wave_table(shape, harmonics if shape != "sine" else 1)
    count = int(seconds * RATE)
    step = first * TABLE / RATE
    growth = (last / first) ** (1 / max(1, count))
    out, phase, mask = [], 0.0, TABLE - 1
    for start in range(0, count, 64):
        sway = 1 + vibrato * math.sin(2 * math.pi * 5.5 * start / RATE)
        for _ in range(min(64, count - start)):
            out.append(table[int(phase) & mask])
            phase += step * sway
            step *= growth
    return out


def noise(seconds):
    return [random.uniform(-1, 1) for _ in range(int(seconds * RATE))]


def silence(seconds):
    return [0.0] * int(seconds * RATE)


# ---------------------------------------------------------------------------------------------- shaping


def gain(samples, factor):
    return [value * factor for value in samples]


def fall(samples, half, attack=0.001):
    """Rises within attack, then loses half its strength every half seconds."""
    rise = max(1, int(attack * RATE))
    keep = 0.5 ** (1 / (half * RATE))
    out, level = [], 1.0
    for i, value in enumerate(samples):
        if i < rise:
            out.append(value * i / rise)
        else:
            out.append(value * level)
            level *= keep
    return out


def swell(samples, attack, release):
    """Fades in and out along half a cosine."""
    out = list(samples)
    for length, index in ((attack, lambda i: i), (release, lambda i: -1 - i)):
        count = min(len(out), int(length * RATE))
        for i in range(count):
            out[index(i)] *= 0.5 - 0.5 * math.cos(math.pi * i / count)
    return out


def filtered(samples, kind, cutoff, to=None, sharp=0.7):
    """Keeps what is "low", in the "band" around, or "high" above the cutoff, which may glide to another one."""
    out, one, two = [], 0.0, 0.0
    count = max(1, len(samples))
    for start in range(0, len(samples), 64):
        here = cutoff * ((to or cutoff) / cutoff) ** (start / count)
        g, k = math.tan(math.pi * min(here, 18000) / RATE), 1 / sharp
        a = 1 / (1 + g * (g + k))
        for value in samples[start : start + 64]:
            rest = value - two
            band = a * one + g * a * rest
            low = two + g * band
            one, two = 2 * band - one, 2 * low - two
            out.append(low if kind == "low" else k * band if kind == "band" else value - k * band - low)
    return out


def rough(samples, rate, depth):
    """Trembles rate times a second: a purr or a growl."""
    turn = 2 * math.pi * rate / RATE
    return [value * (1 - depth * (0.5 + 0.5 * math.sin(turn * i))) for i, value in enumerate(samples)]


def driven(samples, drive):
    """Denser and warmer: loud parts are rounded off."""
    return [math.tanh(value * drive) for value in samples]


def mix(*parts):
    out = [0.0] * max(map(len, parts))
    for part in parts:
        out[: len(part)] = map(float.__add__, out, map(float, part))
    return out


def after(seconds, samples):
    return silence(seconds) + samples


def echo(samples, delay, strength, times=3):
    return mix(samples, *(after(delay * n, gain(samples, strength**n)) for n in range(1, times + 1)))


# ---------------------------------------------------------------------------------------------- materials


def wood(pitch, half=0.014):
    """A tap on a small block."""
    f = hz(pitch)
    body = mix(fall(tone(f, 0.12, to=f * 0.97), half), gain(fall(tone(f * 2.71, 0.12), half * 0.5), 0.5))
    return mix(body, gain(fall(filtered(noise(0.02), "band", 3500), 0.002), 0.5))


def glass(pitch, half=0.09):
    """A small bell: coins, stars, rewards."""
    f = hz(pitch)
    ring = half * 6
    return mix(
        fall(tone(f, ring), half),
        gain(fall(tone(f * 2.756, ring), half * 0.45), 0.35),
        gain(fall(tone(f * 5.404, ring), half * 0.2), 0.15),
    )


def reed(pitch, seconds, half=0.25):
    """A small horn for phrases that announce something."""
    both = mix(tone(pitch, seconds, "reed", vibrato=0.003), tone(hz(pitch) * 1.004, seconds, "hollow"))
    return swell(fall(filtered(both, "low", 3200, 1400), half, 0.008), 0.004, 0.05)


def phrase(instrument, notes, gap):
    """Notes one after the other, gap seconds apart. "+" joins notes that sound together, "-" is a rest."""
    parts = []
    for i, chord in enumerate(notes.split()):
        parts += [after(i * gap, instrument(pitch)) for pitch in chord.split("+") if pitch != "-"]
    return mix(*parts)


def thump(seconds, pitch=170, to=48):
    return fall(tone(pitch, seconds, to=to), seconds * 0.3)


def blow(weight, tick=2400):
    """Low noise that gives way, with a tick on top. Weight 1 is an ordinary strike."""
    length = 0.14 + 0.12 * weight
    body = fall(filtered(noise(length), "low", 2400, 130), 0.022 * (0.5 + weight))
    crack = fall(filtered(noise(0.05), "band", tick, tick * 0.5, sharp=1), 0.006)
    low = mix(gain(body, 1.5), gain(thump(length, 150 + 60 / weight, 50), 0.7))
    return driven(mix(low, gain(crack, 1.3), gain(wood(tick, 0.006), 0.8)), 1.4)


def swoosh(seconds, low, high):
    """Air that is cut: the pitch rises to the middle and falls again."""
    half = seconds * 0.45
    up = filtered(noise(half), "band", low, high, sharp=1.6)
    down = filtered(noise(seconds - half), "band", high, low * 1.2, sharp=1.6)
    return swell(up + down, half * 0.9, (seconds - half) * 0.95)


def shards(count, seconds, low=2200, high=5200):
    """Splinters of glass or ice."""
    return mix(
        *(
            after(seconds * (i / count) ** 1.5, gain(glass(random.uniform(low, high), 0.018), random.uniform(0.4, 1)))
            for i in range(count)
        )
    )


# ---------------------------------------------------------------------------------------------- voices

# The three resonances of a mouth, in hertz.
VOWELS = {
    "a": (800, 1250, 2600),
    "e": (480, 1800, 2550),
    "i": (320, 2200, 3000),
    "o": (480, 850, 2500),
    "u": (340, 700, 2300),
}


def spoken(source, vowel, size):
    return mix(
        *(
            gain(filtered(source, "band", f / size, sharp=7), strength)
            for f, strength in zip(VOWELS[vowel], (1.0, 0.7, 0.4))
        )
    )


def syllable(hero, vowel, steps, to, seconds):
    """One cry of a hero: from a number of half steps above his own pitch to another."""
    f = hz(hero["pitch"])
    start, end = f * 2 ** (steps / 12), f * 2 ** (to / 12)
    voice = mix(tone(start, seconds, "reed", to=end), gain(tone(start * 1.006, seconds, "hollow", to=end * 1.006), 0.4))
    if hero["metal"]:
        voice = rough(voice, start * 1.5, hero["metal"])
    breath = fall(filtered(noise(seconds), "high", 1200), 0.025)
    return swell(spoken(mix(voice, gain(breath, 0.9)), vowel, hero["size"]), 0.012, seconds * 0.45)


def cry(hero, *syllables):
    """Syllables one after the other: (vowel, from, to, seconds)."""
    out = []
    for vowel, steps, to, seconds in syllables:
        out += syllable(hero, vowel, steps, to, seconds)
    return out


def growl(family, vowel, steps, to, seconds):
    """One sound of an enemy: lower, rougher and with more breath than any hero."""
    f = hz(family["pitch"])
    voice = tone(f * 2 ** (steps / 12), seconds, "reed", to=f * 2 ** (to / 12))
    voice = rough(mix(voice, gain(noise(seconds), 0.35)), family["purr"], 0.85)
    voice = mix(spoken(voice, vowel, family["size"]), gain(filtered(voice, "low", 300), 0.5))
    return driven(swell(voice, 0.02, seconds * 0.5), 1.5)


def chirp(shape, notes, gap=0.085):
    """The speech of a pet: short whistles that slide a little upwards."""
    return phrase(lambda p: swell(fall(tone(p, 0.13, shape, to=hz(p) * 1.06), 0.06), 0.006, 0.04), notes, gap)


# ---------------------------------------------------------------------------------------------- instruments
# Each takes a pitch in hertz and the seconds it is held, and may ring on after that.


def drum_kick(_pitch, _held):
    return mix(fall(tone(190, 0.22, to=50), 0.045), gain(fall(filtered(noise(0.03), "band", 3200), 0.004), 0.8))


def drum_snare(_pitch, _held):
    rattle = fall(filtered(filtered(noise(0.2), "high", 1500), "low", 7000), 0.03)
    return mix(gain(rattle, 0.8), gain(fall(tone(205, 0.12, to=165), 0.025), 0.7))


def drum_hat(_pitch, _held):
    return fall(filtered(noise(0.07), "high", 7500), 0.011)


def drum_tom(pitch, _held):
    return mix(fall(tone(pitch * 1.5, 0.35, to=pitch * 0.9), 0.08), gain(fall(noise(0.02), 0.004), 0.2))


def drum_wood(pitch, _held):
    return wood(pitch)


def bass(pitch, held):
    growly = filtered(tone(pitch, held, "reed"), "low", 3000, 500, sharp=1.1)
    return swell(mix(growly, gain(tone(pitch, held), 0.2)), 0.004, min(0.04, held * 0.4))


def soft_bass(pitch, held):
    return swell(fall(tone(pitch, held + 0.15, "round"), 0.7, 0.02), 0.01, 0.2)


def pad(pitch, held):
    seconds = held + 0.5
    voices = mix(*(tone(pitch * detune, seconds, "reed") for detune in (0.9965, 1.0, 1.0042)))
    return gain(swell(filtered(voices, "low", 1400, 2600), min(0.35, held * 0.4), 0.6), 0.4)


def pluck(pitch, held):
    return mix(
        fall(tone(pitch, 0.7, "round"), 0.11, 0.003),
        gain(fall(tone(pitch * 4, 0.3), 0.03), 0.3),
        gain(fall(filtered(noise(0.02), "band", 4500), 0.003), 0.25),
    )


def bell(pitch, held):
    return glass(pitch, 0.16)


def lead(pitch, held):
    seconds = held + 0.06
    voices = mix(tone(pitch, seconds, "hollow", vibrato=0.004), gain(tone(pitch * 1.005, seconds, "reed"), 0.6))
    return swell(fall(filtered(voices, "low", 7000, 4000), 0.5, 0.01), 0.006, 0.08)


def flute(pitch, held):
    seconds = held + 0.1
    air = gain(filtered(noise(seconds), "band", pitch * 2, sharp=3), 0.12)
    return swell(mix(tone(pitch, seconds, "round", vibrato=0.005), air), 0.04, 0.12)


def stab(pitch, held):
    seconds = 0.28
    voices = mix(*(tone(pitch * detune, seconds, "reed") for detune in (0.996, 1.004)))
    return swell(fall(filtered(voices, "low", 7000, 1200), 0.08, 0.004), 0.002, 0.05)


# ---------------------------------------------------------------------------------------------- songs

CHORDS = {"C": "C E G", "Dm": "D F A", "Em": "E G B", "F": "F A C", "G": "G B D", "Am": "A C E"}


def chord_tones(chord, lowest):
    """The chord from its root upwards, the root being the first above the lowest pitch."""
    pitches = []
    for name in CHORDS[chord].split():
        f = hz(name + "0")
        floor = pitches[-1] if pitches else hz(lowest) * 0.999
        while f < floor:
            f *= 2
        pitches.append(f)
    return pitches


def close_chord(chord, lowest):
    """The same notes, each as near above the lowest pitch as it can be: chords then move little."""
    pitches = chord_tones(chord, lowest)
    return [f / 2 if f / 2 >= hz(lowest) * 0.999 else f for f in pitches]


def bar_notes(text, chord, lowest):
    """The notes of one bar: (start and length as shares of the bar, strength, pitches).

    0 to 9   a tone of the chord, counted from its root upwards
    =        the whole chord
    A4       that note (then the signs of the bar stand apart)
    x o      a drum, loud or soft
    .        hold on
    -        silence
    """
    signs = text.split() if " " in text else list(text)
    notes = []
    for i, sign in enumerate(signs):
        if sign in ".-":
            continue
        held = 1
        while i + held < len(signs) and signs[i + held] == ".":
            held += 1
        if sign.isdigit():
            tones = chord_tones(chord, lowest)
            pitches = [tones[int(sign) % 3] * 2 ** (int(sign) // 3)]
        elif sign == "=":
            pitches = close_chord(chord, lowest)
        elif sign in "xo":
            pitches = [hz(lowest)]
        else:
            pitches = [hz(sign)]
        on_beat = i * 4 % len(signs) == 0
        strength = 0.5 if sign == "o" else 1.0 if on_beat else 0.85
        notes.append((i / len(signs), held / len(signs), strength, pitches))
    return notes


def add_round(bus, start, samples, factor):
    """Adds to a loop: what runs over the end goes on at the beginning."""
    while samples:
        start %= len(bus)
        piece, samples = samples[: len(bus) - start], samples[len(bus) - start :]
        end = start + len(piece)
        bus[start:end] = array("d", [old + factor * new for old, new in zip(bus[start:end], piece)])
        start = end


def play_song(song):
    """Left and right channel of a loop without a seam."""
    chords = song["chords"].split()
    beat = int(60 / song["bpm"] * RATE)
    bar = 4 * beat
    length = bar * len(chords)
    tune = [array("d", bytes(8 * length)) for _ in "LR"]
    drums = [array("d", bytes(8 * length)) for _ in "LR"]

    for instrument, level, side, lowest, text in song["parts"]:
        ready = functools.cache(instrument)
        buses = drums if instrument.__name__.startswith("drum") else tune
        bars = [cell.strip() for cell in text.strip(" |").split("|")]
        for i, chord in enumerate(chords):
            for start, held, strength, pitches in bar_notes(bars[i % len(bars)], chord, lowest):
                for pitch in pitches:
                    samples = ready(pitch, round(held * bar / RATE, 4))
                    for bus, share in zip(buses, (1 - side, 1 + side)):
                        add_round(bus, int((i + start) * bar), samples, level * strength * share)

    # The tune gives way to the beat for a moment: that drives.
    if song["pump"]:
        back, down = beat * 0.6, 0.008 * RATE
        dip = [1 - song["pump"] * max(0.0, 1 - i / back, 1 - (beat - i) / down) for i in range(beat)]
        for bus in tune:
            for i in range(length):
                bus[i] *= dip[i % beat]

    # Echoes cross over to the other side, and over the end into the beginning.
    dry = [bus[:] for bus in tune]
    for times in (1, 2, 3):
        shift = beat * 3 // 4 * times
        for bus, other in zip(tune, reversed(dry) if times % 2 else dry):
            add_round(bus, shift, other, song["echo"] ** times)
    return [array("d", map(float.__add__, a, b)) for a, b in zip(tune, drums)]


# ---------------------------------------------------------------------------------------------- finishing


def loudness(samples, window=0.06):
    """Strength of the loudest moment, deep tones counting less, as they do to the ear."""
    heard = filtered(samples, "high", 160)
    size = int(window * RATE)
    starts = range(0, max(1, len(heard) - size // 2), size // 2)
    return max(math.sqrt(sum(v * v for v in heard[i : i + size]) / size) for i in starts)


def finish_effect(samples, level):
    """No standing offset, no dead air, faded ends, the wished loudness."""
    samples = filtered(list(samples), "high", 30)
    top = max(map(abs, samples))
    while abs(samples[-1]) < top * 0.002:
        samples.pop()
    samples = swell(samples, 0.001, min(0.03, len(samples) / RATE * 0.3))
    factor = min(level * EFFECT_LOUDNESS / loudness(samples), PEAK / max(map(abs, samples)))
    return [array("d", gain(samples, factor))]


def finish_song(channels):
    """Clearer highs, no standing offset, the loudness of music, single peaks rounded off: all without touching the seam."""
    lead_in = 4096  # the filter starts as if the loop had run before
    clear = []
    for channel in channels:
        highs = filtered(channel[-lead_in:] + channel, "high", 1800)[lead_in:]
        offset = sum(channel) / len(channel)
        clear.append([value - offset + 0.7 * high for value, high in zip(channel, highs)])
    factor = MUSIC_LOUDNESS / math.sqrt(sum(v * v for channel in clear for v in channel) / (2 * len(clear[0])))
    room = PEAK / 2
    return [array("d", (room * math.tanh(v * factor / room) for v in channel)) for channel in clear]


def write_ogg(name, channels, quality):
    frames = array("h", bytes(2 * len(channels) * len(channels[0])))
    for i, channel in enumerate(channels):
        frames[i :: len(channels)] = array("h", (round(v * 32767) for v in channel))
    if sys.byteorder == "big":
        frames.byteswap()
    raw = io.BytesIO()
    with wave.open(raw, "wb") as file:
        file.setnchannels(len(channels))
        file.setsampwidth(2)
        file.setframerate(RATE)
        file.writeframes(frames.tobytes())
    # A fixed serial number: the same recipe gives the same file.
    command = ["oggenc", "--quiet", "--serial", "1", "--quality", str(quality), "--output", str(FOLDER / f"{name}.ogg"), "-"]
    subprocess.run(command, input=raw.getvalue(), check=True)


def make(name):
    random.seed(name)
    if name in SONGS:
        channels = finish_song(play_song(SONGS[name]))
        write_ogg(name, channels, 2)
    else:
        _purpose, level, recipe = SOUNDS[name]
        channels = finish_effect(recipe(), level)
        write_ogg(name, channels, 3)
    return name, len(channels[0]) / RATE


# ---------------------------------------------------------------------------------------------- music
# chords: one a bar. parts: instrument, level, side (-1 left to 1 right), lowest pitch, bars (see bar_notes);
# a part with fewer bars than the song begins again.

FOUR = "x---x---x---x---|"
BACKBEAT = "----x-------x---|"
FILL = "----x-----o-xoxx|"

BOSS = {
    "purpose": "music: boss, from his entrance on",
    "bpm": 148,
    "pump": 0.35,
    "echo": 0.22,
    "chords": "Am Am F Em Am Am Dm Em  F F G G Am Am Em Em  Am C F Em Am C Dm Em",
    "parts": [
        (drum_kick, 1.3, 0, "A1", 7 * "x--x--x-x--x--x-|" + "x-x-x-x-xxxxxxxx|"),
        (drum_snare, 0.85, 0, "A1", 7 * BACKBEAT + FILL),
        (drum_tom, 0.9, -0.3, "A2", "------------x-o-|------x-----xoxo|"),
        (drum_tom, 0.9, 0.3, "E2", "--------------x-|---x----x-------|"),
        (drum_hat, 0.35, 0.2, "A1", "x-o-x-o-x-o-x-oo|"),
        (bass, 0.95, 0, "E1", "0-003-00-0003-2-|0-003-00-0300-20|"),
        (stab, 0.34, 0.15, "E3", "=--=--=---------|----------=--=--|"),
        (pad, 0.2, 0, "A2", "=...............|"),
        (lead, 0.22, -0.1, "A3", 8 * "-|" + """
            A4 . . . C5 . . . | . . B4 . A4 . . . | G4 . . . B4 . . . | . . D5 . B4 . G4 . |
            A4 . . . E5 . . . | . . D5 . C5 . . . | B4 . . . G4 . . . | E4 . . . . . - - |
            A4 - A4 C5 . A4 E5 . | - E5 D5 . C5 . G4 . | A4 - A4 C5 . F5 E5 . | B4 . G4 . E4 . - - |
            A4 - A4 C5 . A4 E5 . | - E5 G5 . E5 . C5 . | D5 - D5 F5 . A5 F5 . | E5 . . . B4 . - - """),
    ],
}

SONGS = {
    "bg_miracal": {
        "purpose": "music: menus",
        "bpm": 88,
        "pump": 0,
        "echo": 0.35,
        "chords": "F C Am G F C Am G F G Em Am Dm F G C",
        "parts": [
            (pad, 0.22, 0, "G3", "=...............|"),
            (soft_bass, 0.8, 0, "E2", "0.....0.|0.....2.|"),
            (pluck, 0.3, -0.35, "E3", "02345432|0234-432|"),
            (bell, 0.5, 0.3, "C5", """
                A5 . . G5 . . E5 . | G5 . . . . . - - | E5 . . G5 . . A5 . | D5 . . . . . - - |
                A5 . . G5 . . C6 . | G5 . . . E5 . - - | A5 . . G5 . . E5 . | D5 . . . . . - - |
                C6 . . A5 . . G5 . | D6 . . B5 . . G5 . | G5 . . E5 . . D5 . | E5 . . . . . - - |
                F5 . . A5 . . D6 . | C6 . . A5 . . - - | B5 . . G5 . . D5 . | E5 . . . . . - - """),
            (drum_wood, 0.2, 0.5, "G5", "-|-|-|-|--o---o-|--o---oo|--o---o-|--o-o-o-|"),
            (drum_kick, 0.4, 0, "A1", 8 * "-|" + 8 * "x---o---|"),
        ],
    },
    "bg_fight": {
        "purpose": "music: fight, the default, and in the meadow",
        "bpm": 138,
        "pump": 0.5,
        "echo": 0.28,
        "chords": "Am Am F G Am Am F G  F G Am C F G Am Am  Dm Em F G Dm Em F G",
        "parts": [
            (drum_kick, 1.3, 0, "A1", 16 * FOUR + 4 * "x-------x-------|" + 3 * FOUR + "x---x---x-x-xxxx|"),
            (drum_snare, 0.85, 0, "A1", 2 * (7 * BACKBEAT + FILL)
                + 4 * "------------x---|" + 3 * BACKBEAT + "x-o-x-o-xoxoxxxx|"),
            (drum_hat, 0.4, 0.25, "A1", "o-x-o-x-o-x-o-x-|o-x-o-x-o-x-oox-|"),
            (bass, 0.8, 0, "E1", "0-000-000-000-33|0-000-000-030-20|"),
            (pluck, 0.18, -0.4, "A3", "0-2-3-2-4-2-3-2-|0-2-3-2-5-4-3-2-|"),
            (pad, 0.17, 0, "G3", 8 * "-|" + 16 * "=...............|"),
            (stab, 0.36, 0.3, "G3", 4 * "-|" + 4 * "=--=--=-----=---|" + 8 * "-|" + 8 * "=-----=-----=---|"),
            (lead, 0.28, 0.05, "A3", 8 * "-|" + """
                A4 . C5 . F5 . E5 . | D5 . . B4 . . G4 . | A4 . C5 . E5 . D5 . | E5 . . . G5 . . . |
                A5 . G5 . F5 . E5 . | D5 . E5 . G5 . D5 . | E5 . . C5 . . A4 . | . . . . - - E4 G4 |""" + 8 * "-|"),
            (bell, 0.5, 0.4, "C5", 16 * "-|" + """
                D5 . . F5 . . A5 . | G5 . . E5 . . B4 . | C5 . . F5 . . A5 . | B5 . . G5 . . D5 . |
                A5 . . F5 . . D5 . | B5 . . G5 . . E5 . | C6 . . A5 . . F5 . | D6 . B5 . G5 . D5 . """),
        ],
    },
    "bg_fight2": {
        "purpose": "music: fight among the crystals",
        "bpm": 126,
        "pump": 0.35,
        "echo": 0.36,
        "chords": "Dm F Am G Dm F Am Em  F G Am Em F G Dm Dm  Am F Dm Em",
        "parts": [
            (drum_kick, 1.3, 0, "A1", 3 * "x-----x---x-----|" + "x-----x---x--x--|"),
            (drum_snare, 0.9, 0, "A1", "----x-------x---|----x--o-o--x---|"),
            (drum_hat, 0.22, -0.25, "A1", "xoxoxoxoxoxoxoxo|"),
            (drum_wood, 0.35, 0.5, "E5", "---x--x---x--x--|"),
            (bass, 0.9, 0, "E1", "0--0--0---0-3-0-|0--0--0---0-2-3-|"),
            (bell, 0.2, 0.35, "D4", "0240250240250245|0250240250240542|"),
            (pad, 0.2, 0, "G3", "=...............|"),
            (flute, 0.17, -0.15, "A3", 4 * "-|" + """
                D5 . . F5 . . A5 . | G5 . F5 . C5 . . . | E5 . . C5 . . A4 . | B4 . . . . . - - |
                A5 . . . G5 . F5 . | G5 . . . D5 . . . | E5 . G5 . A5 . C6 . | B5 . . . G5 . . . |
                A5 . . . C6 . A5 . | G5 . . . B5 . G5 . | A5 . . F5 . . D5 . | . . . . . . - - |""" + 4 * "-|"),
            (stab, 0.18, -0.3, "A3", 16 * "-|" + 4 * "--=--=----=--=--|"),
        ],
    },
    "bg_fight3": {
        "purpose": "music: fight in the desert, a gallop over sand",
        "bpm": 134,
        "pump": 0.35,
        "echo": 0.3,
        "chords": "Em Em F Em  Em Em F Em  Am G F Em  Am G F Em  Dm Em F G Am F Em Em",
        "parts": [
            (drum_kick, 1.25, 0, "A1", "x--x--x-x--x--x-|"),
            (drum_tom, 0.7, -0.35, "A2", "--x--x-x--x--x-x|--x--x-x--xxx-xx|"),
            (drum_tom, 0.7, 0.35, "E2", "-------o-------x|"),
            (drum_snare, 0.7, 0, "A1", 3 * BACKBEAT + FILL),
            (drum_wood, 0.3, 0.5, "G5", "o-oxo-oxo-oxo-xx|"),
            (bass, 0.85, 0, "E1", "0--0--0-0--0--30|0--0--0-0--0-323|"),
            (pluck, 0.24, -0.3, "E3", "0-12-1-0-12-3-21|0-12-1-4-32-1-0-|"),
            (pad, 0.14, 0, "G3", 8 * "-|" + 16 * "=...............|"),
            (flute, 0.22, 0.1, "A3", """
                E5 . . F5 E5 . D5 . | E5 . . . B4 . - - | F5 . . E5 F5 . A5 . | E5 . . . . . - - |
                E5 . . F5 E5 . D5 . | B5 . . A5 . . G5 . | F5 . A5 . F5 . D5 . | E5 . . . . . - - |
                A5 . . . G5 . E5 . | G5 . . . F5 . D5 . | F5 . . . E5 . C5 . | E5 . . . . . - - |
                C6 . . . A5 . E5 . | B5 . . . G5 . D5 . | A5 . F5 . C5 . F5 . | E5 . . . . . - - |""" + 8 * "-|"),
            (lead, 0.24, -0.1, "A3", 16 * "-|" + """
                D5 . F5 . A5 . F5 . | E5 . G5 . B5 . G5 . | F5 . A5 . C6 . A5 . | G5 . . . D5 . . . |
                A5 . G5 . E5 . C5 . | F5 . E5 . C5 . A4 . | B4 . E5 . G5 . B5 . | E5 . . . . . - - """),
        ],
    },
    "bg_fight4": {
        "purpose": "music: fight in the ice, clear bells over a steady march",
        "bpm": 122,
        "pump": 0.4,
        "echo": 0.42,
        "chords": "F G Am Am F G C C  Dm Em F F G G Am Am  F C G Am F C G G",
        "parts": [
            (drum_kick, 1.25, 0, "A1", "x-------x--x----|x-------x-x-----|"),
            (drum_snare, 0.85, 0, "A1", 7 * BACKBEAT + FILL),
            (drum_hat, 0.3, 0.25, "A1", "x-oox-oox-oox-oo|"),
            (bass, 0.85, 0, "E1", "0---0-0---0-0---|0---0-0---0-2-3-|"),
            (bell, 0.24, 0.4, "C5", "0-2-4-5-4-2-0-2-|1-2-4-7-5-4-2-1-|"),
            (bell, 0.16, -0.4, "C5", "--3-5-------5-3-|"),
            (pad, 0.22, 0, "G3", "=...............|"),
            (flute, 0.2, -0.1, "A3", 8 * "-|" + """
                D5 . . . A5 . . . | G5 . . . E5 . . . | F5 . A5 . C6 . . . | A5 . . . . . - - |
                B5 . . A5 G5 . . . | D5 . . . G5 . . . | E5 . . . A5 . . . | . . . . . . - - |""" + 8 * "-|"),
            (lead, 0.2, 0.1, "A3", 16 * "-|" + """
                A4 . C5 . F5 . A5 . | G5 . . . E5 . . . | D5 . G5 . B5 . . . | C6 . . . A5 . . . |
                A5 . F5 . C5 . F5 . | E5 . G5 . C6 . . . | B5 . . . G5 . D5 . | G5 . . . . . - - """),
        ],
    },
    "bg_fight5": {
        "purpose": "music: fight in the marsh, low and creeping, with croaking wood",
        "bpm": 116,
        "pump": 0.3,
        "echo": 0.32,
        "chords": "Dm Dm Am Am Dm Dm F Em  Dm Am Dm Am F G Am Am  Dm F Em Am Dm F Em Em",
        "parts": [
            (drum_kick, 1.3, 0, "A1", "x-----x-x----x--|x-----x-x--x-x--|"),
            (drum_snare, 0.8, 0, "A1", "----x--o----x---|----x--o--o-x-o-|"),
            (drum_wood, 0.45, -0.5, "D4", "--x-----x-x-----|-----x--x--x---x|"),
            (drum_wood, 0.4, 0.5, "A4", "-----x-----x--x-|--x-------xx----|"),
            (drum_hat, 0.25, 0.2, "A1", "o-oxo-oxo-oxo-ox|"),
            (bass, 1.0, 0, "D1", "0--0-0--3--2-0--|0--0-0--0--1-2-3|"),
            (pluck, 0.2, 0.3, "D3", "0-1-2---3-2-1---|0-1-2-4-3-2-1-0-|"),
            (pad, 0.18, 0, "A2", 8 * "-|" + 16 * "=...............|"),
            (stab, 0.22, -0.3, "A3", "------=-------=-|----------=--=--|"),
            (lead, 0.2, 0, "A3", 8 * "-|" + """
                D4 . . F4 . . A4 . | G4 . . E4 . . C4 . | D4 . . F4 . . C5 . | A4 . . . . . - - |
                A4 . . C5 . . F5 . | D5 . . B4 . . G4 . | A4 . . C5 . E5 . . | . . . . . . - - |
                F5 . E5 D5 . . A4 . | C5 . . A4 . . F4 . | G4 . B4 . E5 . D5 . | C5 . . . A4 . . . |
                F5 . E5 D5 . . A5 . | A5 . . F5 . . C5 . | B4 . . G4 . . E4 . | E4 . . . . . - - """),
        ],
    },
    "bg_fight6": {
        "purpose": "music: fight in the night city, neon and four on the floor",
        "bpm": 148,
        "pump": 0.6,
        "echo": 0.26,
        "chords": "Am F C G Am F C G  Dm Am F G Dm Am F G  F G Am Am F G Em Em",
        "parts": [
            (drum_kick, 1.35, 0, "A1", 7 * FOUR + "x---x---x-x-xxxx|"),
            (drum_snare, 0.9, 0, "A1", 7 * BACKBEAT + FILL),
            (drum_hat, 0.45, 0.2, "A1", "--x---x---x---xo|"),
            (drum_hat, 0.2, -0.3, "A1", "oxoxoxoxoxoxoxox|"),
            (bass, 0.85, 0, "E1", "0-30-30-0-30-303|"),
            (pluck, 0.2, -0.4, "A3", "0123432101234543|0123432154321012|"),
            (stab, 0.3, 0.3, "G3", "=--=--=---=--=--|"),
            (pad, 0.14, 0, "G3", 8 * "-|" + 16 * "=...............|"),
            (lead, 0.27, 0.05, "A3", 4 * "-|" + """
                E5 . . E5 D5 . C5 . | A4 . . C5 . . F5 . | E5 . . . G5 . E5 . | D5 . . . . . - - |
                F5 . . A5 F5 . D5 . | E5 . . C5 . . A4 . | F5 . . A5 . . C6 . | B5 . . . G5 . - - |
                F5 . . A5 D6 . A5 . | C6 . . A5 . . E5 . | A5 . F5 . C5 . F5 . | G5 . . . . . - - |
                A5 . F5 . C5 . F5 . | B5 . G5 . D5 . G5 . | C6 . A5 . E5 . A5 . | C6 . . . E5 . . . |
                A5 . F5 . C5 . F5 . | B5 . G5 . D5 . G5 . | B5 . . G5 . . E5 . | E5 . . . . . - - """),
        ],
    },
    "bg_fight7": {
        "purpose": "music: fight in the forge, hammers and machines",
        "bpm": 140,
        "pump": 0.45,
        "echo": 0.2,
        "chords": "Em Em Em G Em Em F F  Am Am Em Em F F G G  Em G Am F Em G F Em",
        "parts": [
            (drum_kick, 1.4, 0, "A1", "x---x--xx---x---|x---x--xx-x-x-x-|"),
            (drum_tom, 1.0, -0.3, "E2", "x-------x-------|x-----x-x---x---|"),
            (drum_tom, 0.9, 0.3, "A2", "----x-------x-x-|----x--x----x-xx|"),
            (drum_snare, 0.9, 0, "A1", "----x-------x---|----x-------x-xo|"),
            (drum_wood, 0.5, 0.55, "C6", "x---o---x---o---|x---o---x-x-o-x-|"),
            (bass, 1.0, 0, "E1", "00-00-0000-00-30|00-00-0000-33-20|"),
            (stab, 0.36, 0.15, "E3", "=---=--=--------|=---=--=--=-=---|"),
            (pad, 0.16, 0, "A2", 8 * "-|" + 16 * "=...............|"),
            (lead, 0.24, -0.1, "A3", 8 * "-|" + """
                A4 . A4 . C5 . . . | E5 . . . D5 . C5 . | B4 . B4 . E5 . . . | G5 . . . . . - - |
                A5 . F5 . C5 . F5 . | A5 . . . C6 . . . | B5 . G5 . D5 . G5 . | B5 . . . . . - - |
                E5 - E5 G5 . . B5 . | B5 . . G5 . . D5 . | C5 - C5 E5 . . A5 . | A5 . . F5 . . C5 . |
                E5 - E5 G5 . . B5 . | D6 . . B5 . . G5 . | A5 . F5 . C5 . A4 . | B4 . . . E4 . - - """),
        ],
    },
    "bg_fight8": {
        "purpose": "music: fight in the void, all that was heard before, grown up",
        "bpm": 152,
        "pump": 0.45,
        "echo": 0.34,
        "chords": "Am F C G Am F G Em  F G Am C F G Am Am  Dm F C G Dm F G G",
        "parts": [
            (drum_kick, 1.35, 0, "A1", 7 * "x---x---x--xx---|" + "x-x-x-x-xxxxxxxx|"),
            (drum_snare, 0.9, 0, "A1", 7 * BACKBEAT + FILL),
            (drum_tom, 0.7, -0.35, "A2", "--------------xx|----------x-xoxo|"),
            (drum_hat, 0.35, 0.2, "A1", "x-oxx-oxx-oxx-ox|"),
            (bass, 0.9, 0, "E1", "0-000-300-000-23|"),
            (bell, 0.22, 0.4, "C5", "0-2-4-2-5-4-2-1-|0-2-4-5-7-5-4-2-|"),
            (pluck, 0.16, -0.4, "A3", "0123123423453456|"),
            (pad, 0.2, 0, "G3", "=...............|"),
            (stab, 0.26, -0.2, "G3", 8 * "-|" + 16 * "=-----=-----=---|"),
            (lead, 0.28, 0, "A3", 8 * "-|" + """
                A4 . C5 . F5 . A5 . | G5 . . . D5 . G5 . | A5 . . G5 E5 . . . | G5 . . . C6 . . . |
                C6 . A5 . F5 . A5 . | B5 . . . G5 . B5 . | C6 . . B5 A5 . . . | . . . . . . - - |
                D6 . . A5 . . F5 . | C6 . . A5 . . F5 . | G5 . . E5 . . C5 . | B5 . . . G5 . . . |
                D6 . . A5 . . F5 . | C6 . . A5 . . C6 . | B5 . . . D6 . . . | G5 . . . . . - - """),
        ],
    },
    "bg_boss": BOSS,
    "bg_boss2": {
        **BOSS,
        "purpose": "music: boss, second phase (the same song, faster and denser)",
        "bpm": 164,
        "parts": BOSS["parts"]
        + [
            (drum_hat, 0.18, -0.3, "A1", "oxoxoxoxoxoxoxox|"),
            (pluck, 0.14, 0.4, "A4", "0231023102310231|3201320132013201|"),
        ],
    },
    "bg_PetRole": {
        "purpose": "music: the phase of the partner hero",
        "bpm": 144,
        "pump": 0.45,
        "echo": 0.28,
        "chords": "C G Am F C G F G C Em F G Am F G G",
        "parts": [
            (drum_kick, 1.3, 0, "A1", FOUR),
            (drum_snare, 0.85, 0, "A1", 3 * BACKBEAT + FILL),
            (drum_hat, 0.4, 0.25, "A1", "--x---x---x-o-x-|"),
            (bass, 0.8, 0, "E1", "0-0-0-0-0-0-3-2-|"),
            (stab, 0.2, -0.25, "G3", "=-----=-----=-=-|"),
            (pluck, 0.22, 0.4, "C4", "0123432101234321|"),
            (lead, 0.26, 0, "A3", """
                G4 . C5 . E5 . . . | D5 . . B4 . . G4 . | A4 . C5 . E5 . . . | F5 . E5 . C5 . . . |
                G5 . . . E5 . C5 . | D5 . . G5 . . D5 . | C5 . A4 . F5 . E5 . | D5 . . . . . - - |
                E5 . . G5 . . C6 . | B5 . . G5 . . E5 . | A5 . . F5 . . C5 . | D5 . . . G5 . . . |
                A5 . . E5 . . C5 . | A5 . . F5 . . C5 . | B4 . D5 . G5 . B5 . | D6 . . . . . - - """),
        ],
    },
    "bg_Qte": {
        "purpose": "music: QTE in the air",
        "bpm": 168,
        "pump": 0.4,
        "echo": 0.22,
        "chords": "Am Am F F G G Em Em Am Am C C Dm Dm Em Em",
        "parts": [
            (drum_kick, 1.3, 0, "A1", 7 * FOUR + "x-x-x-x-xxxxxxxx|"),
            (drum_snare, 0.8, 0, "A1", "--o-x-o---o-x-oo|"),
            (drum_hat, 0.22, 0.25, "A1", "xoxoxoxoxoxoxoxo|"),
            (bass, 0.8, 0, "E1", "0030003000300323|"),
            (pluck, 0.12, -0.35, "A3", "0123123423453456|6543543243213210|"),
            (stab, 0.24, 0.25, "A3", "=--=--=--=--=-=-|"),
        ],
    },
}


# ---------------------------------------------------------------------------------------------- effects

# metal: 0 is a clear voice, 1 a machine's. size: of the mouth. swing: the lowest and highest pitch of his weapon's air.
HEROES = {
    "Keldran": {"pitch": "A2", "size": 1.1, "metal": 0.25, "swing": (350, 1700)},
    "Morwick": {"pitch": "C3", "size": 1.0, "metal": 0.4, "swing": (600, 2900)},
    "Felqua": {"pitch": "A3", "size": 0.82, "metal": 0.15, "swing": (900, 4200)},
    "AnYingFelqua": {"pitch": "E3", "size": 0.86, "metal": 0.7, "swing": (750, 3400)},
    "GoldKeldran": {"pitch": "G2", "size": 1.18, "metal": 0.5, "swing": (280, 2200)},
}

# purr: how often a growl trembles in a second.
ENEMIES = {
    "melee": {"pitch": "E2", "size": 1.1, "purr": 31},
    "shooter": {"pitch": "A2", "size": 0.85, "purr": 47},
    "flyer": {"pitch": "E3", "size": 0.65, "purr": 58},
    "shield": {"pitch": "C2", "size": 1.25, "purr": 24},
    "boss": {"pitch": "A1", "size": 1.6, "purr": 17},
    "gorrel": {"pitch": "C2", "size": 1.45, "purr": 21},
    "ombrekk": {"pitch": "E1", "size": 2.1, "purr": 11},
    "sablethorn": {"pitch": "D2", "size": 1.35, "purr": 29},
    "skravik": {"pitch": "E3", "size": 0.8, "purr": 38},
    "voltrassa": {"pitch": "G2", "size": 1.0, "purr": 66},
    "icedragon": {"pitch": "G1", "size": 1.8, "purr": 14},
    "nethrax": {"pitch": "A2", "size": 1.2, "purr": 9},
    "quellox": {"pitch": "D2", "size": 1.05, "purr": 44},
    "holvaren": {"pitch": "A1", "size": 1.7, "purr": 52},
    "durmoth": {"pitch": "C2", "size": 1.75, "purr": 16},
}
# These speak slowly.
BOSSES = [family for family in ENEMIES if family not in ("melee", "shooter", "flyer", "shield")]

TROOPS = {
    "bomber": {"pitch": "F2", "size": 1.3, "purr": 66},
    "minion": {"pitch": "C4", "size": 0.5, "purr": 52},
    "spider": {"pitch": "D3", "size": 0.7, "purr": 90},
    "queen": {"pitch": "D2", "size": 1.2, "purr": 80},
    "dog": {"pitch": "B2", "size": 0.9, "purr": 36},
}

# What each pet says, and on what kind of whistle.
PETS = [
    ("hollow", "C5 E5 C5"),
    ("round", "G4 A4 C5 G4"),
    ("sine", "E6 D6 E6 G6"),
    ("reed", "A3 C4 A3"),
    ("round", "C6 A5 G5 A5"),
    ("hollow", "D5 D5 G5"),
    ("sine", "A5 C6 D6"),
    ("round", "E5 G5 E5 D5"),
    ("reed", "G4 E4 G4 C5"),
    ("sine", "G6 E6 C6 G6"),
]

HOLY = ["A4 E5 A5", "C5 G5 E5", "D5 A5 G5 D6", "E5 G5 C6", "G4 D5 A5 E6"]


def jingle(notes, gap=0.075, half=0.09):
    return phrase(lambda pitch: glass(pitch, half), notes, gap)


def fanfare(notes, gap, half=0.25):
    horn = phrase(lambda pitch: reed(pitch, 0.6, half), notes, gap)
    return mix(horn, gain(phrase(lambda pitch: glass(hz(pitch) * 2, 0.08), notes, gap), 0.25))


def sweep(seconds, low, high):
    """Air that only rises or only falls."""
    return swell(filtered(noise(seconds), "band", low, high, sharp=2), seconds * 0.5, seconds * 0.4)


def leap(pitch, low, high):
    """Air and a note that jumps up an octave."""
    note = fall(tone(pitch, 0.16, "round", to=hz(pitch) * 2), 0.05)
    return mix(gain(sweep(0.16, low, high), 0.7), gain(note, 0.5))


def buzz(pitch, to, seconds, shape="reed", tremble=45):
    return rough(fall(tone(pitch, seconds, shape, to=to), seconds * 0.25), tremble, 0.8)


def rumble(seconds, pitch, tremble):
    """Something heavy slides over the ground."""
    return rough(swell(filtered(noise(seconds), "band", pitch, pitch * 1.5), 0.08, 0.12), tremble, 0.65)


def snarl(pitch):
    teeth = filtered(mix(noise(0.22), tone(pitch, 0.22, "reed")), "band", 600)
    return rough(swell(teeth, 0.04, 0.1), 33, 0.8)


def hum(seconds):
    """A machine at work."""
    motor = mix(tone("A2", seconds, "round"), gain(tone("E3", seconds, "round"), 0.5))
    return rough(swell(mix(motor, gain(filtered(noise(seconds), "band", 500), 0.3)), 0.1, 0.1), 8, 0.5)


def finisher():
    strike = mix(blow(2.0, 1700), gain(jingle("A4+E5+A5", half=0.14), 0.4))
    return mix(gain(sweep(0.45, 200, 5000), 0.7), after(0.35, strike))


# name: purpose, loudness beside an ordinary effect, recipe
SOUNDS = {
    # Menus
    "exit": ("most buttons: back, close, choose", 0.6, lambda: wood("E5")),
    "exit_": ("click on leaving", 0.6, lambda: phrase(wood, "E5 A4", 0.06)),
    "start": ("start button", 0.8, lambda: mix(wood("G4"), after(0.03, jingle("G4 C5 E5", 0.06)))),
    "N_Start": ("normal start of a level", 0.9, lambda: mix(gain(blow(0.8), 0.5), fanfare("A4 C5 E5", 0.08, 0.12))),
    "S_Start": ("special start of a level", 0.9, lambda: mix(gain(blow(1.2), 0.5), fanfare("A4 C5 E5 A5", 0.08, 0.15))),
    "level": ("level up", 0.8, lambda: jingle("C5 D5 E5 G5 C6", 0.05)),
    "upgrade": ("upgrade", 0.85,
        lambda: mix(gain(sweep(0.3, 400, 3000), 0.3), after(0.16, jingle("E5+A5 A5+E6", 0.09, 0.14)))),
    "revive": ("each step of the revive countdown", 0.7, lambda: mix(wood("A4", 0.03), gain(thump(0.15, 120, 60), 0.6))),
    "shop": ("shop", 0.7, lambda: jingle("E5 C5", 0.11, 0.12)),
    "buy": ("bought", 0.8, lambda: mix(wood("C5"), after(0.05, jingle("G5 E6 G6", 0.055, 0.06)))),
    "recieve": ("reward received", 0.8, lambda: jingle("C5 E5 G5 C6+E6", 0.065, 0.12)),
    "got_new": ("the got-new popup opens", 0.9, lambda: fanfare("G4 C5 E5+G5", 0.1)),
    # Lessons: the mechanic's voice, and a hero's show
    "teach_move": ("lesson: running", 0.6, lambda: chirp("hollow", "C5 E5 G5 - G5 C6")),
    "teach_strike": ("lesson: striking", 0.6, lambda: chirp("hollow", "A5 A5 - E5 A5 C6")),
    "teach_skill": ("lesson: the first skill", 0.6, lambda: chirp("hollow", "C5 D5 E5 G5 A5 C6")),
    "teach_partner": ("lesson: the partner steps in", 0.6, lambda: chirp("hollow", "G5 E5 - E5 A5")),
    "suit_up": ("a hero puts on his armour", 1.0,
        lambda: mix(gain(sweep(0.9, 200, 3500), 0.4), after(0.35, fanfare("A4 C5 E5 A5+E6", 0.12, 0.3)))),
    # In a level: the great moments
    "ef_dead": ("the hero falls", 1.0,
        lambda: mix(blow(1.6), after(0.12, phrase(lambda p: reed(p, 0.5, 0.2), "E4 C4 A3", 0.16)))),
    "ef_revive": ("the hero rises again", 1.0,
        lambda: mix(gain(sweep(0.5, 300, 4000), 0.35), after(0.2, jingle("A4 E5 A5 C6+E6", 0.08, 0.2)))),
    "ef_win": ("victory", 1.0, lambda: fanfare("G4 G4 G4 C5 - E5 - C5+E5+G5 - - -", 0.13, 0.4)),
    "ef_fail": ("defeat", 0.9, lambda: phrase(lambda p: reed(p, 0.7, 0.3), "E4 - D4 - C4 - A3+E3", 0.17)),
    "ef_star": ("a star of the result appears", 0.8, lambda: mix(wood("G5"), jingle("G5+D6", half=0.14))),
    "warning": ("a boss is on his way", 0.9, lambda: phrase(lambda p: reed(p, 0.22, 0.2), "E4 A4 - E4 A4", 0.17)),
    "room_lock": ("a room locks", 0.9, lambda: mix(blow(1.2, 900), after(0.09, gain(wood("A3", 0.04), 0.8)))),
    "room_unlock": ("a room is clear", 0.8,
        lambda: mix(gain(sweep(0.25, 300, 1500), 0.3), after(0.1, jingle("D5 G5 A5", 0.07)))),
    "ef_switch0": ("change to the partner hero", 0.8,
        lambda: mix(swoosh(0.25, 500, 3000), after(0.1, gain(jingle("A5 E6", 0.05), 0.7)))),
    "ef_switch1": ("change to the pet", 0.8,
        lambda: mix(swoosh(0.25, 900, 4000), after(0.1, gain(chirp("round", "G5 C6", 0.06), 0.7)))),
    # Heroes: movement
    "RunAudio": ("one step, running", 0.3,
        lambda: mix(gain(thump(0.07, 150, 80), 0.6), fall(filtered(noise(0.05), "band", 700), 0.01))),
    "WalkAudio": ("one step, walking", 0.22, lambda: fall(filtered(noise(0.05), "band", 500), 0.01)),
    "jump": ("jump", 0.5, lambda: leap("A3", 500, 1800)),
    "jump_double": ("second jump in the air", 0.5, lambda: leap("E4", 800, 2800)),
    "DropGroundAudio": ("landing", 0.5,
        lambda: mix(thump(0.12, 130, 50), fall(filtered(noise(0.1), "low", 900, 300), 0.02))),
    "roll": ("roll", 0.5, lambda: rough(swoosh(0.3, 300, 1100), 17, 0.6)),
    "dodge": ("a blow is dodged in time", 0.8,
        lambda: mix(swoosh(0.2, 1200, 5000), after(0.04, gain(jingle("E6+A6"), 0.6)))),
    "wings": ("the air under flying wings, once", 0.5, lambda: swoosh(0.22, 250, 900)),
    "ef_Fly0": ("flying: up", 0.7, lambda: sweep(0.6, 250, 2500)),
    "ef_Fly1": ("flying: on the way", 0.5, lambda: rough(swoosh(1.0, 400, 900), 7, 0.5)),
    "ef_Fly2": ("flying: down", 0.7, lambda: mix(sweep(0.5, 2500, 250), after(0.4, thump(0.15)))),
    "ef_ZorshowWing": ("a hero shows his wings", 0.8,
        lambda: mix(swoosh(0.35, 300, 1600), after(0.15, gain(jingle("E5 A5 C6"), 0.5)))),
    # Blows
    "hit_light": ("a light blow lands", 0.8, lambda: blow(0.6, 2900)),
    "hit_heavy": ("a heavy blow lands", 1.0, lambda: blow(1.5, 1900)),
    "hit_critical": ("a critical blow lands", 1.0, lambda: mix(blow(1.3, 3300), gain(jingle("A5+E6", half=0.05), 0.45))),
    "hit_blade": ("a blade cuts", 0.9,
        lambda: mix(blow(0.8, 3600), gain(fall(filtered(noise(0.12), "band", 6500, 2500, sharp=2), 0.02), 0.8))),
    "hit_fire": ("a burning blow lands", 0.9,
        lambda: mix(blow(0.9, 1500), rough(fall(filtered(noise(0.35), "band", 1500, 500), 0.07), 38, 0.7))),
    "hit_freeze": ("a freezing blow lands", 0.9, lambda: mix(gain(blow(0.7), 0.8), gain(shards(7, 0.12), 0.4))),
    "hit_thunder": ("a blow of lightning lands", 0.9,
        lambda: mix(blow(0.9), gain(buzz("A2", "A1", 0.25, tremble=71), 0.7), shards(3, 0.05))),
    "hit_guard": ("a blow is stopped by a shield", 0.8,
        lambda: mix(gain(blow(0.6), 0.6), gain(jingle("D5+A5", half=0.03), 0.8))),
    "hit_hazard": ("spikes, ice or a laser hurt", 0.8,
        lambda: mix(blow(0.7, 4000), gain(buzz("E4", "A3", 0.2, "hollow"), 0.4))),
    "finisher": ("a finisher begins", 1.0, finisher),
    # Pets: their blows are lighter than a hero's, and their skills say what they are made of
    "pet_swing": ("a pet strikes", 0.4, lambda: mix(gain(swoosh(0.14, 900, 2800), 0.8), gain(leap("A4", 900, 2400), 0.5))),
    "pet_hit": ("a pet's blow lands", 0.6, lambda: mix(gain(blow(0.4, 3200), 0.8), gain(wood("E5", 0.02), 0.7))),
    "pet_spit": ("a pet spits", 0.5, lambda: mix(fall(tone("E4", 0.1, "round", to="A5"), 0.03), gain(fall(noise(0.04), 0.008), 0.5))),
    "pet_spark": ("sparks fly", 0.7, lambda: mix(gain(buzz("A4", "A3", 0.2, tremble=90), 0.7), shards(4, 0.08))),
    "pet_howl": ("a howl that heals", 0.8, lambda: mix(swell(tone("A3", 0.9, "reed", to="E4", vibrato=0.02), 0.25, 0.4), gain(jingle("A4 E5 A5", 0.2, 0.2), 0.5))),
    "pet_roll": ("a boulder rolls", 0.8, lambda: rumble(0.8, 180, 23)),
    "pet_star": ("stars rise", 0.7, lambda: jingle("E5 A5 C6 E6", 0.05, 0.1)),
    "pet_wave": ("a wave breaks", 0.8, lambda: swell(filtered(noise(0.8), "band", 400, 2200), 0.2, 0.5)),
    "pet_flame": ("a breath of fire", 0.8, lambda: rough(swell(filtered(noise(1.0), "band", 900, 500), 0.15, 0.4), 31, 0.6)),
    "pet_bite": ("jaws shut", 0.9, lambda: mix(blow(1.3, 1400), after(0.02, wood("A3", 0.04)))),
    "pet_sun": ("the sun draws everybody near", 0.8, lambda: mix(gain(sweep(0.5, 3000, 400), 0.5), gain(jingle("E6 C6 A5", 0.08, 0.12), 0.7))),
    "pet_big": ("a big form appears", 1.0, lambda: mix(gain(sweep(0.2, 300, 2500), 0.5), after(0.1, thump(0.35, 140, 40)), gain(chirp("reed", "A3 E4"), 0.7))),
    # States of the hero
    "beIceAudioClip": ("frozen", 0.9, lambda: mix(gain(sweep(0.25, 5000, 1500), 0.3), shards(12, 0.25))),
    "removeIceAudioClip": ("the ice breaks", 0.9, lambda: mix(gain(blow(0.7), 0.9), gain(shards(14, 0.2, 1500, 5000), 0.5))),
    "beBittenAudio": ("held by a bite, repeated", 0.7, lambda: phrase(snarl, "A2 C3 A2", 0.28)),
    "bittenDivorceAudio": ("free from a bite", 0.9, lambda: mix(blow(0.8), after(0.04, swoosh(0.2, 500, 2500)))),
    "biteAC": ("a dog bites on, repeated", 0.7,
        lambda: phrase(lambda p: mix(growl(ENEMIES["melee"], "e", 0, 3, 0.24), wood(p)), "E4 A4 E4", 0.27)),
    # Shots and blasts
    "shot": ("an enemy shoots", 0.6,
        lambda: mix(fall(tone("A5", 0.14, "hollow", to="A3"), 0.03), gain(fall(noise(0.04), 0.006), 0.4))),
    "shot_hit": ("a shot strikes", 0.6,
        lambda: mix(gain(blow(0.4, 3800), 0.9), gain(fall(tone("E5", 0.1, "round", to="E3"), 0.03), 0.5))),
    "shot_charge": ("a shot is being drawn: danger", 0.6, lambda: swell(tone("E4", 0.45, "round", to="E5"), 0.3, 0.05)),
    "explosionAC": ("explosion", 1.0,
        lambda: driven(mix(blow(2.5, 1200), gain(fall(filtered(noise(0.8), "low", 2200, 150), 0.12), 1.5)), 1.5)),
    "showAC": ("a shield is planted", 0.8, lambda: mix(blow(1.0, 800), gain(jingle("A4+D5", half=0.06), 0.4))),
    "hideAC": ("a shield breaks", 0.9, lambda: mix(blow(1.0, 1500), gain(shards(9, 0.15, 900, 2600), 0.5))),
    # Things in a level
    "coinAC": ("a coin is taken", 0.5, lambda: jingle("E6 A6", 0.045, 0.05)),
    "boxAC": ("a box is taken", 0.7, lambda: mix(wood("C4", 0.03), after(0.06, jingle("C5 G5", 0.07)))),
    "healAC": ("health is taken", 0.7,
        lambda: mix(jingle("C5 E5 A5", 0.07), gain(swell(tone("C4", 0.4, "round", to="E4"), 0.1, 0.2), 0.4))),
    "kaiGuanAudio": ("a switch is worked", 0.8,
        lambda: mix(wood("A3", 0.03), after(0.11, mix(wood("E4", 0.03), gain(blow(0.5), 0.4))))),
    "organDoorAudio": ("a door slides", 0.7, lambda: mix(rumble(0.55, 260, 23), after(0.5, gain(blow(0.9, 900), 0.6)))),
    "bell": ("a bell freezes all enemies", 0.9,
        lambda: mix(glass("A3", 0.5), gain(glass("E4", 0.4), 0.5), gain(blow(0.6), 0.4), after(0.3, gain(glass("A3", 0.4), 0.4)))),
    "iceZone": ("ice shoots out of the ground", 0.45, lambda: mix(gain(sweep(0.16, 900, 4200), 0.7), after(0.05, shards(7, 0.14)))),
    "gale": ("a cold wind blows, repeated", 0.3, lambda: swell(swoosh(1.6, 320, 900), 0.5, 0.5)),
    "organAudio": ("a machine runs, repeated", 0.35, lambda: hum(1.5)),
    "PoSuiAC": ("a door of light bursts", 0.9, lambda: mix(gain(blow(0.6), 0.6), gain(shards(18, 0.35, 1300, 4800), 0.6))),
    "eggAudioClip": ("an egg is touched", 0.6, lambda: mix(wood("D5", 0.02), after(0.08, chirp("round", "A5 D6", 0.09)))),
    "spring": ("a spring throws", 0.7, lambda: buzz("C3", "C5", 0.35, "round", 26)),
    "box_push": ("a heavy box moves, repeated", 0.5, lambda: rumble(0.5, 220, 19)),
    "pit": ("a fall into a pit", 0.8,
        lambda: mix(gain(fall(tone("A4", 0.55, "round", to="A2"), 0.3), 0.6), after(0.45, blow(1.0)))),
}

for number, (hero, voice) in enumerate(HEROES.items()):
    low, high = voice["swing"]
    # Defaults bind the values of this round.
    SOUNDS |= {
        f"ef_Zandor{number}": (f"{hero} comes in", 0.9, lambda v=voice: cry(v, ("e", 0, 3, 0.13), ("a", 7, 12, 0.34))),
        f"ef_ZorIdle{number}": (f"{hero} waits in the menu", 0.6,
            lambda v=voice: cry(v, ("u", 3, 0, 0.16), ("o", 0, 3, 0.24))),
        f"ef_ZorAttack{number}": (f"{hero} strikes in the menu", 0.9,
            lambda v=voice: mix(cry(v, ("a", 7, 5, 0.26)), swoosh(0.3, *v["swing"]))),
        f"ef_ZorShowTime{number}": (f"{hero} shows off", 0.9,
            lambda v=voice: cry(v, ("o", 0, 0, 0.14), ("a", 3, 3, 0.14), ("i", 7, 12, 0.36))),
        f"{hero}_cry": (f"{hero} puts his strength into a blow", 0.8, lambda v=voice: cry(v, ("a", 5, 10, 0.22))),
        f"{hero}_HurtAudioClips0": (f"{hero} is hurt", 0.7, lambda v=voice: cry(v, ("u", 7, 3, 0.14))),
        f"{hero}_HurtAudioClips1": (f"{hero} is thrown", 0.85, lambda v=voice: cry(v, ("a", 12, 0, 0.4))),
        f"{hero}_WinAudioClip": (f"{hero} has won", 0.9, lambda v=voice: cry(v, ("i", 0, 0, 0.12), ("a", 7, 12, 0.42))),
    }
    for swing, (seconds, pitch) in enumerate(((0.2, 1.0), (0.18, 1.22), (0.3, 0.8))):
        SOUNDS[f"{hero}_swing{swing}"] = (
            f"{hero} swings, blow {swing + 1} of a row",
            0.6,
            lambda s=seconds, l=low * pitch, h=high * pitch: swoosh(s, l, h),
        )

for family, voice in (ENEMIES | TROOPS).items():
    slow = 1.7 if family in BOSSES else 1.0
    SOUNDS |= {
        f"{family}_comeAC": (f"{family} enemy arrives", 0.75, lambda v=voice, s=slow: growl(v, "o", 0, 7, 0.4 * s)),
        f"{family}_provokeAC": (f"{family} enemy taunts", 0.75,
            lambda v=voice, s=slow: growl(v, "a", 5, 3, 0.17 * s) + growl(v, "a", 7, 0, 0.3 * s)),
        f"{family}_hurtAC": (f"{family} enemy is hurt", 0.6, lambda v=voice, s=slow: growl(v, "e", 12, 5, 0.16 * s)),
        f"{family}_deadAC": (f"{family} enemy dies", 0.8,
            lambda v=voice, s=slow: mix(growl(v, "a", 10, -7, 0.5 * s), after(0.25 * s, blow(0.8)))),
        f"{family}_attack": (f"{family} enemy strikes", 0.6,
            lambda v=voice, s=slow: mix(growl(v, "a", 3, 7, 0.2 * s), swoosh(0.25 * s, 300, 1300))),
    }
SOUNDS["boss_moveAC"] = ("one step of a boss", 0.6, lambda: mix(thump(0.3, 90, 35), gain(blow(1.0, 500), 0.6)))

for pet, (shape, notes) in enumerate(PETS):
    SOUNDS[f"ef_Pet{pet}"] = (f"pet {pet} speaks", 0.6, lambda s=shape, n=notes: chirp(s, n))
    SOUNDS[f"petComeAudioClip{pet}"] = (
        f"pet {pet} arrives",
        0.7,
        lambda s=shape, n=notes: mix(gain(swoosh(0.2, 700, 2500), 0.6), after(0.12, chirp(s, " ".join(n.split()[:2]), 0.1))),
    )

for item, notes in enumerate(HOLY):
    SOUNDS[f"ef_Holy{item}"] = (
        f"holy item {item} is chosen",
        0.7,
        lambda n=notes: echo(jingle(n, 0.13, 0.22), 0.19, 0.35, 2),
    )


# ---------------------------------------------------------------------------------------------- main


def main(wanted):
    if not shutil.which("oggenc"):
        sys.exit("make_sounds: oggenc is missing; Debian has it in vorbis-tools")
    names = wanted or [*SONGS, *SOUNDS]
    unknown = [name for name in names if name not in SONGS and name not in SOUNDS]
    if unknown:
        sys.exit(f"make_sounds: no recipe for {', '.join(unknown)}")
    FOLDER.mkdir(parents=True, exist_ok=True)
    with multiprocessing.Pool(4) as pool:
        for name, seconds in pool.imap(make, names, chunksize=1):
            purpose = SONGS[name]["purpose"] if name in SONGS else SOUNDS[name][0]
            print(f"{name:28} {seconds:6.2f}  {purpose}")


if __name__ == "__main__":
    main(sys.argv[1:])
