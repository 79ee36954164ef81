using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Offers to end the shift early, with everything earned so far. It appears when all goals are reached, unless the shift
/// soon ends anyway, and stays until then.
/// </summary>
public sealed class FinishShiftButton : Component
{
    /// <summary>Seconds in which a press may still be meant for what was there before.</summary>
    private const double SurpriseTime = 0.8;

    private double m_ShownAt;

    public static bool IsWorthwhile =>
        WinConditionUtils.CanFinishSelectedLevel() && LevelStateUtils.IsWorthFinishing(Contexts.sharedInstance.game);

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
        if (Contexts.sharedInstance.game.GetGroup(LevelStateUtils.EndedOrEnding).First is not null)
            SceneObject.IsActive = false;
    }
}
