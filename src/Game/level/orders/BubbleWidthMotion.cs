using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Animates the width of an order bubble, whose sprite changes instantly, and lets it open to its end when it is highlighted
/// meanwhile.
/// </summary>
public sealed class BubbleWidthMotion : Component
{
    /// <summary>Change per second, in multiples of the bubble's height.</summary>
    private const float Speed = 4;

    [Authored] internal MeshRenderer m_Picture = null!;

    /// <summary>Scale while it opens, frame by frame, and the frames per second.</summary>
    [Authored] internal float[] m_Opening = [];
    [Authored] internal float m_OpeningRate;

    /// <summary>Displayed width in multiples of the height; null while hidden.</summary>
    private float? m_Shown;

    private FlashAnimController m_Player = null!;

    /// <summary>Seconds since the bubble appeared.</summary>
    private float m_Age;

    protected override void Enabled() => (m_Player, m_Age) = (SceneObject.GetComponent<FlashAnimController>()!, 0);

    protected override void Disabled() => m_Shown = null;

    protected override void LateFrame()
    {
        var size = m_Picture.Mesh == null ? default : m_Picture.Mesh.Bounds.Max - m_Picture.Mesh.Bounds.Min;
        var opening = FindOpening();
        m_Age += Runtime.Clock.FrameTime;
        if (size.Y == 0)
        {
            m_Shown = null;
            return;
        }
        var (drawn, step) = (size.X / size.Y, Speed * Runtime.Clock.FrameTime);
        m_Shown = m_Shown is { } before ? Math.Clamp(drawn, before - step, before + step) : drawn;
        Transform.LocalScale = new Vector3(opening * m_Shown.Value / drawn, opening, 1);
    }

    /// <summary>The dishes in it go on growing, so it must not be at its full size before them.</summary>
    private float FindOpening()
    {
        var frame = (int)(m_Age * m_OpeningRate);
        return frame >= m_Opening.Length || m_Player.CurrentLabelName.EndsWith("intro", StringComparison.Ordinal)
            ? 1
            : m_Opening[frame];
    }
}
