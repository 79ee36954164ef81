namespace Marrowick.Server;

internal static class LevelCalls
{
    [Call("game/venue/level/init")]
    public static InitAnswer Show(Turn turn, LevelRequest request)
    {
        var level = turn.Rules.Get<LevelTable>().FindLevel(request.Level)
            ?? throw new RefusedException($"there is no level {request.Level}");
        var highScore = turn.State<LevelState>().Find(request.Level)?.HighScore ?? -1;
        return new InitAnswer(
            level.WinConditions,
            level.EndConditionType,
            level.EndConditionTarget,
            highScore,
            highScore,
            [.. Boosts.FindPackages(turn, request.Level).Select(package => Packages.Describe(turn, package))]);
    }

    [Call("game/venue/level/start")]
    public static StartAnswer Start(Turn turn, StartRequest request)
    {
        var play = Shifts.Start(turn, request.Level, request.ConsumeBoosts ?? []);
        return new StartAnswer(
            play.Id,
            play.Parties,
            Energy.Read(turn),
            turn.Rules.Get<LevelTable>().FindVenue(play.Level.VenueId)!.InitialQueueSize,
            DifficultyModifiers.Find(turn, play.Level),
            play.Boosts,
            play.StartCosts,
            Continues.FindPrice(turn, play),
            Kitchens.DescribeStations(turn, play.Level),
            Tutorials.ListNew(turn));
    }

    /// <summary>Pays once, however often the game reports the shift.</summary>
    [Call("game/venue/level/finish")]
    public static EndAnswer Finish(Turn turn, ReportRequest request)
    {
        var play = LevelPlay.Find(turn, request.LevelInstanceId);
        var before = Standing.Read(turn, play);
        if (play.State == LevelPlay.Stage.Settled)
            return DescribeEnd(turn, play, before, 0);

        long? now = play.StartedIn == turn.RunId ? turn.Now : null;
        var result = new ReportCheck(turn.Rules, play, request.Stats).Run(now);
        if (result.Corrections.Length > 0)
        {
            var corrections = string.Join(", ", result.Corrections);
            turn.Log.LogWarning("Corrected a report of level {Level}: {What}", play.Level, corrections);
        }
        var boosts = Boosts.Settle(turn, play, request.Stats);
        foreach (var taken in play.Boosts)
            boosts[taken] = boosts.GetValueOrDefault(taken) + 1;
        Shifts.Finish(turn, play, result with { Deeds = result.Deeds with { BoostsUsed = boosts } });
        var score = result.PointsFor(turn.Rules.Get<LevelTable>().FindLevel(play.Level));
        return DescribeEnd(turn, play, before, score);
    }

    /// <summary>Earns nothing. What was bought and used in the shift is paid all the same.</summary>
    [Call("game/venue/level/quit")]
    public static EndAnswer Quit(Turn turn, ReportRequest request)
    {
        var play = LevelPlay.Find(turn, request.LevelInstanceId);
        var before = Standing.Read(turn, play);
        if (play.State != LevelPlay.Stage.Settled)
        {
            Boosts.Settle(turn, play, request.Stats);
            Shifts.Quit(turn, play);
        }
        return DescribeEnd(turn, play, before, 0);
    }

    private static EndAnswer DescribeEnd(Turn turn, LevelPlay play, Standing before, int score)
    {
        var now = Standing.Read(turn, play);
        var progress = turn.State<LevelState>().Open(play.Level);
        var venue = VenueProgress.Read(turn).First(venue => venue.Id == play.Level.VenueId);
        // A game that asks again within a session has not heard what it got; a login tells it with all the rest.
        var isUnheard = play.SettledIn == turn.SessionId;
        return new EndAnswer(
            play.Level,
            progress.Stars,
            isUnheard ? play.Rewards : [],
            isUnheard ? play.Costs : [],
            score,
            score,
            before.HighScore,
            before.HighScore,
            venue.Chapters,
            venue.TotalStarsEarned,
            venue.Chapters.Max(chapter => chapter.Id),
            progress.Attempts,
            Clips.CountAvailable(turn),
            Characters.DescribeMet(turn),
            Tutorials.ListNew(turn),
            now.Venues == before.Venues ? null : turn.Describe(AnswerPart.Player)["venues"]);
    }

    /// <summary>What a shift may change.</summary>
    private sealed record Standing(int HighScore, int Venues)
    {
        public static Standing Read(Turn turn, LevelPlay play)
        {
            var state = turn.State<LevelState>();
            return new Standing(
                state.Open(play.Level).HighScore,
                state.Progress.DistinctBy(level => level.Level.VenueId).Count());
        }
    }

    internal sealed record LevelRequest(LevelPath Level);

    /// <param name="ConsumeBoosts">What the player would like to take along.</param>
    internal sealed record StartRequest(LevelPath Level, int[]? ConsumeBoosts = null);

    internal sealed record ReportRequest(string LevelInstanceId, ShiftReport Stats);
}
