using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Ends the shift early, with everything earned so far. The first press asks. It appears when all goals are reached, unless
/// the shift soon ends anyway, and stays until then.
/// </summary>
public sealed class FinishShiftButton : Component
{
    /// <summary>Seconds in which a press may still be meant for what was there before.</summary>
    private const double SurpriseTime = 0.8;

    /// <summary>Seconds for the second press.</summary>
    private const double TimeToConfirm = 8;

    [Authored] internal Label m_Text = null!;

    private double m_ShownAt, m_AskedAt;

    public static bool IsWorthwhile =>
        WinConditionUtils.CanFinishSelectedLevel() && LevelStateUtils.IsWorthFinishing(Contexts.sharedInstance.game);

    public void OnPressed()
    {
        if (Runtime.Clock.GameTime < m_ShownAt + SurpriseTime)
            return;
        if (m_AskedAt > 0)
        {
            SceneObject.IsActive = false;
            PerformEndLevelSystem.Finish();
            return;
        }
        m_AskedAt = Runtime.Clock.GameTime;
        m_Text.Localize("Shift:FinishNow");
    }

    protected override void Enabled()
    {
        m_ShownAt = Runtime.Clock.GameTime;
        Reset();
    }

    protected override void Frame()
    {
        if (Contexts.sharedInstance.game.GetGroup(LevelStateUtils.EndedOrEnding).First is not null)
            SceneObject.IsActive = false;
        else if (m_AskedAt > 0 && Runtime.Clock.GameTime > m_AskedAt + TimeToConfirm)
            Reset();
    }

    private void Reset()
    {
        m_AskedAt = 0;
        m_Text.Localize("PauseMenu:Finish");
    }
}
