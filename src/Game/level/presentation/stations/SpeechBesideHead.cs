using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Keeps the heroine's speech bubble over her head, or beside it where it would otherwise cover the things on the
/// counter.
/// </summary>
public sealed class SpeechBesideHead : Component
{
    private const float Seconds = 0.1f;

    /// <summary>Active while the bubble is visible.</summary>
    [Authored] internal SpriteRenderer m_Bubble = null!;

    /// <summary>Bubbles whose tips point to the left and to the right.</summary>
    [Authored] internal Sprite m_OnRight, m_OnLeft;

    /// <summary>Place on her right in the picture, relative to her feet.</summary>
    [Authored] internal Vector3 m_Beside;

    /// <summary>Lowest position over her head at which the bubble would cover something, in world units.</summary>
    [Authored] internal float m_From;

    /// <summary>Beyond this position the bubble is on her left, in world units.</summary>
    [Authored] internal float m_LastOnRight;

    private Sprite? m_Over;
    private Vector3 m_UsualPlace;

    protected override void Created() => (m_Over, m_UsualPlace) = (m_Bubble.Sprite, Transform.LocalPosition);

    protected override void LateFrame()
    {
        var speaker = SceneObject.Parent!.Transform;
        var (place, picture) = (m_UsualPlace, m_Over);
        if (speaker.Position.Y + m_UsualPlace.Y * speaker.Scale.Y > m_From)
            (place, picture) = speaker.Position.X > m_LastOnRight
                ? (m_Beside with { X = -m_Beside.X }, m_OnLeft)
                : (m_Beside, m_OnRight);
        m_Bubble.Sprite = picture;
        var share = m_Bubble.SceneObject.IsActive ? 1 - MathF.Exp(-Runtime.Clock.FrameTime / Seconds) : 1;
        Transform.LocalPosition = Vector3.Lerp(Transform.LocalPosition, place, share);
    }
}
