/*
 * Disturbs a running game at random, at most once per call of Perhaps. The constructor builds a
 * table of weighted pranks and a parallel array of counters; Perhaps draws from the table, counts
 * the hit and runs its action on the GameRun. ToString reports the counters by the same index.
 */
using System.Numerics;
using Marrowick.Driver;
using Marrowick.Engine;

namespace Marrowick.LongTests;

/// <summary>Random disturbances while the game is played.</summary>
internal sealed class Mischief
{
    private readonly GameRun m_Run;
    private readonly Random m_Chance;
    private readonly (string Name, int InThousand, Action Do)[] m_Pranks;
    private readonly int[] m_Counts;

    public Mischief(GameRun run, Random chance)
    {
        (m_Run, m_Chance) = (run, chance);
        m_Pranks =
        [
            ("taps", 40, () => run.Tap(Anywhere())),
            ("drags", 4, () => run.Drag(Anywhere(), Anywhere(), chance.NextDouble() / 2)),
            ("turns of the wheel", 3, () => run.Wheel(Anywhere(), chance.Next(-3, 4))),
            ("pauses and steps back", 8, () => run.Press(Key.Escape)),
            ("focus losses", 3, () => GoAway(PlatformEventKind.FocusLost, PlatformEventKind.FocusGained)),
            ("minimised windows", 2, () => GoAway(PlatformEventKind.Minimised, PlatformEventKind.Restored)),
            ("window sizes", 3, Resize),
        ];
        m_Counts = new int[m_Pranks.Length];
        run.Host.Send(new PlatformEvent(PlatformEventKind.FocusGained));
    }

    public override string ToString() =>
        string.Join(", ", m_Pranks.Select((prank, i) => $"{m_Counts[i]} {prank.Name}"));

    public void Perhaps()
    {
        // A stray tap there could end the game.
        if (m_Run.Host.Scenes.All.Any(static scene => scene.Name == "GenericConfirmation"))
            return;
        // More frequent between two shifts: these phases are short, and have the most to go wrong.
        var lot = m_Chance.Next(AutoPlayer.IsVenue(m_Run.TopScene) ? 1000 : 250);
        // The weights add up to 63, so a lot of 63 or more draws nothing: 63 in 1000 calls hit in
        // a venue, 63 in 250 elsewhere. A lot of 41 falls to 1 after taps and to -3 after drags,
        // so it is a drag.
        var drawn = Array.FindIndex(m_Pranks, prank => (lot -= prank.InThousand) < 0);
        if (drawn < 0)
            return;
        m_Counts[drawn]++;
        m_Pranks[drawn].Do();
    }

    private Vector2 Anywhere() =>
        Vector2.Round(m_Run.Host.Display.SafeArea.Size * new Vector2(m_Chance.NextSingle(), m_Chance.NextSingle()));

    private void GoAway(PlatformEventKind going, PlatformEventKind coming)
    {
        m_Run.Host.Send(new PlatformEvent(going));
        m_Run.Step(m_Chance.Next(2));
        // The random exponent gives 1 to 1000 seconds with short absences as likely as long ones:
        // 0.5 gives about 32.
        m_Run.Skip(Math.Pow(1000, m_Chance.NextDouble()));
        m_Run.Host.Send(new PlatformEvent(coming));
    }

    /// <summary>Aspect ratios from 4:3 to 21:9.</summary>
    private void Resize()
    {
        var height = m_Chance.Next(600, 1600);
        // The upper bound 211 is exclusive, so 120/90 is 4:3 and 210/90 is 21:9. Multiplying
        // before dividing keeps the fraction that integer division would drop.
        m_Run.Resize(height * m_Chance.Next(120, 211) / 90, height);
    }
}
