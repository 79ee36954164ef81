using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Takes the edge off what lies above a frequency; the input less the output is what lies above.</summary>
internal struct LowPass(double frequency)
{
    private readonly double m_Kept = Math.Exp(-2 * Math.PI * frequency / Mixer.SampleRate);
    private double m_Value;

    public double Next(double input) => m_Value = m_Kept * m_Value + (1 - m_Kept) * input;
}
