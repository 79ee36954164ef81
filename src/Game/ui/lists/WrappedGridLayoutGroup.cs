/*
 * Computes places in a grid whose lines can wrap, so that a few items can serve a long list.
 * SetTimesWrapped receives the number of lines scrolled out and places the children again on both
 * axes; GetWrappedIndex then tells which entry an item stands for. Measure reports the space that
 * the grid needs, and Arrange sets the places. All of them build on the item dimensions, which
 * must be initialized first.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Arranges items in a grid. Vertical lists fill rows first, horizontal lists fill columns first.</summary>
public sealed class WrappedGridLayoutGroup : AWrappedLayoutGroup
{
    /// <summary>Tolerance for rounding errors, so that items that fit exactly are counted.</summary>
    private const float Tolerance = 0.001f;

    [Authored] private Corner m_StartCorner;
    [Authored] private Axis m_StartAxis;
    [Authored] private Vector2 m_CellSize = new(100);
    [Authored] private Vector2 m_Spacing;
    [Authored] private ConstraintType m_Constraint;
    /// <summary>
    /// Used as a divisor when children are split into lines, so it must not be 0.
    /// </summary>
    [Authored] private int m_ConstraintCount = 2;
    [Authored] private bool m_CellSizeIsListItemSize;

    public enum Corner
    {
        UpperLeft,
        UpperRight,
        LowerLeft,
        LowerRight,
    }

    public enum ConstraintType
    {
        /// <summary>As many as fit.</summary>
        Flexible,
        FixedColumnCount,
        FixedRowCount,
    }

    /// <summary>Corner of the first cell.</summary>
    public Corner StartCorner
    {
        get => m_StartCorner;
        set => Set(ref m_StartCorner, value);
    }

    /// <summary>Horizontal fills rows first.</summary>
    public Axis StartAxis
    {
        get => m_StartAxis;
        set => Set(ref m_StartAxis, value);
    }

    public Vector2 CellSize
    {
        get => m_CellSize;
        set => Set(ref m_CellSize, value);
    }

    public Vector2 Spacing
    {
        get => m_Spacing;
        set => Set(ref m_Spacing, value);
    }

    public ConstraintType Constraint
    {
        get => m_Constraint;
        set => Set(ref m_Constraint, value);
    }

    /// <summary>At least 1.</summary>
    public int ConstraintCount
    {
        get => m_ConstraintCount;
        set => Set(ref m_ConstraintCount, Math.Max(1, value));
    }

    /// <summary>Uses the size of the list item instead of <see cref="CellSize"/>.</summary>
    public bool CellSizeIsListItemSize
    {
        get => m_CellSizeIsListItemSize;
        set => Set(ref m_CellSizeIsListItemSize, value);
    }

    /// <summary>
    /// Distance between the starts of neighbouring cells. It uses ItemDimensions instead of
    /// m_CellSize, so it holds for both sources of the cell size.
    /// </summary>
    private Vector2 Step => ItemDimensions + m_Spacing;

    public override int GetWrappedIndex(int index)
    {
        var perRow = ItemCountAlongNonScrollAxis;
        return perRow == 0 ? 0 : index % perRow + GetWrappedAxisIndex(index / perRow, ItemCountAlongScrollAxis) * perRow;
    }

    public override void SetTimesWrapped(int timesWrapped)
    {
        // Arrange reads TimesWrapped through GetWrappedAxisIndex, so the base must get the new
        // number first.
        base.SetTimesWrapped(timesWrapped);
        Arrange(Axis.Horizontal);
        Arrange(Axis.Vertical);
    }

    protected override void InitializeItemDimensions(WrappedScrollRectListItem listItem) =>
        ItemDimensions = m_CellSizeIsListItemSize ? SizeOf(listItem) : m_CellSize;

    protected override void InitializeItemCountAlongNonScrollAxis() =>
        ItemCountAlongNonScrollAxis = m_Constraint != ConstraintType.Flexible
            ? m_ConstraintCount
            : GetVisibleItemCount(ScrollAxis == Axis.Horizontal ? Axis.Vertical : Axis.Horizontal, RoundingMode.Floor);

    protected override float GetItemSpacing(Axis axis) => m_Spacing[(int)axis];

    protected override void Measure(Axis axis)
    {
        base.Measure(axis);
        var count = LaidOutChildren.Length;
        // A fixed count is used as it stands on its own axis, and the other axis gets the lines
        // that the children need: 10 children in 3 columns make 4 rows. A flexible width can
        // shrink to 1 column but prefers a nearly square grid, 4 columns for 10 children. A
        // flexible height follows from the columns that fit the current width, so the width must
        // be settled before.
        var (least, preferred) = (m_Constraint, axis) switch
        {
            (ConstraintType.FixedColumnCount, Axis.Horizontal) or (ConstraintType.FixedRowCount, Axis.Vertical) =>
                (m_ConstraintCount, m_ConstraintCount),
            (ConstraintType.Flexible, Axis.Horizontal) => (1, (int)MathF.Ceiling(MathF.Sqrt(count))),
            (ConstraintType.Flexible, _) => (Lines(count, FittingCells(0)), Lines(count, FittingCells(0))),
            _ => (Lines(count, m_ConstraintCount), Lines(count, m_ConstraintCount)),
        };
        // There is one gap less than there are cells, so one spacing is taken off. Three cells of
        // 100 with spacing 10 and padding 20 need 20 - 10 + 3 * 110 = 340.
        var rest = PaddingAlong(axis) - GetItemSpacing(axis);
        SetLayoutSize(axis, new LayoutSize(
            rest + least * Step[(int)axis], rest + Math.Max(least, preferred) * Step[(int)axis]));
    }

    protected override void Arrange(Axis axis)
    {
        var count = LaidOutChildren.Length;
        if (count == 0)
            return;
        var (columns, rows) = m_Constraint switch
        {
            ConstraintType.FixedColumnCount => (m_ConstraintCount, Lines(count, m_ConstraintCount)),
            ConstraintType.FixedRowCount => (Lines(count, m_ConstraintCount), m_ConstraintCount),
            _ => (FittingCells(0), FittingCells(1)),
        };
        var fillsRows = m_StartAxis == Axis.Horizontal;
        var perLine = fillsRows ? columns : rows;
        // Lines without children do not count: 7 children at 3 per line use 3 lines, even if 5
        // would fit.
        var lines = Math.Clamp(fillsRows ? rows : columns, 1, Lines(count, perLine));
        // Cells follow each other within a line; only whole lines wrap.
        var runsAlongLine = axis == m_StartAxis;
        // Number of cells used on this axis, which sets both the extent to align and the mirrored
        // order.
        var cells = runsAlongLine ? Math.Clamp(perLine, 1, count) : lines;
        var (size, step) = (ItemDimensions[(int)axis], Step[(int)axis]);
        var start = StartOf(axis, cells * step - GetItemSpacing(axis));
        // Places grow to the right and downwards, so a right or lower corner means counting from
        // the far end.
        var isMirrored = axis == Axis.Horizontal
            ? m_StartCorner is Corner.UpperRight or Corner.LowerRight
            : m_StartCorner is Corner.LowerLeft or Corner.LowerRight;
        for (var i = 0; i < count; i++)
        {
            var cell = runsAlongLine ? i % perLine : GetWrappedAxisIndex(i / perLine, lines);
            // With 4 cells and a step of 110, cell 1 lies 110 after the start, or 220 if mirrored.
            var place = start + step * (isMirrored ? cells - 1 - cell : cell);
            if (m_CellSizeIsListItemSize)
                Put(LaidOutChildren[i], axis, place);
            else
                Put(LaidOutChildren[i], axis, place, size);
        }
    }

    /// <summary>
    /// Arrange uses this for places and GetWrappedIndex for entries. An item appears where its
    /// entry belongs only if both pass the same number of lines.
    /// </summary>
    private int GetWrappedAxisIndex(int index, int count) => Wrap(index, count, TimesWrapped);

    private int FittingCells(int axis)
    {
        if (Step[axis] <= 0)
            return int.MaxValue;
        // The last cell needs no gap after it, so one spacing is added: a width of 320 holds (320
        // + 10) / 110 = 3 cells of 100 with spacing 10. One cell is counted even if none fits.
        var room = Transform.Size[axis] - PaddingAlong((Axis)axis) + m_Spacing[axis];
        return Math.Max(1, (int)((room + Tolerance) / Step[axis]));
    }

    /// <summary>
    /// A started line counts as a whole one: 9 items at 3 per line give 3, and 10 give 4.
    /// </summary>
    private static int Lines(int count, int perLine) => (int)MathF.Ceiling((float)count / perLine - Tolerance);
}
