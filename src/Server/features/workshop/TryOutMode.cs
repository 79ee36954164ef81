namespace Marrowick.Server;

/// <summary>
/// For a level that a developer plays although it is locked to him. It pays its coins; otherwise it is as if he had not
/// played.
/// </summary>
/// <param name="mode">How it is played when it is open.</param>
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

    /// <summary>The player sees what he would have won.</summary>
    public override EndAnswer Complete(EndAnswer answer) => mode.Complete(answer) with
    {
        WinConditionsMet = [.. Goals.Where(goal => answer.BaseScore >= goal.Target).Select(static goal => goal.Star)],
    };
}
