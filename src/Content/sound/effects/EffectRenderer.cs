/*
 * Turns the parts of an effect into samples, one array for each entry of Effect.Shifts and in the
 * same order, on which Effect.TakesOf relies. For each take, Play picks a sound source by the kind
 * of each part, Mix adds the parts up with reverb and cuts the end, and the result is scaled to
 * the level of the effect. All randomness comes from seeds derived from the name, take and part,
 * so rendering is repeatable.
 */
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Renders the takes of an effect with reverb.</summary>
internal sealed class EffectRenderer(Effect effect)
{
    private const double Velocity = 0.8;

    /// <summary>Decibels sent to the reverb.</summary>
    private const double Send = -15;

    /// <summary>Decibels below the peak at which the end of a sound is cut.</summary>
    private const double Unheard = -46;

    /// <summary>
    /// Part kinds that Play does not handle itself are looked up here, so a new instrument needs an
    /// entry before a list can use it.
    /// </summary>
    private static readonly Dictionary<string, string> s_Instruments = new()
    {
        ["plk"] = "pluck", ["mar"] = "marimba", ["glk"] = "glock", ["rd"] = "reed", ["whs"] = "whistle",
    };

    public float[][] Render() => [.. effect.Shifts.Index().Select(take => RenderTake(take.Index, take.Item))];

    private float[] RenderTake(int take, double shift)
    {
        // Computed by hand because string hash codes differ between runs. For "ab", take 0 gives
        // 31 * 97 + 98 = 3105, and its second part gets 3115.
        var seed = effect.Name.Aggregate(1000 * take, (sum, letter) => 31 * sum + letter);
        var parts = effect.Parts.Index()
            .Select(part => (part.Item, Sound: Play(part.Item, take, Pitch.RatioOf(shift), seed + 10 * part.Index)))
            .ToArray();
        // A loop has no end to cut.
        var sound = effect.Loops && parts is [var only] ? only.Sound : Mix(parts);
        // Levels of parts therefore matter only relative to each other. A take measured at -14
        // with a target of -20 is lowered by 6 dB.
        Wave.Scale(sound, Wave.Gain(effect.Level - Loudness.OfHit(sound)));
        return sound;
    }

    private static float[] Mix((EffectPart Part, float[] Sound)[] parts)
    {
        // The latest end of any part decides, not the last part in the list. One more second
        // leaves room for the reverb to fade.
        var length = parts.Max(part => Wave.CountOf(part.Part.Start) + part.Sound.Length);
        var mix = new float[length + Mixer.SampleRate];
        foreach (var (part, sound) in parts)
            Wave.Add(sound, mix, Wave.CountOf(part.Start), Wave.Gain(part.Level));

        // The room carries its echoes from sample to sample, so each take needs a new one and the
        // samples must go through in order.
        var room = new Room();
        var send = Wave.Gain(Send);
        for (var i = 0; i < mix.Length; i++)
        {
            var (left, right) = room.Next(send * mix[i]);
            mix[i] += (left + right) / 2;
        }
        Wave.CutBelow(mix, 45);
        return CutEnd(mix);
    }

    /// <summary>Cuts the inaudible end.</summary>
    private static float[] CutEnd(float[] sound)
    {
        const int Step = Mixer.SampleRate / 100;
        // RMS of each 10 ms. The limit below is relative to the loudest of these steps, not to the
        // highest sample.
        var steps = sound.Chunk(Step).Select(step => Math.Sqrt(step.Average(sample => sample * sample))).ToArray();
        var least = steps.Max() * Wave.Gain(Unheard);
        // Keeps everything up to the last step above the limit, so quiet gaps inside the sound
        // survive. The last chunk may be shorter than a step, hence the minimum.
        var cut = sound[..Math.Min(sound.Length, (Array.FindLastIndex(steps, step => step > least) + 1) * Step)];
        Wave.Close(cut, 0.04);
        return cut;
    }

    /// <summary>
    /// The shift of the take reaches only cups, wood and instruments. Sines and air vary by take
    /// through a list of frequencies in Slide, and air also through its random factor, which is
    /// exactly 1 without the option.
    /// </summary>
    private float[] Play(EffectPart part, int take, double shift, int seed) => part.Kind switch
    {
        "sin" => PlaySine(part, take),
        "nse" => PlayAir(part, take, Stray("air", seed), seed),
        "cup" => Ring(part, take, shift * Stray("cups", seed),
            [new(1, 1, 1), new(2.32, 0.5, 0.6), new(4.25, 0.25, 0.35), new(6.63, 0.1, 0.2)]),
        "wood" => Knock(part, take, shift, seed),
        "shk" => Instruments.Drums['x'].Play(new Note(0, 0, Velocity, seed)),
        "clap" => Instruments.Drums['c'].Play(new Note(0, 0, Velocity, seed)),
        "sizzle" => Sizzle.Play(part.Time(0), seed),
        _ => PlayNote(part, take, shift, seed),
    };

    /// <summary>Random factor around 1 for sounds without a fixed pitch.</summary>
    private double Stray(string option, int seed) =>
        1 + effect.Option(option) / 100 * (2 * new Noise(seed).NextShare() - 1);

    /// <summary>
    /// Both ends are multiplied by the shift, so a slide keeps its interval. The length is optional
    /// and defaults to 0.28 s.
    /// </summary>
    private static float[] PlayNote(EffectPart part, int take, double shift, int seed)
    {
        var (first, last) = part.Slide(take);
        var length = part.Words.Length > 1 ? part.Time(1) : 0.28;
        return Instruments.All[s_Instruments[part.Kind]].Play(
            new Note(shift * first, length, Velocity, seed) { LastFrequency = shift * last });
    }

    /// <summary>
    /// The glide is timed by the fall alone: "2/80" lasts 82 ms and reaches the last frequency
    /// after 40 ms.
    /// </summary>
    private static float[] PlaySine(EffectPart part, int take)
    {
        var (first, last) = part.Slide(take);
        var (rise, fall) = part.Times(1);
        var sound = Wave.Silence(rise + fall);
        Wave.AddSine(sound, Glide(first, last, fall), 0.4, Shape(rise, fall));
        return sound;
    }

    private static float[] PlayAir(EffectPart part, int take, double shift, int seed)
    {
        var (first, last) = part.Slide(take);
        var (rise, fall) = part.Times(2);
        var sound = Wave.Silence(rise + fall);
        // The first character of the word is a prefix and is skipped.
        var quality = EffectPart.Number(part.Words[1][1..]);
        Wave.AddGust(
            sound, seed, Glide(shift * first, shift * last, rise + fall), quality, 0.6, Shape(rise, fall));
        return sound;
    }

    /// <summary>
    /// Fall times of the partials come in as shares of the length: 0.6 of 400 ms is 0.24 s. Only
    /// the first frequency of a slide counts.
    /// </summary>
    private static float[] Ring(EffectPart part, int take, double shift, Partial[] partials)
    {
        var time = part.Time(1);
        var sound = Wave.Silence(time);
        Wave.AddRing(sound, shift * part.Slide(take).First, 0.3,
            Array.ConvertAll(partials, partial => partial with { FallTime = partial.FallTime * time }));
        return sound;
    }

    private static float[] Knock(EffectPart part, int take, double shift, int seed)
    {
        var sound = Ring(part, take, shift, [new(1, 1, 1), new(1.51, 0.5, 0.7), new(2.7, 0.25, 0.4)]);
        // This click has a fixed frequency, so it stays the same while the ring is shifted.
        Wave.AddNoise(sound, seed, 900, 0.8, 0.14, time => Math.Exp(-time / 0.002));
        return sound;
    }

    /// <summary>Pitch slide that reaches its end after half of the time.</summary>
    private static Func<double, double> Glide(double first, double last, double length) =>
        time => first * Math.Pow(last / first, Math.Min(1, 2 * time / length));

    /// <summary>
    /// Falls by 60 dB over the fall time, starting when the rise is over; halfway it is at -30 dB.
    /// </summary>
    private static Func<double, double> Shape(double rise, double fall) =>
        time => Wave.Soft(time, rise) * Math.Pow(10, -3 * Math.Max(0, time - rise) / fall);
}
