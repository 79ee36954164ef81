using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Building blocks of instruments and effects. All times are seconds.</summary>
internal static class Wave
{
    /// <summary>Highest frequency of any tone, in Hz.</summary>
    public const double Highest = 20_000;

    public static int CountOf(double seconds) => (int)Math.Round(seconds * Mixer.SampleRate);

    public static float[] Silence(double seconds) => new float[CountOf(seconds)];

    /// <summary>Converts decibels to a factor.</summary>
    public static double Gain(double decibels) => Math.Pow(10, decibels / 20);

    /// <summary>Factor per sample for a decay of 60 dB in this time.</summary>
    public static double Fall60(double seconds) => Math.Pow(10, -3 / (seconds * Mixer.SampleRate));

    /// <summary>Smooth attack from 0 to 1.</summary>
    public static double Soft(double time, double rise) =>
        time >= rise ? 1 : 0.5 - 0.5 * Math.Cos(Math.PI * time / rise);

    /// <summary>Exponential attack and decay, for things that are struck or shaken.</summary>
    public static double Hit(double time, double rise, double fall) =>
        (1 - Math.Exp(-time / rise)) * Math.Exp(-time / fall);

    /// <summary>Adds decaying tones, each with its own time to fall by 60 dB.</summary>
    public static void AddRing(float[] into, double frequency, double level, params ReadOnlySpan<Partial> partials)
    {
        foreach (var partial in partials)
        {
            if (frequency * partial.Ratio > Highest)
                continue;
            // Each sample follows from the last two, which is faster than a sine per sample.
            var fall = Fall60(partial.FallTime);
            var angle = 2 * Math.PI * frequency * partial.Ratio / Mixer.SampleRate;
            var (older, old) = (-Math.Sin(angle) / fall, 0.0);
            var (turn, loss) = (2 * fall * Math.Cos(angle), fall * fall);
            for (var i = 0; i < into.Length; i++)
            {
                into[i] += (float)(level * partial.Level * old);
                (older, old) = (old, turn * old - loss * older);
            }
        }
    }

    /// <summary>Adds band-pass noise with an envelope.</summary>
    public static void AddNoise(
        float[] into, int seed, double frequency, double quality, double level, Func<double, double> shape)
    {
        var noise = new Noise(seed);
        var band = Biquad.Band(frequency, quality);
        for (var i = 0; i < into.Length; i++)
            into[i] += (float)(level * shape(i / (double)Mixer.SampleRate) * band.Next(noise.Next()));
    }

    /// <summary>Adds a whoosh: band-pass noise whose frequency changes over time.</summary>
    public static void AddGust(
        float[] into, int seed, Func<double, double> frequency, double quality, double level,
        Func<double, double> shape)
    {
        var noise = new Noise(seed);
        var band = new SweptBand(quality);
        double first = 0, second = 0;
        for (var i = 0; i < into.Length; i++)
        {
            var time = i / (double)Mixer.SampleRate;
            var centre = frequency(time);
            var kept = Math.Exp(-2 * Math.PI * 1.6 * centre / Mixer.SampleRate);
            first = kept * first + (1 - kept) * noise.Next();
            second = kept * second + (1 - kept) * first;
            into[i] += (float)(level * shape(time) * band.Next(second, centre));
        }
    }

    /// <summary>Adds a sine whose frequency changes over time.</summary>
    public static void AddSine(
        float[] into, Func<double, double> frequency, double level, Func<double, double> shape)
    {
        var phase = 0.0;
        for (var i = 0; i < into.Length; i++)
        {
            var time = i / (double)Mixer.SampleRate;
            into[i] += (float)(level * shape(time) * Math.Sin(phase));
            phase += 2 * Math.PI * frequency(time) / Mixer.SampleRate;
        }
    }

    /// <summary>Mixes a sound into another from a sample on, cut off at the end of the buffer.</summary>
    public static void Add(ReadOnlySpan<float> sound, Span<float> into, int start, double level = 1)
    {
        var count = Math.Min(sound.Length, into.Length - start);
        for (var i = 0; i < count; i++)
            into[start + i] += (float)(level * sound[i]);
    }

    public static void Scale(Span<float> sound, double level)
    {
        for (var i = 0; i < sound.Length; i++)
            sound[i] = (float)(sound[i] * level);
    }

    /// <summary>Fades in smoothly.</summary>
    public static void Open(Span<float> sound, double seconds)
    {
        var count = Math.Min(CountOf(seconds), sound.Length);
        for (var i = 0; i < count; i++)
            sound[i] *= (float)Soft(i, count);
    }

    /// <summary>Fades out smoothly.</summary>
    public static void Close(Span<float> sound, double seconds)
    {
        var count = Math.Min(CountOf(seconds), sound.Length);
        for (var i = 0; i < count; i++)
            sound[^(i + 1)] *= (float)Soft(i, count);
    }

    /// <summary>High-pass filter.</summary>
    public static void CutBelow(Span<float> sound, double frequency)
    {
        var low = new LowPass(frequency);
        for (var i = 0; i < sound.Length; i++)
            sound[i] -= (float)low.Next(sound[i]);
    }
}
