namespace Marrowick.Content;

/// <summary>White noise with a mean square of 1, reproducible from its seed on every machine.</summary>
internal struct Noise(int seed)
{
    private ulong m_State = (ulong)(uint)seed * 0x9E3779B97F4A7C15 + 0xD1B54A32D192ED03;

    /// <summary>From 0 to 1.</summary>
    public double NextShare()
    {
        m_State += 0x9E3779B97F4A7C15;
        var mixed = (m_State ^ m_State >> 30) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ mixed >> 27) * 0x94D049BB133111EB;
        return (mixed ^ mixed >> 31) / (double)ulong.MaxValue;
    }

    public double Next() => (NextShare() - 0.5) * Math.Sqrt(12);
}
