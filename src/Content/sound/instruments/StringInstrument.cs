using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>
/// Plucked string (Karplus-Strong): the first period circulates through a filter that damps it, followed by the
/// resonance of the body.
/// </summary>
internal sealed class StringInstrument : Instrument
{
    /// <summary>Seconds up to which a note needs no tremolo.</summary>
    private const double LongestStroke = 0.3;

    /// <summary>Seconds to decay by 60 dB.</summary>
    public required Func<double, double> FallTime { get; init; }

    /// <summary>0 for a bright string, 0.5 for a dull one.</summary>
    public required double Dullness { get; init; }

    /// <summary>Cutoff frequency of the pluck in Hz, by velocity.</summary>
    public required Func<double, double> Cut { get; init; }

    /// <summary>Position of the pluck along the string.</summary>
    public required double Place { get; init; }

    /// <summary>Noise of the finger in the first period.</summary>
    public required double Noise { get; init; }

    /// <summary>Strokes per second by which long notes are held; 0 plucks each note once.</summary>
    public double Tremolo { get; init; }

    /// <summary>Level of the string without the body's resonance.</summary>
    public required double Direct { get; init; }

    public required (double Frequency, double Quality, double Level)[] Body { get; init; }

    /// <summary>Level of the low knock when a string is released.</summary>
    public double Knock { get; init; }

    public required double Lowest { get; init; }

    /// <summary>Seconds in which a stopped string falls to a third.</summary>
    public required double StopTime { get; init; }

    public required double Level { get; init; }

    public override float[] Play(in Note note)
    {
        var sound = Swing(note);
        if (Knock > 0)
            Wave.AddSine(sound, _ => 75, Knock, time => Math.Exp(-time / 0.012));
        Wave.CutBelow(sound, Lowest);
        var stop = Math.Exp(-1 / (StopTime * Mixer.SampleRate));
        var gain = Level * note.Velocity;
        var length = Wave.CountOf(note.Length);
        for (var i = 0; i < sound.Length; i++)
        {
            sound[i] = (float)(sound[i] * gain);
            if (i > length)
                gain *= stop;
        }
        Wave.Open(sound, 0.001);
        Wave.Close(sound, 0.03);
        return sound;
    }

    private float[] Swing(in Note note)
    {
        var first = Pluck(note);
        var period = Mixer.SampleRate / note.Frequency - Dullness;
        var delay = (int)(period - 0.3);
        // An all-pass filter adds the fraction of a sample that the delay lacks, to keep the string in tune.
        var rest = period - delay;
        var pass = (1 - rest) / (1 + rest);
        var kept = Math.Pow(10, -3 / (note.Frequency * FallTime(note.Frequency)));
        var body = Body.Select(part => Biquad.Band(part.Frequency, part.Quality)).ToArray();

        // Strokes come after whole periods, so that the string stays in phase.
        var stroke = Tremolo > 0 && note.Length > LongestStroke
            ? Math.Round(note.Frequency / Tremolo) * Mixer.SampleRate / note.Frequency
            : double.PositiveInfinity;
        var (start, strokes) = (0, 0);

        var y = new double[Wave.CountOf(note.Length + 7 * StopTime)];
        var sound = new float[y.Length];
        double lastLoss = 0, lastPass = 0;
        for (var n = 0; n < y.Length; n++)
        {
            if (n >= (strokes + 1) * stroke)
                (start, strokes) = (n, strokes + 1);
            var loss = (1 - Dullness) * At(n - delay) + Dullness * At(n - delay - 1);
            lastPass = pass * loss + lastLoss - pass * lastPass;
            lastLoss = loss;
            y[n] = kept * lastPass;
            if (n - start < first.Length)
            {
                // The plectrum damps the string, and strikes softer on its way back.
                y[n] = (strokes % 2 == 0 ? 1 : 0.7) * first[n - start] + (strokes > 0 ? 0.4 : 1) * y[n];
            }
            var heard = Direct * y[n];
            for (var i = 0; i < body.Length; i++)
                heard += Body[i].Level * body[i].Next(y[n]);
            sound[n] = (float)heard;
        }
        return sound;

        double At(int n) => n < 0 ? 0 : y[n];
    }

    /// <summary>Shape of the released string: one period.</summary>
    private double[] Pluck(in Note note)
    {
        var cut = Cut(note.Velocity);
        var tone = new double[(int)Math.Round(Mixer.SampleRate / note.Frequency)];
        for (var k = 1; k * note.Frequency < 9000; k++)
        {
            var level = Math.Sin(Math.PI * k * Place) / k / (1 + Math.Pow(k * note.Frequency / cut, 2));
            for (var i = 0; i < tone.Length; i++)
                tone[i] += level * Math.Sin(2 * Math.PI * k * i / tone.Length);
        }
        var noise = new Noise(note.Seed);
        var soft = new LowPass(cut);
        var finger = tone.Select(_ => soft.Next(noise.Next())).ToArray();
        var (toneLevel, fingerLevel) = (1 / MeanOf(tone), Noise / MeanOf(finger));
        for (var i = 0; i < tone.Length; i++)
            tone[i] = toneLevel * tone[i] + fingerLevel * finger[i];
        return tone;
    }

    private static double MeanOf(double[] sound) => Math.Sqrt(sound.Average(value => value * value));
}
