namespace Marrowick.Server;

/// <summary>Events that have levels. Progress begins anew in each run, and does not count for the story.</summary>
internal static class Events
{
    /// <summary>Time after the end in which prizes can be collected. Afterwards they are sent by letter.</summary>
    public const long TimeToCollect = 7 * Calendar.MillisecondsPerDay;

    private const long MillisecondsPerHour = 60 * 60 * 1000;

    /// <summary>Returns null if the run belongs to something else or the id is invalid.</summary>
    public static EventRun? Find(Turn turn, int runId)
    {
        if (!Calendar.IsRun(runId))
            return null;
        var run = Calendar.FindRun(runId);
        return run.Id == runId
            && Array.Find(turn.Rules.Get<EventTable>().EventTemplates, row => row.Terms.Kinds.Contains(run.Kind)) is { } row
            ? new EventRun(turn, row, run)
            : null;
    }

    /// <summary>
    /// Events to show in the game: current and upcoming ones by start, and ended ones with uncollected prizes.
    /// </summary>
    public static EventRun[] FindAll(Turn turn)
    {
        var present =
            from row in turn.Rules.Get<EventTable>().EventTemplates
            from kind in row.Terms.Kinds
            let next = Calendar.NextRun(kind, turn.Now)
            from run in new[] { Calendar.FindRun(kind, turn.Now), next }.OfType<Run>()
            // Later stages are announced together with the first.
            let first = Calendar.RunAround(row.Terms.Kinds[0], run.Start)
            where first.Start - turn.Now <= row.Terms.HoursBefore * MillisecondsPerHour
            orderby run.Start
            select new EventRun(turn, row, run);
        var ended = turn.State<EventState>().Runs
            .Where(record => !record.IsReported)
            .Select(record => Find(turn, record.RunId))
            .OfType<EventRun>();
        return [.. present.Concat(ended.Where(run => run is { IsOn: false, HasScore: true })).Where(found => found.IsOpen)];
    }

    /// <summary>
    /// Returns the run to which the level belonged at that time, or null if it is closed to the player.
    /// </summary>
    public static EventRun? FindAt(Turn turn, LevelPath level, long moment) => (
        from row in turn.Rules.Get<EventTable>().EventTemplates
        from kind in row.Terms.Kinds
        from run in new[] { Calendar.FindRun(kind, moment) }.OfType<Run>()
        let found = new EventRun(turn, row, run)
        where found.IsOpen && found.Levels.Contains(level)
        select found).FirstOrDefault();

    /// <summary>Returns the current run of the event; null if there is none, or if it is closed to the player.</summary>
    /// <param name="templateId">0 for any event.</param>
    public static EventRun? FindOn(Turn turn, int templateId) =>
        Array.Find(FindAll(turn), run => run.IsOn && (templateId == 0 || run.Row.Id == templateId));

    /// <summary>Best score in a single level, in any run that is still saved.</summary>
    public static int FindBestScore(Turn turn, int templateId) => turn.State<EventState>().Runs
        .Where(record => Find(turn, record.RunId)?.Row.Id == templateId)
        .SelectMany(record => record.Levels)
        .Max(level => (int?)level.Score) ?? 0;

    [Listener]
    public static void Answer(Turn turn, ModeQuestion question)
    {
        if (question.EventId != 0 && !Kitchens.Has(turn.Rules, question.Level))
            question.Mode = Find(turn, question.EventId) is { } run && run.Levels.Contains(question.Level)
                ? new EventMode(turn, run, question.Level)
                : throw new RefusedException($"level {question.Level} is not part of event {question.EventId}");
    }

    [Listener]
    public static void Answer(Turn turn, ContestQuestion question)
    {
        if (Find(turn, question.RunId) is { IsOpen: true } run)
            question.Contest = run.Contest;
    }

    /// <summary>Sends uncollected prizes by letter.</summary>
    [Settles(RunKind.MapEvent, Delay = TimeToCollect)]
    [Settles(RunKind.VenueEvent, Delay = TimeToCollect)]
    [Settles(RunKind.FirstCookingStage, Delay = TimeToCollect)]
    [Settles(RunKind.SecondCookingStage, Delay = TimeToCollect)]
    public static void End(Turn turn, Run run)
    {
        if (Find(turn, run.Id) is not { Record: { } record } ended)
            return;
        Inbox.SendLeftBehind(
            turn, ended.Row.LocIdTitle, ended.TakePrizes().SelectMany(prize => Rewards.Open(turn, prize)));
        turn.State<EventState>().Runs.Remove(record);
    }

    [AddsTo(AnswerPart.Player)]
    public static object Describe(Turn turn) => new { EventTemplatesPlayed = turn.State<EventState>().Played };
}
