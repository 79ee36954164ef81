namespace Marrowick.Game;

/// <summary>Questions about the points of an event on the map.</summary>
public static class NIPProjectPointUtils
{
    /// <summary>The player's best, or the first goal while that is higher; −1 without either.</summary>
    public static int GetTargetProjectPointsForCurrentLevel() => Math.Max(
        LevelConfigController.Instance.CurrentInitResponse?.PreviousHighBaseScore ?? -1,
        LevelSelectionController.Instance.SelectedLevel?.winConditions.FirstOrDefault()?.target ?? -1);
}
