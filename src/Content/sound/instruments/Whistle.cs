/*
 * Computes a note sample by sample: four sine partials share one running phase, filtered noise
 * adds the breath, and attack, stop and velocity scale the sum. FrequencyAt gives the pitch at
 * each moment, by which Play advances the phase.
 */
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Hollow, breathy whistle that slides up to its note.</summary>
internal sealed class Whistle : Instrument
{
    private const double StopTime = 0.02;

    private static readonly double[] s_Partials = [1, 0.13, 0.05, 0.015];

    public override float[] Play(in Note note)
    {
        var sound = Wave.Silence(note.Length + 7 * StopTime);
        var noise = new Noise(note.Seed);
        var near = Biquad.Band(note.Frequency, 9);
        var air = Biquad.Band(3200, 0.8);
        var phase = 0.0;
        for (var i = 0; i < sound.Length; i++)
        {
            var time = i / (double)Mixer.SampleRate;
            var tone = 0.0;
            for (var k = 0; k < s_Partials.Length; k++)
                tone += s_Partials[k] * Math.Sin((k + 1) * phase);
            var gust = noise.Next();
            // Breath is strongest at the onset: the factor falls from 3 towards 1 with a time
            // constant of 30 ms.
            var breath = 0.1 * (1 + 2 * Math.Exp(-time / 0.03)) * (near.Next(gust) + 0.35 * air.Next(gust));

            var stop = Math.Exp(-Math.Max(0, time - note.Length) / StopTime);
            var rise = Wave.Soft(time, 0.028);
            sound[i] = (float)(0.16 * note.Velocity * rise * stop * (tone + breath));
            phase += 2 * Math.PI * FrequencyAt(note, time) / Mixer.SampleRate;
        }
        Wave.Close(sound, 0.03);
        return sound;
    }

    private static double FrequencyAt(in Note note, double time)
    {
        var cents = -45 * Math.Exp(-time / 0.03);
        // Vibrato fades in from 0.22 s to 0.37 s; its sine starts at 0 there, so the pitch does
        // not jump.
        if (time > 0.22)
            cents += 14 * Math.Min(1, (time - 0.22) / 0.15) * Math.Sin(2 * Math.PI * 5.3 * (time - 0.22));
        return note.FrequencyAt(time) * Math.Pow(2, cents / 1200);
    }
}
