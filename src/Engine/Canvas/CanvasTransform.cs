using System.Numerics;
using System.Runtime.CompilerServices;

namespace Marrowick.Engine;

/// <summary>
/// The place of a rectangle on a canvas. Its corners hang on two anchors, given as shares of the rectangle above: equal
/// anchors leave it a size of its own, different ones stretch it. What follows from a change is right on the next line.
/// </summary>
/// <remarks>
/// Under a plain <see cref="Transform"/> there is no rectangle to hang on, only the point where that stands.
/// </remarks>
public partial class CanvasTransform : Transform
{
    [Authored] private Vector2 m_AnchorMin = new(0.5f);
    [Authored] private Vector2 m_AnchorMax = new(0.5f);
    [Authored] private Vector2 m_Pivot = new(0.5f);
    [Authored] private Vector2 m_AnchoredPosition;
    [Authored] private Vector2 m_SizeDelta = new(100);

    // What follows from the values above and from the rectangle above. A fitted one has only fitted ones above it.
    private Vector2 m_Size;
    private Vector2 m_Anchor;
    private bool m_IsFitted;

    /// <summary>Where the lower left corner hangs.</summary>
    public Vector2 AnchorMin
    {
        get => m_AnchorMin;
        set => Set(ref m_AnchorMin, value);
    }

    /// <summary>Where the upper right corner hangs.</summary>
    public Vector2 AnchorMax
    {
        get => m_AnchorMax;
        set => Set(ref m_AnchorMax, value);
    }

    /// <summary>
    /// The point that lies on the place of the object and about which it turns, in shares of the rectangle.
    /// </summary>
    public Vector2 Pivot
    {
        get => m_Pivot;
        set => Set(ref m_Pivot, value);
    }

    /// <summary>From the anchors to the pivot.</summary>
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

    /// <summary>How much larger it is than the span between its anchors: its size, where they are equal.</summary>
    public Vector2 SizeDelta
    {
        get => m_SizeDelta;
        set => Set(ref m_SizeDelta, value);
    }

    /// <summary>From the lower left anchor to the lower left corner.</summary>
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

    /// <summary>From the upper right anchor to the upper right corner.</summary>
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

    /// <summary>In its own space, where the pivot is the origin.</summary>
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

    /// <summary>Where the pivot stands when <see cref="AnchoredPosition"/> is zero, in the space above.</summary>
    private Vector2 AnchorPoint
    {
        get
        {
            if (!m_IsFitted)
                Fit();
            return m_Anchor;
        }
    }

    /// <summary>Keeps the anchors and the other side's length.</summary>
    public void SetSize(Axis axis, float size)
    {
        var both = Size;
        both[(int)axis] = size;
        Size = both;
    }

    /// <summary>Lower left, upper left, upper right, lower right.</summary>
    /// <param name="space">Whose space they are told in; none: the world.</param>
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

    /// <summary>A point of the screen in the space of the rectangle, as its canvas is seen.</summary>
    public Vector2 FromScreen(Vector2 point) =>
        new ScreenRay(point, SceneObject.FindAbove<Canvas>()?.EventCamera).Cross(this) ?? default;

    internal override void ParentChanged() => Unfit();

    private void Set(ref Vector2 field, Vector2 value, [CallerMemberName] string operation = "")
    {
        if (field == value || !CanUse(operation))
            return;
        field = value;
        Unfit();
        MarkResized();
    }

    /// <summary>Its own size, or what it hangs on, may have changed.</summary>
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
        // Its first values are written before it belongs to an object.
        m_IsFitted = SceneObject is not null;
    }
}
