using System.Numerics;
using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>
/// Arranges the active children of its object. Positions are measured from the upper left, to the right and down.
/// </summary>
public abstract class LayoutGroup : LayoutController, ILayoutItem
{
    [Authored] private Edges m_Padding;
    [Authored] private Vector2 m_ChildAlignment = new(0, 1);
    private readonly LayoutSize[] m_Sizes = new LayoutSize[2];
    private readonly List<CanvasTransform> m_Children = [];

    /// <summary>Space kept free inside the rectangle.</summary>
    public Edges Padding
    {
        get => m_Padding;
        set => Set(ref m_Padding, value);
    }

    /// <summary>Position of the children when there is spare space: (0, 0) is lower left, (1, 1) upper right.</summary>
    public Vector2 ChildAlignment
    {
        get => m_ChildAlignment;
        set => Set(ref m_ChildAlignment, value);
    }

    /// <summary>Children that take part in the layout, in tree order, as of the last <see cref="Measure"/>.</summary>
    protected ReadOnlySpan<CanvasTransform> LaidOutChildren => CollectionsMarshal.AsSpan(m_Children);

    /// <summary>Returns the result of <see cref="Measure"/>.</summary>
    public LayoutSize GetLayoutSize(Axis axis) => m_Sizes[(int)axis];

    /// <summary>Collects the children that take part. Subclasses then set the group's own size requirements.</summary>
    protected internal override void Measure(Axis axis)
    {
        if (axis == Axis.Vertical)
            return;
        m_Children.Clear();
        foreach (var child in SceneObject.ChildList)
        {
            if (child.IsActive && !child.IsDoomed && child.Transform is CanvasTransform place
                && !LayoutInputs.Ignore(child))
                m_Children.Add(place);
        }
    }

    protected void SetLayoutSize(Axis axis, LayoutSize size) => m_Sizes[(int)axis] = size;

    /// <summary>Returns the size that a child asks for.</summary>
    protected static LayoutSize SizeOf(CanvasTransform child, Axis axis) =>
        LayoutInputs.SizeOf(child.SceneObject, axis);

    protected float PaddingAlong(Axis axis) =>
        axis == Axis.Horizontal ? m_Padding.Left + m_Padding.Right : m_Padding.Top + m_Padding.Bottom;

    /// <summary>Returns the start of a block of this length, aligned by <see cref="ChildAlignment"/>.</summary>
    protected float StartOf(Axis axis, float length)
    {
        var surplus = Transform.Size[(int)axis] - PaddingAlong(axis) - length;
        return axis == Axis.Horizontal
            ? m_Padding.Left + surplus * m_ChildAlignment.X
            : m_Padding.Top + surplus * (1 - m_ChildAlignment.Y);
    }

    /// <summary>Moves a child along one axis, and keeps its size.</summary>
    protected static void Put(CanvasTransform child, Axis axis, float start) =>
        Put(child, axis, start, child.Size[(int)axis]);

    protected static void Put(CanvasTransform child, Axis axis, float start, float size)
    {
        var place = (int)axis;
        var isRow = axis == Axis.Horizontal;
        child.AnchorMin = With(child.AnchorMin, place, isRow ? 0 : 1);
        child.AnchorMax = With(child.AnchorMax, place, isRow ? 0 : 1);
        child.SizeDelta = With(child.SizeDelta, place, size);
        var pivot = child.Pivot[place];
        var position = isRow ? start + size * pivot : -start - size * (1 - pivot);
        child.AnchoredPosition = With(child.AnchoredPosition, place, position);
    }

    private static Vector2 With(Vector2 vector, int place, float value)
    {
        vector[place] = value;
        return vector;
    }
}
