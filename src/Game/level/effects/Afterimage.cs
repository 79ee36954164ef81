/*
 * Draws one Glimpse while it moves and shrinks to nothing. Afterimages calls Show, which takes
 * over the picture, chooses the path and activates the object. LateFrame then advances the path
 * and deactivates the object at its end. A later Show simply overwrites whatever the image still
 * holds.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>One of the <see cref="Afterimages"/>. Its object is active while it is visible.</summary>
[FrameOrder(3)]
public sealed class Afterimage : Component
{
    private const float ShrinkingSeconds = 0.17f;

    [Authored] internal SpriteRenderer m_Picture = null!;
    [Authored] internal MeshRenderer m_Shape = null!;

    private Glimpse m_Seen;
    private Vector3 m_End;
    private bool m_IsTossed;
    private Arc m_Way;

    /// <summary>Image that this one lies on, and ends with.</summary>
    private Afterimage? m_Below;

    internal void Show(Glimpse seen, Vector3 end, bool isTossed, Afterimage? below)
    {
        (m_Seen, m_End, m_IsTossed, m_Below) = (seen, end, isTossed, below);
        // An image that is not tossed uses its flat arc only as a clock; LateFrame calculates its
        // position separately.
        m_Way = !isTossed ? new Arc(seen.Position, 0, ShrinkingSeconds)
            : LastVisit.WasAtBin ? Arc.ThrowAway(seen.Position) : Arc.Toss(seen.Position);
        (m_Picture.Sprite, m_Picture.Colour, m_Picture.Size) = (seen.Sprite, seen.Colour, seen.Size);
        m_Shape.Mesh = seen.Mesh;
        // A glimpse has either a sprite or a mesh, so one of the two renderers is left empty.
        m_Picture.Material = m_Shape.Material = seen.Material;
        m_Picture.SortingOrder = m_Shape.SortingOrder = seen.SortingOrder;
        (Transform.Position, Transform.LocalScale, SceneObject.IsActive) = (seen.Position, seen.Scale, true);
    }

    /// <summary>
    /// The activity check matters because a finished image keeps its last glimpse.
    /// </summary>
    internal bool Shows(Sprite sprite, bool isTossed) =>
        SceneObject.IsActive && m_Seen.Sprite == sprite && m_IsTossed == isTossed;

    protected override void LateFrame()
    {
        var onArc = m_Way.Advance(m_End);
        // A tossed image stays large for most of its flight: halfway, the cubic gives 0.125, so
        // 87.5% of the scale is left.
        var gone = (m_IsTossed ? Ease.InCubic : Ease.InSine).At(m_Way.Share);
        Transform.Position = m_IsTossed ? onArc : Vector3.Lerp(m_Seen.Position, m_End, gone);
        Transform.LocalScale = m_Seen.Scale * (1 - gone);
        // Parts vanish with the image below them, even when TakeOver ends that one early.
        SceneObject.IsActive = !m_Way.IsOver && (m_Below == null || m_Below.SceneObject.IsActive);
    }
}
