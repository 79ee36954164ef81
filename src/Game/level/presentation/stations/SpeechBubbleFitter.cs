using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Makes a speech bubble as high as its text needs.</summary>
public sealed class SpeechBubbleFitter : Component
{
    [Authored] internal SpriteRenderer m_Bubble = null!;
    [Authored] internal WorldLabel m_Words = null!;

    /// <summary>Height of the text for which the bubble was drawn, in world units.</summary>
    [Authored] internal float m_Height;

    /// <summary>Whether its upper edge stays in place, since the goal bar is above it.</summary>
    [Authored] internal bool m_GrowsDown;

    private Vector3 m_Place;

    protected override void Created() => m_Place = Transform.LocalPosition;

    protected override void LateFrame()
    {
        var sprite = m_Bubble.Sprite;
        if (!m_Bubble.SceneObject.IsActive || sprite == null)
            return;
        var missing = Math.Max(0, m_Words.Block.Bounds.Height - m_Height);
        m_Bubble.Size = missing > 0 ? sprite.Size + new Vector2(0, missing) : null;
        if (m_GrowsDown)
            Transform.LocalPosition = m_Place - new Vector3(0, missing / 2, 0);
        // The bubble grows on both sides of its origin, which is not in the middle of the sprite.
        m_Words.Transform.LocalPosition = new Vector3(0, (0.5f - sprite.Pivot.Y / sprite.Area.Height) * missing, 0);
    }
}
