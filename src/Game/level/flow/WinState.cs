namespace Marrowick.Game;

/// <summary>How many of a level's goals are reached.</summary>
public readonly record struct WinState(Level.WinCondition[] conditions, int numConditionsMet)
{
    public override string ToString() =>
        $"{numConditionsMet} of {string.Join(", ", conditions.Select(condition => condition.ToString()))}";
}
