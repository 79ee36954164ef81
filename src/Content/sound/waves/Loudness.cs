using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Loudness as perceived by a listener, who hears low frequencies less: ITU-R BS.1770.</summary>
internal static class Loudness
{
    private const int Step = Mixer.SampleRate / 10;

    /// <summary>LUFS of a whole piece, without its silent parts.</summary>
    public static double OfMusic(params float[][] sides)
    {
        // Windows of 0.4 s, starting every 0.1 s.
        var steps = PowerOf(sides, Step);
        var stretches = Enumerable.Range(0, steps.Length - 3).Select(i => steps.AsSpan(i, 4).ToArray().Average());
        var heard = stretches.Where(power => LevelOf(power) > -70).ToArray();
        var gate = LevelOf(heard.Average()) - 10;
        return LevelOf(heard.Where(power => LevelOf(power) > gate).Average());
    }

    /// <summary>LUFS of the loudest 50 ms.</summary>
    public static double OfHit(params float[][] sides)
    {
        const int Parts = 10;
        var parts = PowerOf(sides, Mixer.SampleRate / 20 / Parts);
        return LevelOf(Enumerable.Range(0, Math.Max(1, parts.Length - Parts + 1))
            .Max(i => parts.Skip(i).Take(Parts).Sum() / Parts));
    }

    private static double LevelOf(double power) => -0.691 + 10 * Math.Log10(power + 1e-12);

    /// <summary>Mean power of each step, summed over both channels.</summary>
    private static double[] PowerOf(float[][] sides, int step)
    {
        var power = new double[Math.Max(1, sides[0].Length / step)];
        foreach (var side in sides)
        {
            var head = new Biquad(
                1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585);
            var ear = new Biquad(1, -2, 1, -1.99004745483398, 0.99007225036621);
            for (var i = 0; i < Math.Min(side.Length, power.Length * step); i++)
            {
                var heard = ear.Next(head.Next(side[i]));
                power[i / step] += heard * heard / step;
            }
        }
        return power;
    }
}
