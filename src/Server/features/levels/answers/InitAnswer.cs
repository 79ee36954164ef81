namespace Marrowick.Server;

/// <summary>How a level is won and what ends it.</summary>
/// <param name="PreviousHighScore">-1 before the first shift, like the score without bonuses.</param>
internal sealed record InitAnswer(
    WinCondition[] WinConditions,
    string EndCondition,
    int EndConditionTarget,
    int PreviousHighScore,
    int PreviousHighBaseScore)
{
    [Unbuilt("boosts")]
    public object[] StorePackages => [];
}
