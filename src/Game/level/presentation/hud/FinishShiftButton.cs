using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Leads to the menu in which the player can end the shift early, and reads what is kept. It is there from when all goals
/// are reached until the shift would soon end anyway.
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
        if (Runtime.Clock.RealTime < m_ShownAt + SurpriseTime)
            return;
        var listener = Runtime.Scenes.Find<LevelPauseListener>();
        if (listener != null)
            listener.Pause();
    }

    protected override void Enabled() => m_ShownAt = Runtime.Clock.RealTime;

    protected override void Frame()
    {
        if (!IsWorthwhile)
            SceneObject.IsActive = false;
    }
}
