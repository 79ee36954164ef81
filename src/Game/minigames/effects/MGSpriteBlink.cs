using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Blinks some times when its object is activated, then deactivates it.</summary>
public sealed class MGSpriteBlink : Component
{
    [Authored] internal SpriteRenderer m_SpriteRenderer = null!;

    /// <summary>Seconds for each fade-out and fade-in.</summary>
    [Authored] internal float m_BlinkTime = 0.25f;
    [Authored] internal float m_NoofBlinks = 2;

    private float m_Elapsed;

    protected override void Enabled() => m_Elapsed = 0;

    protected override void Frame()
    {
        m_Elapsed += Runtime.Clock.FrameTime;
        var halves = m_Elapsed / m_BlinkTime;
        var isOver = halves >= MathF.Ceiling(m_NoofBlinks) * 2;
        // Alpha falls to 0 and rises again.
        var alpha = isOver ? 1 : Math.Abs(1 - halves % 2);
        m_SpriteRenderer.Colour = m_SpriteRenderer.Colour.WithAlpha(alpha);
        if (isOver)
            SceneObject.IsActive = false;
    }
}
