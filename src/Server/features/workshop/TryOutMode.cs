namespace Marrowick.Server;

/// <summary>Lets a developer play a locked level. It pays its coins, but saves no progress.</summary>
/// <param name="mode">Mode of the level if it were unlocked.</param>
internal sealed class TryOutMode(Turn turn, LevelMode mode) : LevelMode(turn, mode.Level)
{
    public override EnergyKind Energy => mode.Energy;

    public override WinCondition[] Goals => mode.Goals;

    public override string? ScoreType => mode.ScoreType;

    public override DeckRules Deck => mode.Deck;

    public override LevelStanding Standing => LevelStanding.None;

    public override bool HasStars => false;

    public static LevelMode ReplaceIfLocked(Turn turn, LevelMode mode)
    {
        if (!turn.Options.IsDeveloper || turn.Rules.Get<LevelTable>().FindLevel(mode.Level) is null)
            return mode;
        try
        {
            mode.CheckStart();
            return mode;
        }
        catch (RefusedException)
        {
            return new TryOutMode(turn, mode);
        }
    }

    public override void CheckStart() { }

    public override Party[] Prepare(Party[] parties) => mode.Prepare(parties);

    public override void CountAttempt() { }

    public override LevelResult Rate(LevelResult result) => mode.Rate(result);

    public override IEnumerable<ItemQuantity> Keep(LevelResult result, WinCondition[] newGoals) => [];

    /// <summary>Shows the result, though it is not saved.</summary>
    public override EndAnswer Complete(EndAnswer answer) => mode.Complete(answer) with
    {
        WinConditionsMet = [.. Goals.Where(goal => answer.BaseScore >= goal.Target).Select(static goal => goal.Star)],
    };
}
