namespace Marrowick.Engine;

/// <summary>
/// Keeps the sum below full strength. It hears each block before it lets it go, so it turns down before a loud moment
/// and not in the middle of it.
/// </summary>
internal sealed class Limiter
{
    /// <summary>1 dB below the loudest sample that there is.</summary>
    private const float Ceiling = 0.891f;

    /// <summary>For each block: 3 dB come back in a fifth of a second.</summary>
    private const float Recovery = 0.005f;

    private readonly float[] m_Waiting = new float[Mixer.BlockLength * Mixer.Channels];
    private float m_WaitingNeeds = 1;
    private float m_Gain = 1;

    /// <summary>Takes a block and gives back the one before.</summary>
    public void Exchange(Span<float> block)
    {
        var peak = 0f;
        foreach (var sample in block)
            peak = Math.Max(peak, Math.Abs(sample));
        var needs = peak > Ceiling ? Ceiling / peak : 1;

        // Both ends of a block's way suit it, so all between them does.
        var next = Math.Min(Math.Min(needs, m_WaitingNeeds), m_Gain + Recovery);
        var step = (next - m_Gain) / Mixer.BlockLength;
        for (var i = 0; i < block.Length; i += Mixer.Channels)
        {
            m_Gain += step;
            (block[i], m_Waiting[i]) = (m_Waiting[i] * m_Gain, block[i]);
            (block[i + 1], m_Waiting[i + 1]) = (m_Waiting[i + 1] * m_Gain, block[i + 1]);
        }
        m_Gain = next;
        m_WaitingNeeds = needs;
    }
}
