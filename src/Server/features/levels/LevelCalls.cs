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
            level.WinConditions, level.EndConditionType, level.EndConditionTarget, highScore, highScore);
    }

    [Call("game/venue/level/start")]
    public static StartAnswer Start(Turn turn, LevelRequest request)
    {
        var play = Shifts.Start(turn, request.Level);
        return new StartAnswer(
            play.Id,
            play.Parties,
            Energy.Read(turn),
            turn.Rules.Get<LevelTable>().FindVenue(play.Level.VenueId)!.InitialQueueSize,
            new DifficultyModifiers(turn.Rules.Get<DifficultyTable>().Constants.FrenzyPointsThreshold));
    }

    /// <summary>Pays once, however often the game reports the shift.</summary>
    [Call("game/venue/level/finish")]
    public static EndAnswer Finish(Turn turn, ReportRequest request)
    {
        var play = FindPlay(turn, request);
        var highScore = HighScoreOf(turn, play);
        if (play.State == LevelPlay.Stage.Settled)
        {
            // A game that asks again within a session has not heard what it got; a login tells it with all the rest.
            var isUnheard = play.SettledIn == turn.SessionId;
            return DescribeEnd(turn, play, highScore, 0, isUnheard ? play.Rewards : []);
        }

        long? now = play.StartedIn == turn.RunId ? turn.Now : null;
        var result = new ReportCheck(turn.Rules, play, request.Stats).Run(now);
        if (result.Corrections.Length > 0)
        {
            var corrections = string.Join(", ", result.Corrections);
            turn.Log.LogWarning("Corrected a report of level {Level}: {What}", play.Level, corrections);
        }
        var venues = CountVenues(turn);
        Shifts.Finish(turn, play, result);
        var score = result.PointsFor(turn.Rules.Get<LevelTable>().FindLevel(play.Level));
        var answer = DescribeEnd(turn, play, highScore, score, play.Rewards);
        return CountVenues(turn) == venues
            ? answer
            : answer with { Venues = turn.Describe(AnswerPart.Player)["venues"] };
    }

    [Call("game/venue/level/quit")]
    public static EndAnswer Quit(Turn turn, ReportRequest request)
    {
        var play = FindPlay(turn, request);
        Shifts.Quit(turn, play);
        return DescribeEnd(turn, play, HighScoreOf(turn, play), 0, []);
    }

    private static LevelPlay FindPlay(Turn turn, ReportRequest request) =>
        turn.State<LevelState>().Plays.Find(play => play.Id == request.LevelInstanceId)
        ?? throw new RefusedException("nobody knows this shift");

    private static int HighScoreOf(Turn turn, LevelPlay play) =>
        turn.State<LevelState>().Open(play.Level).HighScore;

    private static int CountVenues(Turn turn) =>
        turn.State<LevelState>().Progress.DistinctBy(level => level.Level.VenueId).Count();

    private static EndAnswer DescribeEnd(
        Turn turn, LevelPlay play, int previousHighScore, int score, ItemQuantity[] rewards)
    {
        var progress = turn.State<LevelState>().Open(play.Level);
        var venue = VenueProgress.Read(turn).First(venue => venue.Id == play.Level.VenueId);
        return new EndAnswer(
            play.Level,
            progress.Stars,
            rewards,
            score,
            score,
            previousHighScore,
            previousHighScore,
            venue.Chapters,
            venue.TotalStarsEarned,
            venue.Chapters.Max(chapter => chapter.Id),
            progress.Attempts,
            Clips.CountAvailable(turn));
    }

    internal sealed record LevelRequest(LevelPath Level);

    internal sealed record ReportRequest(string LevelInstanceId, ShiftReport Stats);
}
