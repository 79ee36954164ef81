/*
 * Lets tests see which runs were settled, and in what order. One call joins the player to the
 * runs, the settling methods each add a line to a saved list, and another call shows that list.
 */
namespace Marrowick.Server.Tests;

/// <summary>Records settled runs.</summary>
internal static class ClosingFeature
{
    [Call("test/join")]
    public static void Join(Turn turn)
    {
        Runs.Join(turn, Calendar.RunAround(RunKind.WeeklyOffers, turn.Now));
        Runs.Join(turn, Calendar.RunAround(RunKind.MapEvent, turn.Now));
        // Joined twice on purpose of the list: a run settled twice would show up as a repeated
        // line.
        Runs.Join(turn, Calendar.RunAround(RunKind.MapEvent, turn.Now));
    }

    [Call("test/closed")]
    public static object Show(Turn turn) => new { Closed = string.Join(", ", turn.State<ClosedRuns>().Names) };

    /// <summary>
    /// Declared before CloseEvent but due seven days later, so declaration order differs from due
    /// order.
    /// </summary>
    [Settles(RunKind.MapEvent, Delay = 7 * Calendar.MillisecondsPerDay)]
    public static void Forget(Turn turn, Run run) => Note(turn, "map event forgotten");

    [Settles(RunKind.MapEvent)]
    public static void CloseEvent(Turn turn, Run run) => Note(turn, "map event over");

    [Settles(RunKind.WeeklyOffers)]
    public static void CloseOffers(Turn turn, Run run) => Note(turn, "weekly offers over");

    private static void Note(Turn turn, string name) => turn.State<ClosedRuns>().Names.Add(name);

    [Saved("closed runs")]
    internal sealed class ClosedRuns
    {
        public List<string> Names { get; set; } = [];
    }
}
