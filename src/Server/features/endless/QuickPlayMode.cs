namespace Marrowick.Server;

/// <summary>Rules of quick play. Results in the story's levels stay unchanged.</summary>
internal sealed class QuickPlayMode(Turn turn, LevelPath level) : LevelMode(turn, level)
{
    /// <summary>Fixed at the start, since the next level may be chosen meanwhile.</summary>
    public override WinCondition[] Goals { get; } = QuickPlay.GoalsOf(turn, level);

    public override LevelStanding Standing => LevelStanding.None;

    public override bool HasStars => false;

    private QuickPlayState State => Turn.State<QuickPlayState>();

    /// <summary>False for late reports about an earlier level.</summary>
    private bool IsDealt => State.Level == Level;

    public override void CheckStart()
    {
        if (QuickPlay.Find(Turn)?.Level != Level)
            throw new RefusedException($"level {Level} was not dealt");
    }

    public override void CountAttempt() { }

    public override void Quit()
    {
        if (IsDealt)
            QuickPlay.GoOn(Turn, isWon: false);
    }

    public override IEnumerable<ItemQuantity> Keep(LevelResult result, WinCondition[] newGoals)
    {
        ItemQuantity[] rewards = [.. newGoals.Select(goal => Rewards.ById(goal.RewardId))];
        if (IsDealt)
            QuickPlay.GoOn(Turn, isWon: rewards.Length > 0);
        return rewards;
    }

    /// <summary>If the game requests another level than the current one, the answer tells which one that is.</summary>
    public override InitAnswer Complete(InitAnswer answer) =>
        answer with { InfinitePlaySession = QuickPlay.Describe(Turn) };

    public override EndAnswer Complete(EndAnswer answer) =>
        answer with { InfinitePlaySession = QuickPlay.Describe(Turn) };
}
