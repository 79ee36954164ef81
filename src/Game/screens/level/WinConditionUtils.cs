namespace Marrowick.Game;

/// <summary>Questions about what a level asks for.</summary>
public static class WinConditionUtils
{
    public static Level.WinCondition[] GetWinConditionsForLevel(Level? level) => level?.winConditions ?? [];

    public static int GetNumMet(Level.WinCondition[]? winConditions, Level level) =>
        Math.Min(PlayerDataController.Instance.GetNumWinConditionsMet(level), winConditions?.Length ?? 0);

    public static (int met, int total) GetProgressForStoryLevel(Level? level, LevelProgress? levelProgress)
    {
        var total = GetWinConditionsForLevel(level).Length;
        return (Math.Min(levelProgress?.winConditionsMet.Length ?? 0, total), total);
    }
}
