using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Pauses the level when the player returns after more than a second.</summary>
public sealed class VenuePauseModal(GameContext context, IVenuePauseOverrider pauseOverrider)
{
    private const double kMinPauseSeconds = 1;

    /// <summary>Real time after which a return pauses the level; null while the player is present.</summary>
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
