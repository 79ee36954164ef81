using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Activates its object only for players with few wins in this game, until they have scored a few points or steered.
/// </summary>
public sealed class MGEnableObjectBasedOnWins
    : Component, IMiniGameParamsReceiver, IMGScoreReceiver, IAxisInputListener, ITapListener
{
    private const int PointsUntilLearnt = 3;

    /// <summary>Maximum number of wins.</summary>
    [Authored] internal int m_WinsToEnable;

    /// <summary>Whether the first point shows that the player has understood, and steering does not.</summary>
    [Authored] internal bool m_GoesWithFirstPoint;

    /// <summary>Whether the first tap shows that the player has understood.</summary>
    [Authored] internal bool m_GoesWithFirstTap;

    public void ApplyMiniGameParams(IMiniGameParamsHelper? paramsHelper)
    {
        if (paramsHelper is not null)
            SceneObject.IsActive = m_WinsToEnable >= paramsHelper.GetWins;
    }

    public void UpdateScoreText(ScoreUpdate score, int target)
    {
        if (score.id == ScoreUpdate.PlayerId && score.score >= (m_GoesWithFirstPoint ? 1 : PointsUntilLearnt))
            SceneObject.IsActive = false;
    }

    public void AxisInputDetected(AxisData data)
    {
        if (data.value != 0 && !m_GoesWithFirstPoint)
            SceneObject.IsActive = false;
    }

    public void Tapped(Vector2 position)
    {
        if (m_GoesWithFirstTap && MiniGameplayManager.IsPlaying)
            SceneObject.IsActive = false;
    }

    protected override void Created() => SceneObject.IsActive = false;
}
