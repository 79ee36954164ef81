/*
 * Defines the sounds that scores can call for: pitched instruments by name and drums by letter.
 * Score looks names and letters up here while it reads a file, and MusicRenderer fetches the same
 * entries to play the notes. An entry of Drums passes a function that adds its sines, rings or
 * noise to a buffer; the longer ones are StrikeBongo and Clap. One object serves all notes of its
 * name, so an instrument must keep the state of a note in locals of Play.
 */
namespace Marrowick.Content;

/// <summary>
/// MusicRenderer also tests for some of these names literally: it strums "pluck", shortens "reed",
/// "whistle" and "clarinet", and keeps "bass" exact on the first eighth of a bar. Renaming a key
/// here but not there loses that treatment without an error.
/// </summary>
internal static class Instruments
{
    /// <summary>Instruments by the names that scores use.</summary>
    public static readonly IReadOnlyDictionary<string, Instrument> All = new Dictionary<string, Instrument>
    {
        ["pluck"] = new StringInstrument
        {
            FallTime = frequency => 2.6 * Math.Pow(220 / frequency, 0.55), Dullness = 0.2,
            Cut = velocity => 2600 + 6400 * velocity, Place = 0.21, Noise = 0.35,
            Direct = 0.7, Body = [(285, 2, 0.2), (540, 2.5, 0.35), (1300, 1.5, 0.3)],
            Lowest = 90, StopTime = 0.022, Level = 0.16,
        },
        ["bass"] = new StringInstrument
        {
            FallTime = frequency => 1.9 * Math.Pow(55 / frequency, 0.4), Dullness = 0.5,
            Cut = velocity => 250 + 450 * velocity, Place = 0.24, Noise = 0.12,
            Direct = 0.8, Body = [(100, 1.5, 0.35), (210, 2, 0.35), (750, 1, 0.4)], Knock = 0.5,
            Lowest = 32, StopTime = 0.035, Level = 0.22,
        },
        ["mandolin"] = new StringInstrument
        {
            FallTime = frequency => 1.5 * Math.Pow(440 / frequency, 0.5), Dullness = 0.12,
            Cut = velocity => 2200 + 3800 * velocity, Place = 0.16, Noise = 0.3, Tremolo = 13,
            Direct = 0.7, Body = [(420, 2, 0.3), (900, 2.5, 0.35), (1900, 2, 0.2)],
            Lowest = 150, StopTime = 0.025, Level = 0.12,
        },
        ["marimba"] = new BarInstrument
        {
            Partials = [(1, _ => 1, 1), (3.98, v => 0.22 * v + 0.04, 0.25), (9.6, v => 0.08 * v, 0.09)],
            FallTime = frequency => 1.5 * Math.Pow(262 / frequency, 0.75), Rise = 0.0016, Mallet = 0.5, Level = 0.3,
        },
        ["glock"] = new BarInstrument
        {
            Partials =
            [
                (1, _ => 1, 1), (2.756, v => 0.22 * v, 0.35), (5.404, v => 0.1 * v, 0.14), (8.933, v => 0.03 * v, 0.06),
            ],
            FallTime = frequency => 2.4 * Math.Pow(1047 / frequency, 0.6), Rise = 0.0012, Level = 0.2,
        },
        ["reed"] = new Reed(),
        ["whistle"] = new WindInstrument
        {
            Partials = [1, 0.13, 0.05, 0.015], Slide = 45, Vibrato = 14, Breath = 0.1, Rise = 0.028, Level = 0.16,
        },
        ["clarinet"] = new WindInstrument
        {
            Partials = [1, 0.03, 0.4, 0.04, 0.2, 0.05, 0.08, 0.02, 0.03], Slide = 14, Vibrato = 5, Breath = 0.02,
            Rise = 0.04, Level = 0.13,
        },
    };

    /// <summary>Drums by their letters in scores.</summary>
    public static readonly IReadOnlyDictionary<char, Instrument> Drums = new Dictionary<char, Instrument>
    {
        // Felt drum
        ['k'] = new Drum(0.5, 0.38, (sound, seed) =>
        {
            // The pitch falls from 112 Hz towards 62 Hz and passes about 80 Hz after 25 ms, while
            // the level falls to about a third in 75 ms.
            Wave.AddSine(sound, time => 62 + 50 * Math.Exp(-time / 0.025), 1, time => Math.Exp(-time / 0.075));
            Wave.AddNoise(sound, seed, 700, 0.8, 0.12, time => Math.Exp(-time / 0.006));
        }),
        // Brush
        ['s'] = new Drum(0.42, 0.28, (sound, seed) =>
        {
            Wave.AddNoise(sound, seed, 2600, 0.6, 1, time => Wave.Hit(time, 0.004, 0.045));
            Wave.AddNoise(sound, seed + 1, 5200, 0.7, 0.5, time => Wave.Hit(time, 0.007, 0.06));
            Wave.AddSine(sound, _ => 190, 0.25, time => Math.Exp(-time / 0.03));
        }),
        // Swish of a brush
        ['w'] = new Drum(0.36, 0.1, (sound, seed) =>
            Wave.AddNoise(sound, seed, 3600, 0.7, 1, time => Math.Pow(Math.Sin(Math.PI * time / 0.36), 1.6))),
        // Tip of a cymbal
        ['h'] = new Drum(0.16, 0.22, (sound, seed) =>
            Wave.AddNoise(sound, seed, 8200, 1.1, 1, time => Wave.Hit(time, 0.0015, 0.022))),
        // Shaker
        ['x'] = new Drum(0.17, 0.26, (sound, seed) =>
            Wave.AddNoise(sound, seed, 6100, 1, 1,
                time => time < 0.016 ? Math.Pow(time / 0.016, 2) : Math.Exp(-(time - 0.016) / 0.02))),
        ['c'] = new Drum(0.35, 0.5, Clap),
        // Small bongo
        ['b'] = new Drum(0.22, 0.3, (sound, seed) => StrikeBongo(sound, seed, 395)),
        // Large bongo
        ['d'] = new Drum(0.3, 0.34, (sound, seed) => StrikeBongo(sound, seed, 262)),
        // Woodblock
        ['t'] = new Drum(0.09, 0.26, (sound, _) =>
            Wave.AddRing(sound, 880, 1, new(1, 1, 0.09), new(1.51, 0.5, 0.06), new(2.7, 0.2, 0.03))),
    };

    /// <summary>Adds the click of the finger, then a tone whose pitch drops slightly as the skin gives.</summary>
    private static void StrikeBongo(float[] sound, int seed, double frequency)
    {
        // For 395 Hz the pitch starts 12 % higher, at 442 Hz, and has lost most of that after 30
        // ms.
        Wave.AddSine(sound, time => frequency * (1 + 0.12 * Math.Exp(-time / 0.012)), 1, time => Math.Exp(-time / 0.055));
        // 2.14 is no whole multiple, so this partial does not blend into the tone as a harmonic
        // would; it also dies sooner.
        Wave.AddSine(sound, _ => frequency * 2.14, 0.25, time => Math.Exp(-time / 0.02));
        Wave.AddNoise(sound, seed, 2400, 0.8, 0.35, time => Math.Exp(-time / 0.004));
    }

    /// <summary>Four slightly offset claps, and their echo from the wall.</summary>
    private static void Clap(float[] sound, int seed)
    {
        // Each hand draws twice, first for its start and then for the frequency of its noise, so
        // another draw in between changes the rest of the clap.
        var chance = new Noise(seed);
        foreach (var (start, level) in new[] { (0, 0.5), (0.008, 0.7), (0.0175, 1), (0.0265, 0.8) })
        {
            // A view of the sound from this hand's start to the end. The clap is built in a buffer
            // of its own, where time 0 is the moment of the hand, and then added to the view at 0.
            var hand = sound.AsSpan(Wave.CountOf(start + 0.002 * chance.NextShare()));
            var clap = new float[hand.Length];
            // Counting up before each burst gives the four hands seed + 1 to seed + 8, and the
            // echo seed + 9.
            Wave.AddNoise(clap, ++seed, 1000 + 400 * chance.NextShare(), 1.3, level, time => Snap(time, 0.007));
            Wave.AddNoise(clap, ++seed, 2600, 1.2, 0.35 * level, time => Snap(time, 0.004));
            Wave.Add(clap, hand, 0);
        }
        // Written to the whole sound, so its time runs from the start of the drum and not from the
        // last hand.
        Wave.AddNoise(sound, ++seed, 1250, 1, 0.22, time => Wave.Hit(time, 0.02, 0.045));

        static double Snap(double time, double fall) => Wave.Soft(time, 0.0012) * Math.Exp(-time / fall);
    }
}
