namespace Marrowick.Engine;

/// <summary>
/// The game's only random number generator. Equal seeds give equal sequences, on every machine and version.
/// </summary>
public sealed class RandomSource
{
    /// <summary>The whole state; restoring it repeats the sequence from there.</summary>
    public ulong State { get; set; }

    public void Seed(int seed) => State = (uint)seed;

    /// <summary>Excludes the upper end. Returns the lower end when both are equal.</summary>
    public int Range(int from, int to)
    {
        if (to <= from)
            return from;
        return (int)(from + (long)(Next() % (ulong)((long)to - from)));
    }

    /// <summary>Includes both ends.</summary>
    public float Range(float from, float to) => from + (to - from) * ((Next() >> 40) / (float)0xFFFFFF);

    /// <summary>From 0 to 1, including both.</summary>
    public float Value => Range(0f, 1f);

    private ulong Next()
    {
        State += 0x9E3779B97F4A7C15;
        var z = State;
        z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9;
        z = (z ^ (z >> 27)) * 0x94D049BB133111EB;
        return z ^ (z >> 31);
    }
}
