namespace Marrowick.Server;

internal static class LevelCalls
{
    [Call("game/venue/level/init")]
    [Call("game/venue/cdx/level/init")]
    public static InitAnswer Show(Turn turn, LevelRequest request)
    {
        var level = turn.Rules.Get<LevelTable>().FindLevel(request.Level)
            ?? throw new RefusedException($"there is no level {request.Level}");
        var mode = ModeQuestion.Ask(turn, request.Level, request.EventId, request.InfiniteMode);
        return mode.Complete(new InitAnswer(
            mode.Goals,
            level.EndConditionType,
            level.EndConditionTarget,
            mode.Standing.Score,
            mode.Standing.BaseScore,
            [
                .. Boosts.FindPackages(turn, request.Level, request.InfiniteMode)
                    .Select(package => Packages.Describe(turn, package)),
            ])
        {
            VovadazTreasureStatus = TreasureDigs.Describe(turn),
        });
    }

    [Call("game/venue/level/start")]
    public static StartAnswer Start(Turn turn, StartRequest request)
    {
        var play = Shifts.Start(
            turn, request.Level, request.ConsumeBoosts, request.EventId, request.InfiniteMode);
        return new StartAnswer(
            play.Id,
            play.Parties,
            Energy.Read(turn, ModeQuestion.Ask(turn, play).Energy),
            turn.Rules.Get<LevelTable>().FindVenue(play.Level.VenueId)!.InitialQueueSize,
            DifficultyModifiers.Find(turn, play.Level),
            play.Boosts,
            play.StartCosts,
            Continues.FindPrice(turn, play),
            Continues.CanClipProlong(turn, play),
            IdSwap.FindActive(turn.Rules.Get<LevelTable>().FindChapter(play.Level)!.StationSwaps, turn.Now),
            Kitchens.DescribeStations(turn, play.Level),
            Tutorials.ListNew(turn));
    }

    /// <summary>Pays once, however often the game reports the shift.</summary>
    [Call("game/venue/level/finish")]
    public static EndAnswer Finish(Turn turn, ReportRequest request)
    {
        var play = LevelPlay.Find(turn, request.LevelInstanceId);
        var before = Standing.Read(turn, play);
        // Who asks again may not have heard of a venue that has opened.
        if (play.State == LevelPlay.Stage.Settled)
            return DescribeEnd(turn, play, before with { Venues = 0 }, null);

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
        result = Shifts.Finish(turn, play, result with { Deeds = result.Deeds with { BoostsUsed = boosts } });
        return DescribeEnd(turn, play, before, result);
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
        return DescribeEnd(turn, play, before, null);
    }

    /// <param name="result">Null for a shift that earns nothing now.</param>
    private static EndAnswer DescribeEnd(Turn turn, LevelPlay play, Standing before, LevelResult? result)
    {
        var now = Standing.Read(turn, play);
        var mode = ModeQuestion.Ask(turn, play);
        var score = result?.PointsFor(mode.ScoreType) ?? 0;
        var venue = VenueProgress.Of(turn, play.Level.VenueId);
        // A game that asks again within a session has not heard what it got; a login tells it with all the rest.
        var isUnheard = play.SettledIn == turn.SessionId;
        return mode.Complete(new EndAnswer(
            play.Level,
            now.Level.Stars,
            isUnheard ? play.Rewards : [],
            isUnheard ? play.Costs : [],
            score,
            score,
            before.Level.BaseScore,
            before.Level.Score,
            venue.Chapters,
            venue.TotalStarsEarned,
            venue.FurthestChapterId,
            now.Level.Attempts,
            Clips.CountAvailable(turn),
            Characters.DescribeMet(turn),
            Tutorials.ListNew(turn),
            now.Venues == before.Venues ? null : turn.Describe(AnswerPart.Player)["venues"])
        {
            VovadazTreasureStatus = TreasureDigs.Describe(turn),
        });
    }

    /// <summary>What a shift may change.</summary>
    private sealed record Standing(LevelStanding Level, int Venues)
    {
        public static Standing Read(Turn turn, LevelPlay play) => new(
            ModeQuestion.Ask(turn, play).Standing,
            turn.State<LevelState>().Progress.DistinctBy(level => level.Level.VenueId).Count());
    }

    /// <param name="EventId">The run of an event to which the level belongs; 0 for none.</param>
    /// <param name="InfiniteMode">See <see cref="ModeQuestion"/>.</param>
    internal sealed record LevelRequest(LevelPath Level, int EventId = 0, bool InfiniteMode = false);

    /// <param name="ConsumeBoosts">What the player would like to take along.</param>
    /// <param name="EventId">The run of an event to which the level belongs; 0 for none.</param>
    /// <param name="InfiniteMode">See <see cref="ModeQuestion"/>.</param>
    internal sealed record StartRequest(
        LevelPath Level, int[]? ConsumeBoosts = null, int EventId = 0, bool InfiniteMode = false);

    internal sealed record ReportRequest(string LevelInstanceId, ShiftReport Stats);
}
