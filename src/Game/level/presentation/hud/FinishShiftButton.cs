using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Offers to end the shift early, with everything earned so far. It appears when all goals are reached, and stays until
/// the end.
/// </summary>
public sealed class FinishShiftButton : Component
{
    /// <summary>Whether the shift can be finished once all goals are reached.</summary>
    public static bool IsPossible => WinConditionUtils.CanFinishSelectedLevel() && !IsEnding;

    private static bool IsEnding => Contexts.sharedInstance.game.GetGroup(LevelStateUtils.EndedOrEnding).First is not null;

    public void OnPressed() => LevelPauseListener.Ask(
        StringManager.Instance.GetString("Shift:FinishNow"),
        WinConditionUtils.IsSelectedLevelRanked()
            ? FinishInfo.DescribeWithResult()
            : StringManager.Instance.GetString("Shift:FinishNow:Info"),
        () =>
        {
            SceneObject.IsActive = false;
            PerformEndLevelSystem.Finish();
        });

    protected override void Frame()
    {
        if (IsEnding)
            SceneObject.IsActive = false;
    }
}
