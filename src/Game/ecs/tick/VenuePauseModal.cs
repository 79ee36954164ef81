using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Whoever comes back after a while finds his level paused.</summary>
public sealed class VenuePauseModal(GameContext context, IVenuePauseOverrider pauseOverrider)
{
    private const double kMinPauseSeconds = 1;

    /// <summary>From when on a return counts; null while the player is here.</summary>
    private double? m_MinPauseTime;

    public void ShowPauseModal(bool appIsPaused)
    {
        var now = Runtime.Clock.RealTime;
        var wasAway = !appIsPaused && m_MinPauseTime < now;
        m_MinPauseTime = appIsPaused ? now + kMinPauseSeconds : null;
        if (wasAway && !pauseOverrider.IsOverridingVenuePause())
            context.isPaused = true;
    }
}
