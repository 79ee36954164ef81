/*
 * Hides its object whenever it is enabled, then waits until it is lower than visibleHeight and
 * fades it in. Without a visibleHeight the object stays invisible.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Fades in an object once it is below a given height.</summary>
public sealed class MGAlphaChanger : Component
{
    [Authored] internal SpriteRenderer m_SpriteRenderer = null!;
    [Authored] internal float m_StartAlpha = 0.5f;
    [Authored] internal float m_TargetAlpha = 1;

    /// <summary>Seconds.</summary>
    [Authored] internal float m_AlphaChangeTime = 2;

    /// <summary>Set by the code that creates the copy.</summary>
    public Transform? visibleHeight;

    private float m_Elapsed;

    protected override void Enabled()
    {
        m_Elapsed = 0;
        SetAlpha(0);
    }

    protected override void Frame()
    {
        // Time counts only while the object is below the height, so rising above it again pauses
        // the fade at its current alpha.
        if (visibleHeight == null || m_Elapsed >= m_AlphaChangeTime
            || m_SpriteRenderer.Transform.Position.Y >= visibleHeight.Position.Y)
            return;
        m_Elapsed += Runtime.Clock.FrameTime;
        // With the defaults, alpha jumps from 0 to about 0.5 in the first visible frame, is 0.75
        // after one second and ends at 1. The clamp keeps a long last frame from overshooting.
        SetAlpha(m_StartAlpha + (m_TargetAlpha - m_StartAlpha) * Math.Clamp(m_Elapsed / m_AlphaChangeTime, 0, 1));
    }

    private void SetAlpha(float alpha) => m_SpriteRenderer.Colour = m_SpriteRenderer.Colour.WithAlpha(alpha);
}
