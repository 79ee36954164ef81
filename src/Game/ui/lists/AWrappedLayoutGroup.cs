using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Positions the few items of a <see cref="WrappedScrollRect"/> where the entries they show belong. They always fill
/// the view if the padding does not exceed the spacing.
/// </summary>
public abstract class AWrappedLayoutGroup : LayoutGroup
{
    /// <summary>Items in addition to those that fit into the view.</summary>
    public const int EXTRA_ROWS_OR_COLUMNS = 1;

    private Vector2 m_ViewportDimensions;

    protected enum RoundingMode
    {
        Floor,
        Ceiling,
    }

    /// <summary>Number of existing items.</summary>
    public int TotalItemCount => ItemCountAlongScrollAxis * ItemCountAlongNonScrollAxis;

    /// <summary>Distance between the starts of two items.</summary>
    public float ItemSizeAlongScrollAxis => GetItemDimension(ScrollAxis) + GetItemSpacing(ScrollAxis);

    protected Vector2 ItemDimensions { get; set; }

    protected Axis ScrollAxis { get; private set; }

    protected int TimesWrapped { get; private set; }

    protected int ItemCountAlongScrollAxis { get; private set; }

    protected int ItemCountAlongNonScrollAxis { get; set; }

    public void Initialize(Axis scrollAxis, WrappedScrollRectListItem listItem, Vector2 viewportDimensions)
    {
        m_ViewportDimensions = viewportDimensions;
        ScrollAxis = scrollAxis;
        TimesWrapped = 0;
        InitializeItemDimensions(listItem);
        ItemCountAlongScrollAxis = GetVisibleItemCount(scrollAxis, RoundingMode.Ceiling) + EXTRA_ROWS_OR_COLUMNS;
        InitializeItemCountAlongNonScrollAxis();
    }

    /// <summary>Resizes the content to fit all entries.</summary>
    public void UpdateRectSizeToFitContent(int dataCount)
    {
        var rows = (dataCount + ItemCountAlongNonScrollAxis - 1) / ItemCountAlongNonScrollAxis;
        Transform.SetSize(
            ScrollAxis, PaddingAlong(ScrollAxis) + rows * ItemSizeAlongScrollAxis - GetItemSpacing(ScrollAxis));
    }

    /// <summary>Moves the items immediately.</summary>
    public virtual void SetTimesWrapped(int timesWrapped) => TimesWrapped = timesWrapped;

    /// <summary>Returns the index of the entry that an item shows.</summary>
    public abstract int GetWrappedIndex(int index);

    /// <summary>
    /// Returns the data row for an item row after the given number of rows have been scrolled out at the start.
    /// </summary>
    protected static int Wrap(int row, int count, int timesWrapped) => count <= 0
        ? 0
        : row + count * (timesWrapped / count + (row < timesWrapped % count ? 1 : 0));

    protected abstract void InitializeItemDimensions(WrappedScrollRectListItem listItem);

    protected abstract void InitializeItemCountAlongNonScrollAxis();

    protected abstract float GetItemSpacing(Axis axis);

    protected float GetItemDimension(Axis axis) => ItemDimensions[(int)axis];

    /// <summary>Returns at least 1.</summary>
    protected int GetVisibleItemCount(Axis axis, RoundingMode roundingMode)
    {
        var spacing = GetItemSpacing(axis);
        var room = spacing + (m_ViewportDimensions[(int)axis] - PaddingAlong(axis)) + float.Epsilon;
        var count = room / (spacing + GetItemDimension(axis));
        return Math.Max(1, (int)(roundingMode == RoundingMode.Ceiling ? MathF.Ceiling(count) : MathF.Floor(count)));
    }

    protected static Vector2 SizeOf(WrappedScrollRectListItem item) => ((CanvasTransform)item.Transform).Size;
}
