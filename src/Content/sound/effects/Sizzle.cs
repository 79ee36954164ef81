/*
 * Builds the loop from filtered noise with random crackles on top, rendered slightly too long so
 * that the surplus can be blended into the start. The same seed gives the same loop.
 */
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Endless loop of fat sizzling on a griddle.</summary>
internal static class Sizzle
{
    private const int CracklesPerSecond = 45;

    /// <summary>Seconds of the crossfade from the end to the start.</summary>
    private const double Overlap = 0.1;

    public static float[] Play(double seconds, int seed)
    {
        var sound = Wave.Silence(seconds + Overlap);
        // The swell has a period of exactly one loop, so its phase matches where the surplus
        // overlaps the start.
        Wave.AddNoise(sound, seed, 5200, 0.7, 1, time => 1 + 0.25 * Math.Sin(2 * Math.PI * time / seconds));
        foreach (var cut in new[] { 3200, 5000 })
        {
            var low = new LowPass(cut);
            for (var i = 0; i < sound.Length; i++)
                sound[i] = (float)low.Next(sound[i]);
        }
        // Added after the low-pass filters, which would otherwise dull the crackles.
        AddCrackles(sound, seed + 1);

        var loop = sound[..Wave.CountOf(seconds)];
        var count = sound.Length - loop.Length;
        for (var i = 0; i < count; i++)
        {
            // Equal-power crossfade: for noise the powers add up, not the amplitudes.
            var (sin, cos) = Math.SinCos(Math.PI / 2 * i / count);
            // At i = 0 only the surplus counts, and its first sample directly follows the last one
            // of the loop, so the seam is continuous. The loop must be at least as long as the
            // overlap.
            loop[i] = (float)(loop[i] * sin + sound[loop.Length + i] * cos);
        }
        return loop;
    }

    private static void AddCrackles(float[] sound, int seed)
    {
        var chance = new Noise(seed);
        for (var i = 0; i < CracklesPerSecond * sound.Length / Mixer.SampleRate; i++)
        {
            var length = 0.004 + 0.01 * chance.NextShare();
            var crackle = Wave.Silence(length);
            Wave.AddNoise(crackle, ++seed, 2500 + 4500 * chance.NextShare(), 2, 0.5 + 1.5 * chance.NextShare(),
                time => Wave.Soft(time, 0.0005) * Math.Pow(10, -3 * time / length));
            Wave.Add(crackle, sound, (int)(chance.NextShare() * (sound.Length - crackle.Length)));
        }
    }
}
