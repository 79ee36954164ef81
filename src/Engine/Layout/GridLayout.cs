/*
 * Places the children by index in a grid of fixed cells and reports the size that the grid needs.
 * Width is measured and arranged before height, because the number of rows depends on ColumnsNow,
 * which reads the width that the rectangle has by then. Both axes use the children that
 * base.Measure collects in the width step.
 */
using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Arranges the children in cells of equal size, row by row from the upper left.</summary>
public sealed class GridLayout : LayoutGroup
{
    [Authored] private Vector2 m_CellSize = new(100);
    [Authored] private Vector2 m_Spacing;
    [Authored] private int m_Columns;

    public Vector2 CellSize
    {
        get => m_CellSize;
        set => Set(ref m_CellSize, value);
    }

    /// <summary>Distance between cells.</summary>
    public Vector2 Spacing
    {
        get => m_Spacing;
        set => Set(ref m_Spacing, value);
    }

    /// <summary>0 for as many as fit into the width.</summary>
    public int Columns
    {
        get => m_Columns;
        set => Set(ref m_Columns, value);
    }

    protected internal override void Measure(Axis axis)
    {
        base.Measure(axis);
        var count = LaidOutChildren.Length;
        if (axis == Axis.Vertical)
        {
            var height = LengthOf(axis, RowsFor(ColumnsNow)) + PaddingAlong(axis);
            SetLayoutSize(axis, new LayoutSize(height, height));
            return;
        }
        // With a flexible number of columns, one is enough and a square is preferred.
        var least = m_Columns > 0 ? m_Columns : 1;
        var preferred = m_Columns > 0 ? m_Columns : (int)MathF.Ceiling(MathF.Sqrt(count));
        SetLayoutSize(axis, new LayoutSize(
            LengthOf(axis, least) + PaddingAlong(axis), LengthOf(axis, preferred) + PaddingAlong(axis)));
    }

    protected internal override void Arrange(Axis axis)
    {
        var columns = ColumnsNow;
        // Columns left empty by a short single row are not counted, so the alignment applies to
        // the occupied cells.
        var cells = axis == Axis.Horizontal ? Math.Min(columns, LaidOutChildren.Length) : RowsFor(columns);
        var start = StartOf(axis, LengthOf(axis, cells));
        var (size, step) = (m_CellSize[(int)axis], (m_CellSize + m_Spacing)[(int)axis]);
        for (var i = 0; i < LaidOutChildren.Length; i++)
            Put(LaidOutChildren[i], axis, start + step * (axis == Axis.Horizontal ? i % columns : i / columns), size);
    }

    private int ColumnsNow
    {
        get
        {
            if (m_Columns > 0)
                return m_Columns;
            // One spacing is added because n cells have only n - 1 gaps: 320 wide without padding,
            // cells of 100 and spacing 10 give 330 / 110 = 3 columns.
            var room = Transform.Size.X - PaddingAlong(Axis.Horizontal) + m_Spacing.X;
            // A small tolerance for rounding errors.
            return Math.Max(1, (int)((room + 0.001f) / (m_CellSize.X + m_Spacing.X)));
        }
    }

    /// <summary>
    /// Rounds up to count a partly filled last row: 7 children in 3 columns give 9 / 3 = 3.
    /// </summary>
    private int RowsFor(int columns) => (LaidOutChildren.Length + columns - 1) / columns;

    /// <summary>
    /// Without cells the length is 0, not a negative spacing.
    /// </summary>
    private float LengthOf(Axis axis, int cells) =>
        cells <= 0 ? 0 : cells * (m_CellSize + m_Spacing)[(int)axis] - m_Spacing[(int)axis];
}
