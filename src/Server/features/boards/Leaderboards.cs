namespace Marrowick.Server;

/// <summary>
/// Rankings of contests: players of this server with a name and a score, and ten rivals whose scores grow with time,
/// independent of the players.
/// </summary>
internal static class Leaderboards
{
    /// <summary>Number of rows shown, besides the player's own.</summary>
    private const int PlacesShown = 50;

    /// <summary>Milliseconds after which scores are deleted; by then all prizes were paid.</summary>
    private const long TimeKept = 8 * Calendar.MillisecondsPerDay;

    private const long MillisecondsPerHour = Calendar.MillisecondsPerDay / 24;

    /// <summary>How often each rival beats their own best during a contest.</summary>
    private const int Improvements = 12;

    /// <summary>Keeps the best score for each name in <see cref="Contest.Pars"/>. Ignored after the end.</summary>
    public static void Report(Turn turn, Contest contest, string name, int points)
    {
        if (points <= 0 || !contest.Run.IsOnAt(turn.Now) || FindScore(turn, contest, name) >= points)
            return;
        var runs = turn.SharedState<BoardState>().Runs;
        if (!runs.TryGetValue(contest.Run.Id, out var scores))
            runs.Add(contest.Run.Id, scores = []);
        scores.RemoveAll(score => score.PlayerId == turn.PlayerId && score.Event == name);
        scores.Add(new BoardState.Score(turn.PlayerId, name, points, turn.Now));
        Runs.Join(turn, contest.Run);
        if (FindScore(turn, contest) >= contest.LeastScore)
            Streaks.Keep(turn, contest.Run);
    }

    /// <param name="name">Null for the total.</param>
    public static int FindScore(Turn turn, Contest contest, string? name = null) => turn.SharedState<BoardState>()
        .Runs.GetValueOrDefault(contest.Run.Id, [])
        .Where(score => score.PlayerId == turn.PlayerId && (name is null || score.Event == name))
        .Sum(score => score.Points);

    /// <param name="name">Null for the total.</param>
    public static BoardRow[] Read(Turn turn, Contest contest, string? name = null) =>
        [.. Rank(turn, contest, name).Where(row => row.IsOwn || row.Rank <= PlacesShown)];

    /// <summary>Rank of the player, 0 without a score. After the end it is fixed on the first request.</summary>
    public static int FindRank(Turn turn, Contest contest, string? name = null)
    {
        var ranks = turn.State<PlaceState>().Ranks;
        if (name is null && ranks.TryGetValue(contest.Run.Id, out var final))
            return final;
        var rank = Rank(turn, contest, name).FirstOrDefault(row => row.IsOwn)?.Rank ?? 0;
        if (name is null && rank > 0 && contest.Run.End <= turn.Now)
            ranks[contest.Run.Id] = rank;
        return rank;
    }

    /// <summary>Deletes the player's old scores. Those of absent players are kept until they return.</summary>
    [Settles(RunKind.MapEvent, Delay = TimeKept)]
    [Settles(RunKind.VenueEvent, Delay = TimeKept)]
    [Settles(RunKind.FirstCookingStage, Delay = TimeKept)]
    [Settles(RunKind.SecondCookingStage, Delay = TimeKept)]
    [Settles(RunKind.MiniGames, Delay = TimeKept)]
    public static void Forget(Turn turn, Run run)
    {
        turn.State<PlaceState>().Ranks.Remove(run.Id);
        Remove(turn, run.Id);
    }

    [Listener]
    public static void Forget(Turn turn, PlayerDeleted player)
    {
        foreach (var runId in turn.SharedState<BoardState>().Runs.Keys.ToArray())
            Remove(turn, runId);
    }

    private static void Remove(Turn turn, int runId)
    {
        var runs = turn.SharedState<BoardState>().Runs;
        if (!runs.TryGetValue(runId, out var scores))
            return;
        scores.RemoveAll(score => score.PlayerId == turn.PlayerId);
        if (scores.Count == 0)
            runs.Remove(runId);
    }

    /// <summary>Earlier scores win ties, and players win against rivals.</summary>
    private static IEnumerable<BoardRow> Rank(Turn turn, Contest contest, string? name)
    {
        var players = turn.SharedState<BoardState>().Runs.GetValueOrDefault(contest.Run.Id, [])
            .Where(score => name is null || score.Event == name)
            .GroupBy(score => score.PlayerId)
            .Where(scores => scores.Key == turn.PlayerId || Profiles.HasName(turn, scores.Key))
            .Select(scores => (
                Points: scores.Sum(score => score.Points),
                At: scores.Max(score => score.At),
                Player: DescribePlayer(turn, contest, scores.Key)));
        return players.Concat(FindRivals(turn, contest, name))
            .OrderByDescending(entry => entry.Points)
            .ThenBy(entry => entry.At)
            .Select((entry, i) => new BoardRow(i + 1, entry.Points, entry.Player)
            {
                IsOwn = entry.Player.Id == turn.PlayerId,
            });
    }

    private static BoardRow.Somebody DescribePlayer(Turn turn, Contest contest, string playerId)
    {
        var (name, mementoId) = Profiles.Find(turn, playerId);
        return new BoardRow.Somebody(
            playerId == turn.PlayerId ? playerId : name, name, mementoId, Streaks.Count(turn, contest.Run, playerId),
            Profiles.HasPass(turn, playerId) ? [DatedTags.Season] : []);
    }

    private static IEnumerable<(int Points, long At, BoardRow.Somebody Player)> FindRivals(
        Turn turn, Contest contest, string? name)
    {
        var boards = turn.Rules.Get<BoardTable>().Boards;
        var strengths = boards.Strengths.ToArray();
        var random = new Random(contest.Run.Id);
        random.Shuffle(strengths);
        // Nobody should be overtaken during a shift, so rivals only improve once an hour.
        var (passed, length) = (turn.Now - contest.Run.Start, contest.Run.End - contest.Run.Start);
        var share = passed < length ? (passed - passed % MillisecondsPerHour) / (double)length : 1;
        // Each improves at other times.
        var paces = strengths.Select(_ => contest.FirstPace + (1 - contest.FirstPace)
            * Math.Min(Math.Floor(share * Improvements + random.NextDouble()) / Improvements, 1)).ToArray();
        var pars = contest.Pars.Where(entry => name is null || entry.Key == name).Select(entry => entry.Value).ToArray();
        return boards.Rivals.Where(rival => rival.Name != contest.Judge).Zip(strengths, paces).Select(entry => (
            pars.Sum(par => (int)(par * entry.Second * entry.Third)),
            long.MaxValue,
            new BoardRow.Somebody(
                entry.First.Name, entry.First.Name, entry.First.MementoId, Streak: 0, SmpTag: [])));
    }
}
