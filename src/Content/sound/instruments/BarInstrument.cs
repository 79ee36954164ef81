namespace Marrowick.Content;

/// <summary>Mallet instrument with bars of wood or metal.</summary>
internal sealed class BarInstrument : Instrument
{
    /// <summary>Partials: frequency ratio, level by velocity, and decay time relative to the lowest.</summary>
    public required (double Ratio, Func<double, double> Level, double FallShare)[] Partials { get; init; }

    /// <summary>Seconds to decay by 60 dB.</summary>
    public required Func<double, double> FallTime { get; init; }

    public required double Rise { get; init; }

    /// <summary>Level of the mallet's own sound.</summary>
    public double Mallet { get; init; }

    public required double Level { get; init; }

    public override float[] Play(in Note note)
    {
        var (frequency, velocity) = (note.Frequency, note.Velocity);
        var fall = FallTime(frequency);
        var sound = Wave.Silence(fall);
        Wave.AddRing(sound, frequency, Level * velocity,
            [.. Partials.Select(part => new Partial(part.Ratio, part.Level(velocity), part.FallShare * fall))]);
        if (Mallet > 0)
        {
            Wave.AddNoise(sound, note.Seed, Math.Min(900, 2.2 * frequency), 1.2, Level * Mallet * velocity * velocity,
                time => Math.Exp(-time / 0.004));
        }
        Wave.Open(sound, Rise);
        Wave.Close(sound, 0.06);
        return sound;
    }
}
