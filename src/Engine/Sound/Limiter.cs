namespace Marrowick.Engine;

/// <summary>
/// Limits the volume of the mix. Looks ahead by one block, so that it turns down before a loud moment.
/// </summary>
internal sealed class Limiter
{
    /// <summary>Maximum sample value: 1 dB below full scale.</summary>
    private const float Ceiling = 0.891f;

    /// <summary>Change of the gain per block, which recovers 3 dB in 0.2 seconds.</summary>
    private const float Recovery = 0.005f;

    private readonly float[] m_Waiting = new float[Mixer.BlockLength * Mixer.Channels];
    private float m_WaitingNeeds = 1;
    private float m_Gain = 1;

    /// <summary>Takes a block and returns the previous one.</summary>
    public void Exchange(Span<float> block)
    {
        var peak = 0f;
        foreach (var sample in block)
            peak = Math.Max(peak, Math.Abs(sample));
        var needs = peak > Ceiling ? Ceiling / peak : 1;

        // The gain is linear over a block, so it is safe everywhere when it is at both ends.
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
