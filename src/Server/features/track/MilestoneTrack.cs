namespace Marrowick.Server;

/// <summary>
/// Otis's tasting board: each won shift of any kind reaches the next reward. After the end, reached rewards can be
/// collected for a week, and are then sent by letter.
/// </summary>
internal static class MilestoneTrack
{
    private const long TimeToCollect = 7 * Calendar.MillisecondsPerDay;

    /// <summary>Index that stands for all earned rewards.</summary>
    private const int Everything = -1;

    [Call("game/event/brisko-delight")]
    public static TrackAnswer Show(Turn turn)
    {
        if (Find(turn) is not { } state)
            return new TrackAnswer(null);
        var track = turn.Rules.Get<TrackTable>().MilestoneTrack;
        var reached = CountReached(track, state);
        return new TrackAnswer(new TrackClient(
            state.Run.Id,
            reached < track.Steps.Length ? track.Steps[reached].Wins - state.Wins : 0,
            reached,
            Array.ConvertAll(track.Steps, step => Rewards.Describe(turn, step.RewardId)!),
            [.. track.Steps.Select((_, i) => state.Collected.Contains(i))],
            state.Run.End,
            Calendar.NextRun(state.Run.Kind, state.Run.Start).Start,
            Rewards.Describe(turn, track.MetaRewardId)!,
            state.Collected.Contains(track.Steps.Length)));
    }

    /// <summary>Pays once. Repeated calls return nothing.</summary>
    [Call("game/event/brisko-delight/claim/reward")]
    public static ClaimAnswer Claim(Turn turn, ClaimRequest request)
    {
        if (Find(turn) is not { } state)
            return new ClaimAnswer([]);
        var track = turn.Rules.Get<TrackTable>().MilestoneTrack;
        var isForAll = request.RewardIndex == Everything;
        // Too late: a new board has begun, and the old rewards were sent by letter.
        if (isForAll && state.Run.End > turn.Now)
            return new ClaimAnswer([]);
        var earned = FindEarned(track, state, isForAll);
        if (!isForAll)
        {
            if (!earned.Contains(request.RewardIndex) && !state.Collected.Contains(request.RewardIndex))
                throw new RefusedException($"reward {request.RewardIndex} is not earned yet");
            earned = [.. earned.Where(index => index == request.RewardIndex)];
        }
        turn.Grant(earned.Select(index => RewardAt(track, index)));
        state.Collected.AddRange(earned);
        return new ClaimAnswer(turn.Granted);
    }

    [Listener]
    public static void Count(Turn turn, LevelFinished shift)
    {
        if (shift.IsWon(turn.Rules) && Find(turn) is { } state && state.Run.IsOnAt(turn.Now))
            state.Wins++;
    }

    /// <summary>Removes progress from the levels that a prepared player has won.</summary>
    [Listener]
    public static void Clear(Turn turn, PlayerPrepared player)
    {
        if (player.IsNew)
            turn.State<TrackState>().Wins = 0;
    }

    [Settles(RunKind.MilestoneTrack, Delay = TimeToCollect)]
    public static void SendRest(Turn turn, Run run)
    {
        var state = turn.State<TrackState>();
        if (state.Run != run)
            return;
        var track = turn.Rules.Get<TrackTable>().MilestoneTrack;
        var left = FindEarned(track, state, atOnce: true);
        Inbox.SendLeftBehind(
            turn, "BriskoDelight:Title", left.SelectMany(index => Rewards.Open(turn, RewardAt(track, index))));
        state.Collected.AddRange(left);
    }

    /// <summary>Null while the feature is locked, between two boards, and when nothing is left to collect.</summary>
    private static TrackState? Find(Turn turn)
    {
        var track = turn.Rules.Get<TrackTable>().MilestoneTrack;
        if (!turn.State<LevelState>().IsPassed(LevelPath.Parse(track.After)))
            return null;
        var state = turn.State<TrackState>();
        if (Calendar.FindRun(RunKind.MilestoneTrack, turn.Now) is not { } run)
            return FindEarned(track, state, atOnce: true).Length > 0 ? state : null;
        if (state.Run != run)
        {
            // A shift can last beyond the time for collecting.
            SendRest(turn, state.Run);
            (state.Run, state.Wins, state.Collected) = (run, 0, []);
            Runs.Join(turn, run);
        }
        return state;
    }

    private static int CountReached(TrackTable.Track track, TrackState state) =>
        track.Steps.Count(step => step.Wins <= state.Wins);

    /// <summary>
    /// Indexes of rewards that can be collected now. The last reward is for having collected all others.
    /// </summary>
    /// <param name="atOnce">Whether all rewards are collected in one call.</param>
    private static int[] FindEarned(TrackTable.Track track, TrackState state, bool atOnce)
    {
        var (reached, last) = (CountReached(track, state), track.Steps.Length);
        var earned = Enumerable.Range(0, reached).Except(state.Collected).ToArray();
        var isComplete = reached == last && (atOnce || earned.Length == 0);
        return isComplete && !state.Collected.Contains(last) ? [.. earned, last] : earned;
    }

    private static ItemQuantity RewardAt(TrackTable.Track track, int index) =>
        Rewards.ById(index < track.Steps.Length ? track.Steps[index].RewardId : track.MetaRewardId);

    internal sealed record ClaimRequest(int RewardIndex);

    internal sealed record ClaimAnswer(ItemQuantity[] Rewards);

    /// <param name="BriskoDelightClient">Null when there is no board.</param>
    internal sealed record TrackAnswer(TrackClient? BriskoDelightClient);

    /// <summary>Board as sent to the game.</summary>
    /// <param name="ExpiresAt">Unix milliseconds.</param>
    /// <param name="NextStartsAt">Time at which the next board begins.</param>
    internal sealed record TrackClient(
        int ConfigId,
        int LevelRemainingForNextMilestone,
        int MilestoneCompleted,
        RewardAnswer[] BriskoDelightRewards,
        bool[] CollectedRewards,
        long ExpiresAt,
        long NextStartsAt,
        RewardAnswer MetaReward,
        bool MetaRewardCollected)
    {
        /// <summary>False when nothing more can be won: the game then hides the board until the next one.</summary>
        public bool Eligible => !MetaRewardCollected;
    }
}
