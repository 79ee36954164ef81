/*
 * Renders a note by adding sine partials for two reeds into one buffer, then shapes their sum.
 * AddReed only adds, so Play starts from silence, calls it once for each reed and afterwards
 * applies level, swell, attack and stop to both at once.
 */
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Melodica, or a soft accordion: two reeds, the second slightly sharp.</summary>
internal sealed class Reed : Instrument
{
    private const double StopTime = 0.022;

    /// <summary>
    /// 7 cents, a factor of about 1.004: against 440 Hz the second reed beats 1.8 times per second.
    /// </summary>
    private static readonly double s_Sharp = Math.Pow(2, 7 / 1200.0);

    public override float[] Play(in Note note)
    {
        var sound = Wave.Silence(note.Length + 7 * StopTime);
        AddReed(sound, note, 1, 1);
        AddReed(sound, note, s_Sharp, 0.25);
        for (var i = 0; i < sound.Length; i++)
        {
            var time = i / (double)Mixer.SampleRate;
            var swell = time < 0.25 ? 1 : 1 + 0.035 * Math.Sin(2 * Math.PI * 4.9 * (time - 0.25));
            var stop = Math.Exp(-Math.Max(0, time - note.Length) / StopTime);
            sound[i] *= (float)(0.125 * note.Velocity * swell * stop * Wave.Soft(time, 0.035));
        }
        Wave.Close(sound, 0.03);
        return sound;
    }

    private static void AddReed(float[] into, in Note note, double detune, double level)
    {
        // Phases of the partials are multiples of the lowest one, so each follows from the previous by one more
        // rotation.
        var first = new (double Cos, double Sin)[into.Length];
        var phase = 0.0;
        for (var i = 0; i < into.Length; i++)
        {
            first[i] = (Math.Cos(phase), Math.Sin(phase));
            phase += 2 * Math.PI * detune * note.FrequencyAt(i / (double)Mixer.SampleRate) / Mixer.SampleRate;
        }

        var turned = first.ToArray();
        // The higher end of a slide sets the limit. A steady 440 Hz gets 20 partials, the last at
        // 8800 Hz.
        for (var k = 1; k * Math.Max(note.Frequency, note.LastFrequency) < 9000; k++)
        {
            var partLevel = level * (k % 2 == 0 ? 0.75 : 1) * Math.Pow(k, -1.1)
                / Math.Pow(1 + Math.Pow(k * note.Frequency / 3000, 2), 0.75);
            var (shiftSin, shiftCos) = Math.SinCos(0.3 * k * k);
            // Level still to be reached. It shrinks with each sample, with a time constant of 18
            // ms for the lowest partial and 36 ms for the tenth, so high partials enter more
            // slowly.
            var missing = partLevel;
            var start = Math.Exp(-1 / ((0.016 + 0.002 * k) * Mixer.SampleRate));
            for (var i = 0; i < into.Length; i++)
            {
                var (cos, sin) = turned[i];
                into[i] += (float)((partLevel - missing) * (sin * shiftCos + cos * shiftSin));
                missing *= start;
                // Adds the angle of the first partial, which turns partial k into k + 1 for the
                // next round; the array first must itself stay unchanged.
                turned[i] = (cos * first[i].Cos - sin * first[i].Sin, cos * first[i].Sin + sin * first[i].Cos);
            }
        }
    }
}
