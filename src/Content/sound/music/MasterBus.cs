/*
 * Sums the layers into a mix, measures the mix, and applies each gain to the layers and the mix
 * alike, so that the next measurement sees the result of the last. The first levelling puts the
 * mix where the fixed threshold of Even expects it; the second makes up for what the compression
 * took. Layers are changed in place.
 */
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>
/// Normalizes the loudness of a piece and compresses it. All layers get the gain of the whole mix, so that they still
/// add up to it.
/// </summary>
internal sealed class MasterBus(bool loops)
{
    public const double Loud = -20;

    private const int Step = 32;

    public void Apply(Stereo[] layers)
    {
        var whole = new Stereo(layers[0].Length);
        foreach (var layer in layers)
        {
            Wave.Add(layer.Left, whole.Left, 0);
            Wave.Add(layer.Right, whole.Right, 0);
        }

        ScaleAll(whole, layers, BringToLevel(whole));
        ScaleAll(whole, layers, Even(whole));
        ScaleAll(whole, layers, BringToLevel(whole));
    }

    private static void ScaleAll(Stereo whole, Stereo[] layers, Func<int, double> gain)
    {
        foreach (var side in layers.Append(whole).SelectMany(sound => sound.Sides))
        {
            for (var i = 0; i < side.Length; i++)
                side[i] = (float)(side[i] * gain(i));
        }
    }

    private static Func<int, double> BringToLevel(Stereo whole)
    {
        var gain = Wave.Gain(Loud - Loudness.OfMusic(whole.Sides));
        return _ => gain;
    }

    private Func<int, double> Even(Stereo whole)
    {
        // One point more than there are steps, because the last sample also reads the point after
        // its own: 100 samples make 4 steps and 5 points.
        var steps = new double[(whole.Length + Step - 1) / Step + 1];
        var cut = 0.0;
        // A loop is run through twice, so that its start inherits the reduction left at its end.
        for (var round = loops ? 0 : 1; round < 2; round++)
        {
            for (var i = 0; i < steps.Length; i++)
            {
                steps[i] = cut;
                // Above -21 dB half of the excess is cut, at most 6 dB: -15 dB gives 3, and -9 dB
                // or more gives 6.
                var wanted = Math.Clamp((PowerAt(whole, i * Step) + 21) / 2, 0, 6);
                cut += (wanted - cut) * (1 - Math.Exp(-Step / (Mixer.SampleRate * (wanted > cut ? 0.015 : 0.22))));
            }
        }
        var gains = Array.ConvertAll(steps, step => Wave.Gain(-step));
        return i => gains[i / Step] + (gains[i / Step + 1] - gains[i / Step]) * (i % Step) / Step;
    }

    /// <summary>Mean power of a step, in dB.</summary>
    private static double PowerAt(Stereo whole, int start)
    {
        var power = 0.0;
        for (var i = start; i < Math.Min(start + Step, whole.Length); i++)
            power += whole.Left[i] * whole.Left[i] + whole.Right[i] * whole.Right[i];
        return 10 * Math.Log10(power / (2 * Step) + 1e-12);
    }
}
