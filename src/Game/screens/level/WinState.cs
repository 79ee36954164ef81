namespace Marrowick.Game;

/// <summary>Goals of a level, and how many are met.</summary>
public readonly struct WinState(Level.WinCondition[] conditions, int numConditionsMet)
{
    public readonly Level.WinCondition[] conditions = conditions;
    public readonly int numConditionsMet = numConditionsMet;

    public override string ToString() =>
        $"{numConditionsMet} of {string.Join<Level.WinCondition>(", ", conditions)}";
}
