using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Offers to end the shift early, with everything earned so far. It appears when all goals are reached, and stays until
/// the end.
/// </summary>
public sealed class FinishShiftButton : Component
{
    /// <summary>Seconds in which a press may still be meant for what was there before.</summary>
    private const double SurpriseTime = 0.8;

    private double m_ShownAt;

    /// <summary>Whether the shift can be finished once all goals are reached.</summary>
    public static bool IsPossible => WinConditionUtils.CanFinishSelectedLevel() && !IsEnding;

    private static bool IsEnding => Contexts.sharedInstance.game.GetGroup(LevelStateUtils.EndedOrEnding).First is not null;

    public void OnPressed()
    {
        if (Runtime.Clock.GameTime < m_ShownAt + SurpriseTime)
            return;
        LevelPauseListener.Ask("Shift:FinishNow", "Shift:FinishNow:Info", () =>
        {
            SceneObject.IsActive = false;
            PerformEndLevelSystem.Finish();
        });
    }

    protected override void Enabled() => m_ShownAt = Runtime.Clock.GameTime;

    protected override void Frame()
    {
        if (IsEnding)
            SceneObject.IsActive = false;
    }
}
