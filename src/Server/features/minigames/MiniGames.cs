namespace Marrowick.Server;

/// <summary>
/// Mini-games that change each week. Plays are started and reported here, and a win counts only if its score was
/// possible in the time since.
/// </summary>
internal static class MiniGames
{
    /// <summary>Id of the text that names them all.</summary>
    public const string Title = "minigame:intro:title";

    /// <summary>Id in the table of feature unlocks.</summary>
    private const int Feature = 38;

    /// <summary>Milliseconds by which the game's clock may be ahead.</summary>
    private const int Tolerance = 3000;

    /// <summary>Milliseconds until the end of a play, with pauses. Nobody reports that a player has left one.</summary>
    private const int LongestPlay = 300_000;

    /// <summary>
    /// Maximum plausible score, as a multiple of the last target. It also limits the speed of scoring.
    /// </summary>
    private const int MostTargets = 3;

    /// <summary>Points that may come at once at the beginning. It matters in games with few points.</summary>
    private const int FirstPoints = 2;

    /// <summary>Reward of a clip, used to continue a lost play.</summary>
    private static readonly ItemQuantity s_Ticket = new("levelContinue", 3, 1);

    [Call("game/minigame/get-data")]
    public static DataAnswer FindAll(Turn turn) => Inventory.HasUnlocked(turn, Feature)
        ? new([.. MiniGameWeek.Find(turn, turn.Now).Select(opening => opening.Describe())], Describe(turn), MiniGameBoard.FindTags(turn))
        : new([], Describe(turn), []);

    /// <summary>Free if a play is already paid for.</summary>
    [Call("game/minigame/purchase")]
    public static PurchaseAnswer Buy(Turn turn, PlayRequest request)
    {
        var progress = ProgressOf(turn, FindOpen(turn, request.InstanceId));
        ItemQuantity[] costs = progress.IsPlayUnlocked || IsFree(progress)
            ? []
            : turn.Rules.Get<CostTable>().Find(MiniGameWeek.PlayCostId);
        turn.Pay(costs);
        progress.IsPlayUnlocked = true;
        return new(costs, request.InstanceId, Describe(turn));
    }

    [Call("game/minigame/start")]
    public static PlayAnswer Start(Turn turn, PlayRequest request)
    {
        var state = turn.State<MiniGameState>();
        if (state.Open is { Stage: MiniGameState.PlayStage.Continuing } lost && lost.InstanceId == request.InstanceId)
        {
            ProgressOf(turn, Find(turn, request.InstanceId)).IsPlayUnlocked = false;
            state.Open = lost with { Stage = MiniGameState.PlayStage.Running };
            return Answer(turn, request.InstanceId);
        }
        var progress = ProgressOf(turn, FindOpen(turn, request.InstanceId));
        if (!progress.IsPlayUnlocked && !IsFree(progress))
            throw new RefusedException("this play has to be paid for");
        progress.IsPlayUnlocked = false;
        state.Open = new(request.InstanceId, turn.Now, EarlierBest: progress.BestScore);
        return Answer(turn, request.InstanceId);
    }

    /// <summary>Keeps the best score, even of a lost play.</summary>
    [Call("game/minigame/complete")]
    public static PlayAnswer Finish(Turn turn, FinishRequest request)
    {
        var state = turn.State<MiniGameState>();
        if (state.Open is not { Stage: MiniGameState.PlayStage.Running } play || play.InstanceId != request.InstanceId)
            throw new RefusedException("no such play is open");
        var opening = Find(turn, request.InstanceId);
        var progress = ProgressOf(turn, opening);
        var (passed, length) = (turn.Now - play.StartedAt + Tolerance, opening.Game.Length * 1000);
        var most = FirstPoints + MostTargets * opening.Game.Targets[^1] * Math.Min(passed, length) / length;
        var score = (int)Math.Clamp(request.Score, 0, most);
        var isWin = request.Win && score >= opening.Game.TargetAfter(progress.Wins);
        progress.BestScore = Math.Max(progress.BestScore, score);
        var points = play.Points + MiniGameBoard.Report(turn, opening, score, isWin);
        if (isWin)
            progress.Wins++;
        state.Open = request.Win ? null : play with { Stage = MiniGameState.PlayStage.Lost, Points = points };
        return Answer(turn, request.InstanceId) with { Points = points, IsRecord = points > 0 && play.EarlierBest > 0 };
    }

    /// <summary>Returns whether the player has just lost and not continued this play yet.</summary>
    public static bool CanGoOn(Turn turn) =>
        turn.State<MiniGameState>().Open is { Stage: MiniGameState.PlayStage.Lost, WasContinued: false };

    /// <summary>Allowed once per play. Without a clip nothing changes.</summary>
    [Call("game/minigame/continue")]
    public static PlayAnswer Continue(Turn turn, PlayRequest request)
    {
        var state = turn.State<MiniGameState>();
        if (CanGoOn(turn) && state.Open is { } play && play.InstanceId == request.InstanceId && Inventory.CanPay(turn, [s_Ticket]))
        {
            turn.Pay(s_Ticket);
            ProgressOf(turn, Find(turn, request.InstanceId)).IsPlayUnlocked = true;
            state.Open = play with { Stage = MiniGameState.PlayStage.Continuing, WasContinued = true };
        }
        return Answer(turn, request.InstanceId);
    }

    /// <summary>Pays once. Repeated calls return nothing.</summary>
    [Call("game/minigame/claim-reward")]
    public static ClaimAnswer Claim(Turn turn, PlayRequest request)
    {
        var opening = Find(turn, request.InstanceId);
        var progress = ProgressOf(turn, opening);
        if (progress.Wins < MiniGameWeek.WinsRequired)
            throw new RefusedException("the prize is not won yet");
        if (!progress.IsClaimed)
            turn.Grant(Rewards.ById(opening.RewardId));
        progress.IsClaimed = true;
        return new(turn.Granted, request.InstanceId, Describe(turn));
    }

    /// <summary>
    /// Deletes the week's progress and sends unclaimed prizes by letter. A running play is kept, so that it can end.
    /// </summary>
    [Settles(RunKind.MiniGames)]
    public static void Close(Turn turn, Run week)
    {
        var (state, current) = (turn.State<MiniGameState>(), FindCurrent(turn)?.InstanceId);
        foreach (var (id, progress) in state.Openings.ToArray())
        {
            if (id / Calendar.IdsPerDay >= week.FirstDay + week.Days || id == current)
                continue;
            if (progress is { Wins: >= MiniGameWeek.WinsRequired, IsClaimed: false })
                Inbox.SendLeftBehind(turn, Title, turn.Rules.Get<RewardTable>().ContentsOf(Find(turn, id).RewardId));
            state.Openings.Remove(id);
        }
    }

    [Listener]
    public static void Say(Turn turn, BusyQuestion question)
    {
        if (FindCurrent(turn) is { Stage: not MiniGameState.PlayStage.Lost } play)
            question.IsBusy |= play.StartedAt >= question.LoggedInAt;
    }

    /// <summary>Returns the play that the player may still be in.</summary>
    private static MiniGameState.Play? FindCurrent(Turn turn) =>
        turn.State<MiniGameState>().Open is { } play && turn.Now < play.StartedAt + LongestPlay ? play : null;

    private static bool IsFree(MiniGameState.Progress progress) => progress.Wins < MiniGameWeek.WinsRequired;

    private static MiniGameWeek.Opening Find(Turn turn, int instanceId) =>
        MiniGameWeek.FindOpening(turn, instanceId) ?? throw new RefusedException("there is no such mini-game");

    private static MiniGameWeek.Opening FindOpen(Turn turn, int instanceId)
    {
        var opening = Find(turn, instanceId);
        if (!Inventory.HasUnlocked(turn, Feature) || !opening.IsOnAt(turn.Now))
            throw new RefusedException("the mini-game is not open");
        return opening;
    }

    private static MiniGameState.Progress ProgressOf(Turn turn, MiniGameWeek.Opening opening)
    {
        var openings = turn.State<MiniGameState>().Openings;
        if (openings.TryGetValue(opening.Id, out var known))
            return known;
        Runs.Join(turn, Calendar.RunAround(RunKind.MiniGames, opening.Run.Start));
        return openings[opening.Id] = new();
    }

    private static PlayAnswer Answer(Turn turn, int instanceId) => new(instanceId, Describe(turn));

    private static PlayerRecord Describe(Turn turn)
    {
        var openings = turn.State<MiniGameState>().Openings;
        return new(
            Select(static progress => progress.Wins),
            [.. openings.Select(static entry => new PlayerRecord.Best(entry.Value.BestScore, entry.Key))],
            openings.Where(static entry => entry.Value.IsClaimed).ToDictionary(
                static entry => entry.Key, static entry => new[] { 1 }),
            Select(static progress => progress.IsPlayUnlocked));

        Dictionary<int, T> Select<T>(Func<MiniGameState.Progress, T> read) =>
            openings.ToDictionary(static entry => entry.Key, entry => read(entry.Value));
    }

    internal sealed record PlayRequest(int InstanceId);

    internal sealed record FinishRequest(int InstanceId, int Score, bool Win);

    /// <param name="Instances">See <see cref="MiniGameWeek.Opening.Describe"/>.</param>
    internal sealed record DataAnswer(object[] Instances, PlayerRecord PlayerData, string[] TagsNotClaimed);

    /// <param name="Points">Points that a finished play adds on the weekly leaderboard.</param>
    /// <param name="IsRecord">Whether the points are those by which it beats an earlier play.</param>
    internal sealed record PlayAnswer(int InstanceId, PlayerRecord PlayerData, int Points = 0, bool IsRecord = false);

    internal sealed record PurchaseAnswer(ItemQuantity[] Costs, int InstanceId, PlayerRecord PlayerData);

    internal sealed record ClaimAnswer(ItemQuantity[] Rewards, int InstanceId, PlayerRecord PlayerData);

    /// <summary>The player's progress by opening.</summary>
    /// <param name="RewardClaimed">Not empty if the prize was claimed.</param>
    internal sealed record PlayerRecord(
        Dictionary<int, int> Wins,
        PlayerRecord.Best[] CumulativeScores,
        Dictionary<int, int[]> RewardClaimed,
        Dictionary<int, bool> PlayUnlocked)
    {
        internal sealed record Best(int Score, int InstanceId);
    }
}
