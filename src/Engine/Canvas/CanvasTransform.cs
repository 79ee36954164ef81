using System.Numerics;
using System.Runtime.CompilerServices;

namespace Marrowick.Engine;

/// <summary>
/// Position and size of a rectangle on a canvas. Its corners are attached to two anchors, given as fractions of the
/// parent rectangle: equal anchors leave it a fixed size, different ones stretch it with the parent. All values are up
/// to date right after a change.
/// </summary>
/// <remarks>Below a plain <see cref="Transform"/> the parent rectangle is empty: a point at its origin.</remarks>
public partial class CanvasTransform : Transform
{
    [Authored] private Vector2 m_AnchorMin = new(0.5f);
    [Authored] private Vector2 m_AnchorMax = new(0.5f);
    [Authored] private Vector2 m_Pivot = new(0.5f);
    [Authored] private Vector2 m_AnchoredPosition;
    [Authored] private Vector2 m_SizeDelta = new(100);

    // Cache of the resulting values. Where it is current, it is current for all ancestors, too.
    private Vector2 m_Size;
    private Vector2 m_Anchor;
    private bool m_IsFitted;

    /// <summary>Anchor of the lower left corner.</summary>
    public Vector2 AnchorMin
    {
        get => m_AnchorMin;
        set => Set(ref m_AnchorMin, value);
    }

    /// <summary>Anchor of the upper right corner.</summary>
    public Vector2 AnchorMax
    {
        get => m_AnchorMax;
        set => Set(ref m_AnchorMax, value);
    }

    /// <summary>The origin of the object's space, about which it rotates, as a fraction of the rectangle.</summary>
    public Vector2 Pivot
    {
        get => m_Pivot;
        set => Set(ref m_Pivot, value);
    }

    /// <summary>Offset of the pivot from the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get => m_AnchoredPosition;
        set
        {
            if (m_AnchoredPosition == value || !CanUse())
                return;
            m_AnchoredPosition = value;
            PlacementChanged();
        }
    }

    /// <summary>
    /// Difference between its size and the span between its anchors. With equal anchors this is its size.
    /// </summary>
    public Vector2 SizeDelta
    {
        get => m_SizeDelta;
        set => Set(ref m_SizeDelta, value);
    }

    /// <summary>Offset of the lower left corner from its anchor.</summary>
    public Vector2 OffsetMin
    {
        get => m_AnchoredPosition - m_SizeDelta * m_Pivot;
        set
        {
            var change = value - OffsetMin;
            SizeDelta -= change;
            AnchoredPosition += change * (Vector2.One - m_Pivot);
        }
    }

    /// <summary>Offset of the upper right corner from its anchor.</summary>
    public Vector2 OffsetMax
    {
        get => m_AnchoredPosition + m_SizeDelta * (Vector2.One - m_Pivot);
        set
        {
            var change = value - OffsetMax;
            SizeDelta += change;
            AnchoredPosition += change * m_Pivot;
        }
    }

    /// <summary>Setting it keeps the anchors.</summary>
    public Vector2 Size
    {
        get
        {
            if (CanUse() && !m_IsFitted)
                Fit();
            return m_Size;
        }
        set => SizeDelta += value - Size;
    }

    /// <summary>Rectangle in its own space, where the pivot is the origin.</summary>
    public Rect Rect
    {
        get
        {
            var size = Size;
            return new Rect(-size.X * m_Pivot.X, -size.Y * m_Pivot.Y, size.X, size.Y);
        }
    }

    public override Vector3 LocalPosition
    {
        get => new(AnchorPoint + m_AnchoredPosition, base.LocalPosition.Z);
        set
        {
            AnchoredPosition = new Vector2(value.X, value.Y) - AnchorPoint;
            base.LocalPosition = new Vector3(0, 0, value.Z);
        }
    }

    /// <summary>Position of the pivot when <see cref="AnchoredPosition"/> is zero, in the parent's space.</summary>
    private Vector2 AnchorPoint
    {
        get
        {
            if (!m_IsFitted)
                Fit();
            return m_Anchor;
        }
    }

    /// <summary>Keeps the anchors and the size along the other axis.</summary>
    public void SetSize(Axis axis, float size)
    {
        var both = Size;
        both[(int)axis] = size;
        Size = both;
    }

    /// <summary>Returns lower left, upper left, upper right and lower right.</summary>
    /// <param name="space">Space of the result; null for the world.</param>
    public void GetCorners(Span<Vector3> corners, Transform? space = null)
    {
        var (min, max) = (Rect.Min, Rect.Max);
        corners[0] = new Vector3(min, 0);
        corners[1] = new Vector3(min.X, max.Y, 0);
        corners[2] = new Vector3(max, 0);
        corners[3] = new Vector3(max.X, min.Y, 0);
        foreach (ref var corner in corners[..4])
        {
            corner = ToWorld(corner);
            if (space is not null)
                corner = space.FromWorld(corner);
        }
    }

    /// <summary>Converts a screen position to the space of the rectangle.</summary>
    public Vector2 FromScreen(Vector2 point) =>
        new ScreenRay(point, SceneObject.FindAbove<Canvas>()?.EventCamera).Cross(this) ?? default;

    /// <summary>Converts a position in the space of the rectangle to the screen.</summary>
    public Vector2 ToScreen(Vector2 point)
    {
        var (world, camera) = (ToWorld(new Vector3(point, 0)), SceneObject.FindAbove<Canvas>()?.EventCamera);
        return (camera is null ? world : camera.WorldToScreen(world)).AsVector2();
    }

    /// <summary>Returns whether a screen position is on the rectangle. One that a scale of 0 hides is nowhere.</summary>
    public bool Covers(Vector2 pointOnScreen) =>
        Scale is not ({ X: 0 } or { Y: 0 }) && Rect.Contains(FromScreen(pointOnScreen));

    internal override void ParentChanged() => Unfit();

    private void Set(ref Vector2 field, Vector2 value, [CallerMemberName] string operation = "")
    {
        if (field == value || !CanUse(operation))
            return;
        field = value;
        Unfit();
        MarkResized();
    }

    /// <summary>Called when its own values or the parent rectangle may have changed.</summary>
    private void Unfit()
    {
        PlacementChanged();
        if (!m_IsFitted)
            return;
        m_IsFitted = false;
        if (Controllers > 0)
            MarkResized();
        foreach (var child in SceneObject.ChildList)
        {
            if (child.Transform is CanvasTransform below)
                below.Unfit();
        }
    }

    private void Fit()
    {
        var above = Above is { } parent ? parent.Rect : default;
        m_Size = above.Size * (m_AnchorMax - m_AnchorMin) + m_SizeDelta;
        m_Anchor = above.Min + above.Size * Vector2.Lerp(m_AnchorMin, m_AnchorMax, m_Pivot);
        // Not yet cached while the first values are set, before it belongs to an object.
        m_IsFitted = SceneObject is not null;
    }
}
