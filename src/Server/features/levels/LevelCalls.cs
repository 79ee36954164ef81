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

    /// <summary>Pays once, even if the report is repeated.</summary>
    [Call("game/venue/level/finish")]
    public static EndAnswer Finish(Turn turn, ReportRequest request)
    {
        var play = LevelPlay.Find(turn, request.LevelInstanceId);
        var before = Standing.Read(turn, play);
        // Repeated call: the earlier answer, perhaps with a newly opened venue, may have been lost.
        if (play.State == LevelPlay.Stage.Settled)
            return DescribeEnd(turn, play, before with { Venues = 0 }, null);

        long? now = play.StartedIn == turn.RunId ? turn.Now : null;
        var result = new ReportCheck(turn.Rules, play, request.Stats).Run(now, ModeQuestion.Ask(turn, play));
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

    /// <summary>Pays nothing, but charges for what was bought and used in the shift.</summary>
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

    /// <param name="result">Null for a shift that pays nothing now.</param>
    private static EndAnswer DescribeEnd(Turn turn, LevelPlay play, Standing before, LevelResult? result)
    {
        var now = Standing.Read(turn, play);
        var mode = ModeQuestion.Ask(turn, play);
        var score = result?.PointsFor(mode.ScoreType) ?? 0;
        var venue = VenueProgress.Of(turn, play.Level.VenueId);
        // A repeated call in the same session means that the answer was lost; after a new login the game knows
        // everything.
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
            Opened = turn.Describe(AnswerPart.AfterShift).ToDictionary(static part => part.Key, static part => (object)part.Value!),
        });
    }

    /// <summary>Progress before the shift, to find what has changed.</summary>
    private sealed record Standing(LevelStanding Level, int Venues)
    {
        public static Standing Read(Turn turn, LevelPlay play) => new(
            ModeQuestion.Ask(turn, play).Standing,
            turn.State<LevelState>().Progress.DistinctBy(level => level.Level.VenueId).Count());
    }

    /// <param name="EventId">Run of the event that the level belongs to; 0 for none.</param>
    /// <param name="InfiniteMode">See <see cref="ModeQuestion"/>.</param>
    internal sealed record LevelRequest(LevelPath Level, int EventId = 0, bool InfiniteMode = false);

    /// <param name="ConsumeBoosts">Boosts that the player has chosen.</param>
    /// <param name="EventId">Run of the event that the level belongs to; 0 for none.</param>
    /// <param name="InfiniteMode">See <see cref="ModeQuestion"/>.</param>
    internal sealed record StartRequest(
        LevelPath Level, int[]? ConsumeBoosts = null, int EventId = 0, bool InfiniteMode = false);

    internal sealed record ReportRequest(string LevelInstanceId, ShiftReport Stats);
}
