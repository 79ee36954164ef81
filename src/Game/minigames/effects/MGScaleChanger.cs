using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets something grow to its size, fast at first.</summary>
public sealed class MGScaleChanger : Component
{
    [Authored] internal float m_StartScale = 0.5f;
    [Authored] internal float m_TargetScale = 1;

    /// <summary>The share of what is missing that comes in a second.</summary>
    [Authored] internal float m_ScaleSpeed = 1;

    private bool m_IsGrowing;

    /// <summary>It stays as large as it is.</summary>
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
