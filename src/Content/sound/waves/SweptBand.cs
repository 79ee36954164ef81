using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Band-pass filter with a gain of 1 at its frequency, which may change with every sample.</summary>
internal struct SweptBand(double quality)
{
    private double m_Band;
    private double m_Low;

    public double Next(double input, double frequency)
    {
        var turn = Math.Tan(Math.PI * frequency / Mixer.SampleRate);
        var band = (m_Band + turn * (input - m_Low)) / (1 + turn * (turn + 1 / quality));
        var low = m_Low + turn * band;
        m_Band = 2 * band - m_Band;
        m_Low = 2 * low - m_Low;
        return band / quality;
    }
}
