/*
 * Runs a recursive filter one sample per call of Next, whose two stored values carry the past, so
 * each channel needs an instance of its own, called in sample order.
 */
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Second-order filter.</summary>
internal struct Biquad(double b0, double b1, double b2, double a1, double a2)
{
    private double m_First;
    private double m_Second;

    /// <summary>Band-pass filter with a gain of 1 at the frequency.</summary>
    public static Biquad Band(double frequency, double quality)
    {
        var angle = 2 * Math.PI * frequency / Mixer.SampleRate;
        var width = Math.Sin(angle) / (2 * quality);
        // All coefficients are divided by this, because Next assumes a factor of 1 for the output.
        var whole = 1 + width;
        return new Biquad(width / whole, 0, -width / whole, -2 * Math.Cos(angle) / whole, (1 - width) / whole);
    }

    public double Next(double input)
    {
        var output = b0 * input + m_First;
        m_First = b1 * input - a1 * output + m_Second;
        m_Second = b2 * input - a2 * output;
        return output;
    }
}
