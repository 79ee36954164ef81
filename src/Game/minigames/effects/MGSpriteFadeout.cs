/*
 * Runs one timer from activation to deactivation and turns its share of the fade time into alpha
 * and position. Activating the object again replays the effect.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Drifts away and fades out when its object is activated, then deactivates it.</summary>
public sealed class MGSpriteFadeout : Component
{
    [Authored] internal SpriteRenderer m_SpriteRenderer = null!;

    /// <summary>Seconds.</summary>
    [Authored] internal float m_FadeoutTime = 0.5f;
    [Authored] internal Vector3 m_Offset;

    private float m_Elapsed;

    protected override void Enabled()
    {
        m_Elapsed = 0;
        // Undoes the end of the previous run, which left the sprite transparent and displaced.
        Show(0);
    }

    protected override void Frame()
    {
        m_Elapsed += Runtime.Clock.FrameTime;
        Show(Math.Min(m_Elapsed / m_FadeoutTime, 1));
        if (m_Elapsed >= m_FadeoutTime)
            SceneObject.IsActive = false;
    }

    /// <summary>
    /// Share runs from 0 to 1. Halfway, an offset of (0, 2, 0) gives alpha 0.5 and a local Y of 1,
    /// counted from the parent's origin and not from an authored position.
    /// </summary>
    private void Show(float share)
    {
        m_SpriteRenderer.Colour = m_SpriteRenderer.Colour.WithAlpha(1 - share);
        Transform.LocalPosition = m_Offset * share;
    }
}
