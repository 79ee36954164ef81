/*
 * Plays three pitches on each instrument and measures the samples: tuning, peak, offset from zero
 * and what is left of high frequencies at the end. FrequencyIn and HighestIn do the measuring and
 * keep nothing between calls.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content.Tests;

public sealed class InstrumentTests
{
    private const double Second = Mixer.SampleRate;

    [Theory]
    [InlineData("pluck", "D3", "A4", "E6")]
    [InlineData("bass", "E1", "D2", "G3")]
    [InlineData("mandolin", "G3", "A4", "E6")]
    [InlineData("marimba", "C3", "A4", "E6")]
    [InlineData("glock", "F5", "D6", "C8")]
    [InlineData("reed", "E3", "A4", "E6")]
    [InlineData("whistle", "A4", "D5", "G6")]
    [InlineData("clarinet", "D3", "B4", "E6")]
    public void Each_note_is_in_tune_and_ends_without_a_click(string instrument, params string[] pitches)
    {
        foreach (var pitch in pitches)
        {
            var frequency = Pitch.FrequencyOf(pitch);
            var sound = Instruments.All[instrument].Play(new Note(frequency, 0.6, 0.8, 1));
            // 1200 times the binary logarithm gives cents. For A4, 440.5 Hz instead of 440 is
            // already 1.97 cents and just passes.
            Assert.InRange(1200 * Math.Log2(FrequencyIn(sound, frequency) / frequency), -2, 2);

            var peak = sound.Max(Math.Abs);
            Assert.InRange(peak, 0.02, 0.6);
            Assert.InRange(Math.Abs(sound.Average()) / peak, 0, 0.003);
            // Looks at the last 12 ms, where an abrupt end would show as high frequencies.
            Assert.InRange(HighestIn(sound[^Wave.CountOf(0.012)..]) / peak, 0, 0.001);
        }
    }

    /// <summary>Exact frequency near the given one, from the phase shift after some periods.</summary>
    private static double FrequencyIn(float[] sound, double near)
    {
        var start = 0.1 * Second;
        var distance = Math.Round(12 * Second / near);
        // Dividing subtracts the phases, and a note exactly at near gives a turn of 0. The turn is
        // known just within half a circle either way, so the true frequency must lie within near /
        // 24, about 18 Hz for A4.
        var turn = (PhaseAt(start + distance) / PhaseAt(start)).Phase;
        return near + turn * Second / (2 * Math.PI * distance);

        Complex PhaseAt(double from)
        {
            var sum = Complex.Zero;
            // Sixteen periods are read from each start, so the sound must last 0.1 seconds and 28
            // periods: about 0.78 seconds for E1 at 41.2 Hz.
            var count = (int)(16 * Second / near);
            for (var i = 0; i < count; i++)
            {
                var place = (int)from + i;
                // Fades both ends of the stretch to zero, which keeps neighbouring partials from
                // disturbing the phase.
                var window = 0.5 - 0.5 * Math.Cos(2 * Math.PI * i / count);
                sum += Complex.FromPolarCoordinates(window * sound[place], -2 * Math.PI * near * place / Second);
            }
            return sum;
        }
    }

    /// <summary>Peak of everything above 6 kHz.</summary>
    private static double HighestIn(float[] sound)
    {
        // Each filter takes the lows out of what the one before has left, which makes the cut
        // steeper than one filter could.
        var lows = new LowPass[] { new(6000), new(6000), new(6000) };
        return sound.Max(sample =>
        {
            double high = sample;
            for (var i = 0; i < lows.Length; i++)
                high -= lows[i].Next(high);
            return Math.Abs(high);
        });
    }
}
