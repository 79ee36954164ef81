using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Hides or shows objects when the level is over.</summary>
public sealed class HideOrShowWhenLevelEnds : Component
{
    [Authored] internal List<SceneObject?> objectsToHideOrShow;
    [Authored] internal Mode mode;

    /// <summary>Minimum points of the level. Ignored unless positive.</summary>
    [Authored] internal int minRequiredPoints = -1;

    public enum Mode
    {
        Hide,
        Show,
    }

    public void OnLevelEnd()
    {
        if (minRequiredPoints <= 0
            || WinConditionTracker.GetPointsIfFinished(PlayerDataController.Instance) >= minRequiredPoints)
            SceneNodeView.SetActive(objectsToHideOrShow, mode == Mode.Show);
    }

    protected override void Enabled() => PerformEndLevelSystem.OnLevelEnd += OnLevelEnd;

    protected override void Disabled() => PerformEndLevelSystem.OnLevelEnd -= OnLevelEnd;
}
