namespace Marrowick.Engine;

/// <summary>Arranges the children in a row or column.</summary>
public abstract class LineLayout : LayoutGroup
{
    [Authored] private float m_Spacing;
    [Authored] private bool m_ControlsWidth;
    [Authored] private bool m_ControlsHeight;
    [Authored] private bool m_ExpandsWidth;
    [Authored] private bool m_ExpandsHeight;

    private protected abstract Axis Line { get; }

    /// <summary>Distance between children.</summary>
    public float Spacing
    {
        get => m_Spacing;
        set => Set(ref m_Spacing, value);
    }

    /// <summary>Sets the width of the children; otherwise they keep their own.</summary>
    public bool ControlsWidth
    {
        get => m_ControlsWidth;
        set => Set(ref m_ControlsWidth, value);
    }

    /// <summary>Sets the height of the children; otherwise they keep their own.</summary>
    public bool ControlsHeight
    {
        get => m_ControlsHeight;
        set => Set(ref m_ControlsHeight, value);
    }

    /// <summary>Distributes all of the width, even to children that ask for no more.</summary>
    public bool ExpandsWidth
    {
        get => m_ExpandsWidth;
        set => Set(ref m_ExpandsWidth, value);
    }

    /// <summary>Distributes all of the height, even to children that ask for no more.</summary>
    public bool ExpandsHeight
    {
        get => m_ExpandsHeight;
        set => Set(ref m_ExpandsHeight, value);
    }

    protected internal override void Measure(Axis axis)
    {
        base.Measure(axis);
        var (minimum, preferred, flexible) = default(LayoutSize);
        foreach (var child in LaidOutChildren)
        {
            var size = WishOf(child, axis);
            if (axis == Line)
            {
                minimum += size.Minimum;
                preferred += size.Preferred;
                flexible += size.Flexible;
            }
            else
            {
                minimum = Math.Max(minimum, size.Minimum);
                preferred = Math.Max(preferred, size.Preferred);
                flexible = Math.Max(flexible, size.Flexible);
            }
        }
        var fixedPart = PaddingAlong(axis) + (axis == Line ? m_Spacing * Math.Max(0, LaidOutChildren.Length - 1) : 0);
        SetLayoutSize(axis, new LayoutSize(minimum + fixedPart, preferred + fixedPart, flexible));
    }

    protected internal override void Arrange(Axis axis)
    {
        if (axis == Line)
            ArrangeAlong(axis);
        else
            ArrangeAcross(axis);
    }

    private void ArrangeAlong(Axis axis)
    {
        var whole = GetLayoutSize(axis);
        var length = Transform.Size[(int)axis];
        var used = whole.Flexible > 0 && length > whole.Preferred
            ? length
            : Math.Clamp(length, whole.Minimum, whole.Preferred);
        // When space is short, all shrink by the same fraction of the way from preferred to minimum size.
        var share = whole.Preferred > whole.Minimum
            ? Math.Clamp((length - whole.Minimum) / (whole.Preferred - whole.Minimum), 0, 1)
            : 1;
        var perFlexible = used > whole.Preferred ? (used - whole.Preferred) / whole.Flexible : 0;
        var next = StartOf(axis, used - PaddingAlong(axis));
        foreach (var child in LaidOutChildren)
        {
            var wish = WishOf(child, axis);
            var slot = float.Lerp(wish.Minimum, wish.Preferred, share) + perFlexible * wish.Flexible;
            PutInto(child, axis, next, slot);
            next += slot + m_Spacing;
        }
    }

    private void ArrangeAcross(Axis axis)
    {
        var room = Transform.Size[(int)axis] - PaddingAlong(axis);
        foreach (var child in LaidOutChildren)
        {
            var wish = WishOf(child, axis);
            var slot = Math.Max(wish.Minimum, wish.Flexible > 0 ? room : Math.Min(room, wish.Preferred));
            PutInto(child, axis, StartOf(axis, slot), slot);
        }
    }

    /// <summary>A child that keeps its size is aligned within its slot.</summary>
    private void PutInto(CanvasTransform child, Axis axis, float start, float slot)
    {
        var size = Controls(axis) ? slot : OwnSizeOf(child, axis);
        var alignment = axis == Axis.Horizontal ? ChildAlignment.X : 1 - ChildAlignment.Y;
        Put(child, axis, start + (slot - size) * alignment, size);
    }

    private LayoutSize WishOf(CanvasTransform child, Axis axis)
    {
        var wish = SizeOf(child, axis);
        if (!Controls(axis))
        {
            var own = OwnSizeOf(child, axis);
            wish = new LayoutSize(own, own);
        }
        return Expands(axis) ? wish with { Flexible = Math.Max(1, wish.Flexible) } : wish;
    }

    /// <summary>
    /// Uses the preferred size for a child with a <see cref="ContentFitter"/>, which will have it after this pass.
    /// </summary>
    private static float OwnSizeOf(CanvasTransform child, Axis axis) =>
        ContentFitter.Fits(child.SceneObject, axis) ? SizeOf(child, axis).Preferred : child.Size[(int)axis];

    private bool Controls(Axis axis) => axis == Axis.Horizontal ? m_ControlsWidth : m_ControlsHeight;

    private bool Expands(Axis axis) => axis == Axis.Horizontal ? m_ExpandsWidth : m_ExpandsHeight;
}
