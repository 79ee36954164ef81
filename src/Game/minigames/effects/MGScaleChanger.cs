using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Grows an object to its full size, with decreasing speed.</summary>
public sealed class MGScaleChanger : Component
{
    [Authored] internal float m_StartScale = 0.5f;
    [Authored] internal float m_TargetScale = 1;

    /// <summary>Fraction of the remaining size gained per second.</summary>
    [Authored] internal float m_ScaleSpeed = 1;

    private bool m_IsGrowing;

    /// <summary>Stops at the current size.</summary>
    public void Disable() => m_IsGrowing = false;

    protected override void Enabled()
    {
        Transform.LocalScale = new Vector3(m_StartScale);
        m_IsGrowing = true;
    }

    protected override void Frame()
    {
        if (m_IsGrowing && MiniGameplayManager.IsPlaying && Transform.LocalScale.X < m_TargetScale)
            Transform.LocalScale = Vector3.Lerp(
                Transform.LocalScale, Vector3.One, Math.Clamp(m_ScaleSpeed * Runtime.Clock.FrameTime, 0, 1));
    }
}
