using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the helper's clock only while he prepares an order, or while a guest keeps him from it.</summary>
public sealed class HelperClock : Component
{
    private const float FadeSeconds = 0.2f;

    [Authored] internal CanvasGroup m_Group = null!;

    private bool m_IsNeeded;

    protected override void Started()
    {
        m_IsNeeded = FreezeVenueHelperSystem.IsHelperNeeded();
        m_Group.Alpha = 0;
    }

    protected override void Frame()
    {
        var isShown = m_IsNeeded
            && Contexts.sharedInstance.game.helperTimerEntity is { hasCountdown: true } or { isFrozen: true };
        var step = Runtime.Clock.FrameTime / FadeSeconds;
        m_Group.Alpha = Math.Clamp(m_Group.Alpha + (isShown ? step : -step), 0, 1);
    }
}
