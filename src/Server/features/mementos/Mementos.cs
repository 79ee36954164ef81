/*
 * Derives progress from MementoGoals on demand and saves only the time of earning and the number
 * last sent. Each reading goes through CountProgress, which records a memento as earned when it
 * first finds the target reached, so even a query such as AreMet can change the state. Read also
 * notes in Told what it sends, and DescribeNews compares against that to send only differences.
 */
namespace Marrowick.Server;

/// <summary>The player's progress with all mementos.</summary>
internal static class Mementos
{
    private const string OfGrade = "anyMementoOfGrade";

    [Call("game/player/mementos")]
    [AddsTo(AnswerPart.Player)]
    public static object Describe(Turn turn) =>
        new { Mementos = turn.Rules.Get<MementoTable>().Mementos.Select(memento => Read(turn, memento)).ToArray() };

    /// <summary>Adds changed mementos to any answer, since every call can advance them.</summary>
    [AddsTo(AnswerPart.Every)]
    public static object? DescribeNews(Turn turn)
    {
        var told = turn.State<MementoState>().Told;
        // Read updates Told while this runs, so the query must be enumerated just once; a second
        // pass would find no news.
        var news = turn.Rules.Get<MementoTable>().Mementos
            .Where(memento => CountProgress(turn, memento) != told.GetValueOrDefault(memento.Id))
            .Select(memento => Read(turn, memento))
            .ToArray();
        return news.Length == 0 ? null : new { Mementos = news };
    }

    /// <summary>
    /// No requirements count as met, and so does a memento id that is not in the table, because All
    /// is true for an empty sequence.
    /// </summary>
    public static bool AreMet(Turn turn, MementoTable.Requirement[] requirements) =>
        Array.TrueForAll(requirements, requirement => requirement.Type == OfGrade
            ? CountOfGrade(turn, requirement.RefId) >= requirement.Quantity
            : turn.Rules.Get<MementoTable>().Mementos
                .Where(memento => memento.Id == requirement.RefId)
                .All(memento => IsEarned(turn, memento)));

    /// <summary>Number of earned mementos of this grade.</summary>
    public static int CountOfGrade(Turn turn, int grade) => turn.Rules.Get<MementoTable>().Mementos.Count(
        memento => memento.Grade == grade && IsEarned(turn, memento));

    private static bool IsEarned(Turn turn, MementoTable.Memento memento) =>
        CountProgress(turn, memento) == memento.Target;

    private static int CountProgress(Turn turn, MementoTable.Memento memento)
    {
        var earned = turn.State<MementoState>().Earned;
        // Once earned, a memento stays at its target even if the count falls later.
        if (earned.ContainsKey(memento.Id))
            return memento.Target;
        // With a target of 10, a count of 25 gives 10 and earns the memento.
        var progress = (int)Math.Clamp(MementoGoals.Count(turn, memento), 0, memento.Target);
        if (progress == memento.Target)
            earned.Add(memento.Id, turn.Now);
        return progress;
    }

    private static MementoAnswer Read(Turn turn, MementoTable.Memento memento)
    {
        var state = turn.State<MementoState>();
        // Has to run before Earned is read below, since it may only now add the time of earning.
        var progress = state.Told[memento.Id] = CountProgress(turn, memento);
        return new MementoAnswer(
            memento.Id, progress, memento.Target, state.Earned.TryGetValue(memento.Id, out var earned) ? earned : null);
    }

    /// <param name="Earned">Unix milliseconds; null if not earned yet.</param>
    internal sealed record MementoAnswer(int Id, int Progress, int Target, long? Earned);
}
