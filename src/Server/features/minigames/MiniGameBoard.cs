using System.Globalization;

namespace Marrowick.Server;

/// <summary>
/// Weekly leaderboard of the mini-games. Each best score counts in proportion to the game's last target, so that all
/// games have equal weight.
/// </summary>
internal static class MiniGameBoard
{
    /// <summary>Points for reaching the last target of a game.</summary>
    private const int Points = 100;

    private const int MostPoints = 2 * Points;

    private const int AveragePoints = 80;

    /// <summary>Less than any win, because the first target of each game is at least half of its last one.</summary>
    private const int MostPointsOfLoss = Points / 2 - 1;

    /// <summary>Milliseconds after which unclaimed prizes are sent by letter.</summary>
    private const long TimeToClaim = 7 * Calendar.MillisecondsPerDay;

    [Call("game/minigame/leaderboard")]
    public static BoardAnswer Show(Turn turn, TagRequest request)
    {
        var contest = FindContest(turn, FindWeek(request.Tag));
        return new(
            Leaderboards.Read(turn, contest),
            [
                .. contest.Tiers!.Select(static (tier, i) =>
                    new TierAnswer(i + 1, tier.Min, tier.Max, tier.RewardId, tier.RewardId)),
            ],
            request.Tag);
    }

    [Call("game/minigame/lb/streaks")]
    public static StreakAnswer ShowStreak(Turn turn, TagRequest request)
    {
        var contest = FindContest(turn, FindWeek(request.Tag));
        return new(BoardCalls.DescribeSteps(turn, contest), Streaks.Count(turn, contest.Run), request.Tag);
    }

    /// <summary>Pays once. Repeated calls return nothing.</summary>
    [Call("game/minigame/lb/claim-reward")]
    public static ClaimAnswer Claim(Turn turn, TagRequest request)
    {
        var week = FindWeek(request.Tag);
        if (turn.Now < week.End)
            throw new RefusedException("the week is not over yet");
        if (turn.State<MiniGameState>().Weeks.Remove(week.Id))
            turn.Grant(Award(turn, week));
        return new(turn.Granted, request.Tag);
    }

    /// <returns>
    /// Points that this play adds to the player's total. Only the best play of each game counts, so all others return 0.
    /// </returns>
    public static int Report(Turn turn, MiniGameWeek.Opening opening, int score, bool isWin)
    {
        var week = Calendar.RunAround(RunKind.MiniGames, opening.Run.Start);
        var points = Math.Min(isWin ? MostPoints : MostPointsOfLoss, Points * score / opening.Game.Targets[^1]);
        var weeks = turn.State<MiniGameState>().Weeks;
        if (points == 0 || !week.IsOnAt(turn.Now))
            return 0;
        points = (int)(points * (1 + Streaks.FindBonus(turn, week)));
        var (contest, name) = (FindContest(turn, week), NameOf(opening));
        var earlier = Leaderboards.FindScore(turn, contest, name);
        Leaderboards.Report(turn, contest, name, points);
        if (!weeks.Contains(week.Id))
            weeks.Add(week.Id);
        return Math.Max(0, points - earlier);
    }

    /// <summary>The current week, and earlier ones with unclaimed prizes.</summary>
    public static string[] FindTags(Turn turn)
    {
        var now = Calendar.RunAround(RunKind.MiniGames, turn.Now).Id;
        return
        [
            .. turn.State<MiniGameState>().Weeks.Append(now).Distinct()
                .Select(static id => id.ToString(CultureInfo.InvariantCulture)),
        ];
    }

    [Settles(RunKind.MiniGames, Delay = TimeToClaim)]
    public static void Close(Turn turn, Run week)
    {
        if (!turn.State<MiniGameState>().Weeks.Remove(week.Id))
            return;
        var rewards = turn.Rules.Get<RewardTable>();
        Inbox.SendLeftBehind(
            turn, MiniGames.Title, Award(turn, week).SelectMany(reward => rewards.ContentsOf(reward.RefId)));
    }

    private static ItemQuantity[] Award(Turn turn, Run week)
    {
        var contest = FindContest(turn, week);
        var rank = Leaderboards.FindRank(turn, contest);
        PassDiscount.Give(turn, rank);
        return Prizes.Find(turn, contest, rank);
    }

    private static Contest FindContest(Turn turn, Run week) => new(
        week,
        MiniGameWeek.Find(turn, week.Start)
            .Where(opening => opening.OpensAt <= turn.Now)
            .ToDictionary(NameOf, static _ => AveragePoints),
        turn.Rules.Get<MiniGameTable>().MiniGameTiers);

    private static string NameOf(MiniGameWeek.Opening opening) => opening.Id.ToString(CultureInfo.InvariantCulture);

    private static Run FindWeek(string tag) =>
        int.TryParse(tag, CultureInfo.InvariantCulture, out var id) && Calendar.IsRun(id)
        && Calendar.FindRun(id) is { Kind: RunKind.MiniGames } week && week.Id == id
            ? week
            : throw new RefusedException("there is no such leaderboard");

    /// <param name="Tag">Identifies the week.</param>
    internal sealed record TagRequest(string Tag);

    internal sealed record BoardAnswer(BoardRow[] Leaderboard, TierAnswer[] Tiers, string Tag);

    internal sealed record TierAnswer(int TierId, int Min, int Max, int RewardId, int LbRewardId);

    internal sealed record StreakAnswer(BoardCalls.StreakStep[] Streaks, int CurrentStreak, string Tag);

    internal sealed record ClaimAnswer(ItemQuantity[] Rewards, string Tag);
}
