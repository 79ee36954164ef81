using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>When a picture goes, the <see cref="Afterimages"/> show it as it was last seen.</summary>
[FrameOrder(2)]
public sealed class LeavesAfterimage : Component
{
    [Authored] internal SpriteRenderer m_Picture = null!;

    private Sprite? m_Seen;
    private Vector3 m_Position;
    private Vector3 m_Scale;

    protected override void LateFrame()
    {
        var scale = Transform.Scale;
        if (m_Picture.IsEnabled && m_Picture.Sprite != null && scale.Y != 0)
            (m_Seen, m_Position, m_Scale) = (m_Picture.Sprite, Transform.Position, scale);
        else
            Leave();
    }

    protected override void Disabled() => Leave();

    private void Leave()
    {
        if (m_Seen != null)
            Afterimages.Show(m_Picture, m_Seen, m_Position, m_Scale);
        m_Seen = null;
    }
}
