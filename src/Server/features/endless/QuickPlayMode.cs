namespace Marrowick.Server;

/// <summary>For the level that was dealt after the story. What the player has reached in it before stays as it is.</summary>
internal sealed class QuickPlayMode(Turn turn, LevelPath level) : LevelMode(turn, level)
{
    /// <summary>They stay when the next level is dealt.</summary>
    public override WinCondition[] Goals { get; } = QuickPlay.GoalsOf(turn, level);

    public override LevelStanding Standing => LevelStanding.None;

    public override bool HasStars => false;

    private QuickPlayState State => Turn.State<QuickPlayState>();

    /// <summary>A late report may be about an earlier one.</summary>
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

    /// <summary>A game that asks for another level than the dealt one learns so which that is.</summary>
    public override InitAnswer Complete(InitAnswer answer) =>
        answer with { InfinitePlaySession = QuickPlay.Describe(Turn) };

    public override EndAnswer Complete(EndAnswer answer) =>
        answer with { InfinitePlaySession = QuickPlay.Describe(Turn) };
}
