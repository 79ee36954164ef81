using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Low-pass filter; input minus output is a high-pass.</summary>
internal struct LowPass(double frequency)
{
    private readonly double m_Kept = Math.Exp(-2 * Math.PI * frequency / Mixer.SampleRate);
    private double m_Value;

    public double Next(double input) => m_Value = m_Kept * m_Value + (1 - m_Kept) * input;
}
