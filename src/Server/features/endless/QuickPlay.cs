namespace Marrowick.Server;

/// <summary>Quick play: after the story, the player gets one known level after another, each with one goal.</summary>
internal static class QuickPlay
{
    /// <summary>Id of the feature that the last level of the story unlocks.</summary>
    public const int Unlock = 31;

    /// <summary>Every fifth level of a day is a hard one.</summary>
    private const int HardEvery = 5;

    private const int LevelsRemembered = 5;
    private const int LossesAllowed = 3;
    private const int RewardId = 5201, HardRewardId = 5202;

    /// <summary>State with the current level; null without one.</summary>
    public static QuickPlayState? Find(Turn turn)
    {
        if (!Inventory.HasUnlocked(turn, Unlock))
            return null;
        var state = turn.State<QuickPlayState>();
        if (Calendar.DayOf(turn.Now) is var today && state.Day != today)
            (state.Day, state.Count) = (today, 0);
        if (state.Level is null || turn.Rules.Get<LevelTable>().FindLevel(state.Level) is not { InfiniteEligible: true })
            Deal(turn, state);
        return state.Level is null ? null : state;
    }

    [Listener]
    public static void Answer(Turn turn, ModeQuestion question)
    {
        if (question is { IsInfinite: true, EventId: 0 })
            question.Mode = new QuickPlayMode(turn, question.Level);
    }

    /// <summary>The game hides quick play if the member is missing.</summary>
    [AddsTo(AnswerPart.Login)]
    public static object? DescribeForLogin(Turn turn) =>
        Describe(turn) is { } session ? new { InfinitePlaySession = session } : null;

    [Call("game/infinite/session")]
    public static SessionAnswer Show(Turn turn) => new(Describe(turn), Tutorials.ListNew(turn));

    public static QuickPlaySession? Describe(Turn turn)
    {
        if (Find(turn) is not { Level: { } path } state)
            return null;
        var level = turn.Rules.Get<LevelTable>().FindLevel(path)!;
        return new QuickPlaySession(
            state.Count,
            Calendar.StartOfDay(state.Day + 1),
            path,
            state.IsHard,
            GoalsOf(turn, path),
            [],
            level.EndConditionType,
            level.EndConditionTarget);
    }

    /// <summary>
    /// Goals of the current level: the second of the level's own, or the last if it is hard. Late reports may refer to
    /// an earlier level.
    /// </summary>
    public static WinCondition[] GoalsOf(Turn turn, LevelPath level)
    {
        if (turn.Rules.Get<LevelTable>().FindLevel(level) is not { InfiniteEligible: true } rules)
            return [];
        var isHard = turn.State<QuickPlayState>() is { IsHard: true, Level: var dealt } && dealt == level;
        var goal = rules.WinConditions[isHard ? ^1 : 1];
        return [goal with { Star = 1, RewardId = isHard ? HardRewardId : RewardId, ExtraRewardId = 0 }];
    }

    /// <summary>All levels that can be chosen for the player.</summary>
    public static LevelPath[] FindLevels(Turn turn)
    {
        var (table, progress) = (turn.Rules.Get<LevelTable>(), turn.State<LevelState>());
        return Array.FindAll(
            table.LevelsInOrder, level => table.FindLevel(level)!.InfiniteEligible && progress.IsPassed(level));
    }

    /// <summary>Chooses the next level after a victory, or after several losses.</summary>
    public static void GoOn(Turn turn, bool isWon)
    {
        var state = turn.State<QuickPlayState>();
        if (!isWon && ++state.Losses < LossesAllowed)
            return;
        state.Count++;
        Deal(turn, state);
    }

    /// <summary>
    /// Chooses a level that was not played lately, in another venue, and preferably one that counts for today's goal.
    /// </summary>
    /// <param name="chapter">Restricts the choice to this chapter; null for any.</param>
    public static void Deal(Turn turn, QuickPlayState state, EventTable.ChapterPath? chapter = null)
    {
        var levels = Array.FindAll(
            FindLevels(turn), level => chapter is null || (level.VenueId, level.ChapterId) == (chapter.VenueId, chapter.ChapterId));
        Prefer(level => !state.Last.Contains(level));
        Prefer(level => level.VenueId != state.Last.LastOrDefault()?.VenueId);
        if (turn.State<GoalState>().Find(DailyGoals.Standard)?.Current is { IsComplete: false } goal)
            Prefer(level => new GoalOffers(turn, level).IsServed(goal.Wish));
        if (levels.Length == 0)
        {
            state.Level = null;
            return;
        }
        state.Level = Chance.Pick(turn, levels, static _ => 1);
        (state.Losses, state.IsHard) = (0, (state.Count + 1) % HardEvery == 0);
        state.Last.Add(state.Level);
        state.Last.RemoveRange(0, Math.Max(state.Last.Count - LevelsRemembered, 0));

        void Prefer(Predicate<LevelPath> isBetter)
        {
            if (Array.FindAll(levels, isBetter) is { Length: > 0 } better)
                levels = better;
        }
    }

    /// <param name="TutorialsAdded">Required by the game, even if empty.</param>
    internal sealed record SessionAnswer(QuickPlaySession? InfinitePlaySession, TutorialAnswer[] TutorialsAdded);
}
