/*
 * Makes stereo reverb from a mono input: a few early echoes read from a ring of past input, and
 * eight delay lines that feed each other and ring out. Next is Answer scaled by a level that
 * FindLevel measures once for the class. An instance keeps the state of one stream, so it needs
 * one call per sample, in order.
 */
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Reverb of a small room.</summary>
internal sealed class Room
{
    private const int Wait = Mixer.SampleRate / 100;

    private static readonly int[] s_Lengths = [743, 877, 1031, 1187, 1361, 1543, 1753, 1987];

    /// <summary>Delays in samples after the pre-delay, and their levels.</summary>
    private static readonly (int Delay, double Left, double Right)[] s_Echoes =
        [(624, 0.30, 0.12), (912, 0.09, 0.27), (1296, 0.18, 0.07), (1632, 0.06, 0.17)];

    /// <summary>
    /// A line loses 60 dB per 36,000 samples whatever its length: a pass through 743 samples costs
    /// 1.24 dB, one through 1987 costs 3.31 dB.
    /// </summary>
    private static readonly double[] s_Losses =
        [.. s_Lengths.Select(length => Wave.Gain(-60 * length / 36_000.0))];

    /// <summary>
    /// Must stay below the other static fields: they are set in textual order, and FindLevel builds
    /// a Room that reads them.
    /// </summary>
    private static readonly double s_Level = FindLevel();

    private readonly double[][] m_Lines = [.. s_Lengths.Select(length => new double[length])];
    private readonly double[] m_Soft = new double[s_Lengths.Length];
    /// <summary>
    /// Must hold more samples than the longest delay passed to Past.
    /// </summary>
    private readonly double[] m_Past = new double[2048];
    private LowPass m_LowLeft = new(180);
    private LowPass m_LowRight = new(180);
    private int m_Time;

    /// <summary>Returns the reverb for the next sample.</summary>
    public (float Left, float Right) Next(double input)
    {
        var (left, right) = Answer(input);
        return ((float)(s_Level * left), (float)(s_Level * right));
    }

    private (double Left, double Right) Answer(double input)
    {
        m_Past[m_Time % m_Past.Length] = input;
        double left = 0, right = 0, sum = 0;
        foreach (var echo in s_Echoes)
        {
            left += echo.Left * Past(echo.Delay);
            right += echo.Right * Past(echo.Delay);
        }

        Span<double> heard = stackalloc double[s_Lengths.Length];
        for (var i = 0; i < heard.Length; i++)
        {
            // The slot is read here before it is overwritten below, so it holds the value from one
            // line length ago.
            m_Soft[i] = 0.38 * m_Soft[i] + 0.62 * m_Lines[i][m_Time % s_Lengths[i]];
            heard[i] = m_Soft[i] * s_Losses[i];
            sum += heard[i];
            left += i % 2 == 0 ? 0.35 * heard[i] : -0.35 * heard[i];
            right += i % 4 < 2 ? 0.35 * heard[i] : -0.35 * heard[i];
        }
        var late = Past(Wait);
        // Subtracting a quarter of the sum, 2 / 8 for eight lines, mixes the lines without
        // changing their energy; another number of lines needs another divisor.
        for (var i = 0; i < heard.Length; i++)
            m_Lines[i][m_Time % s_Lengths[i]] = heard[i] - sum / 4 + (i % 2 == 0 ? late : -late);
        m_Time++;
        return (left - m_LowLeft.Next(left), right - m_LowRight.Next(right));
    }

    private double Past(int delay) => m_Past[(m_Time - delay + m_Past.Length) % m_Past.Length];

    /// <summary>Returns the gain at which the reverb of a click has the same energy as the click.</summary>
    private static double FindLevel()
    {
        var room = new Room();
        var energy = 0.0;
        for (var i = 0; i < 2 * Mixer.SampleRate; i++)
        {
            var (left, right) = room.Answer(i == 0 ? 1 : 0);
            energy += left * left + right * right;
        }
        return 1 / Math.Sqrt(energy);
    }
}
