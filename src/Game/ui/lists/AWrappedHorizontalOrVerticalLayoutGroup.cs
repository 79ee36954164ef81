/*
 * Lays out recycled items in one line, so that a few of them can stand in for a long list. The
 * base class supplies the item count and the number of rows scrolled out; GetWrappedIndex turns
 * these into the entry an item shows, and ArrangeAlong places the item at that entry's offset.
 * Across the line, WishOf supplies the sizes that Measure combines and ArrangeAcross applies.
 * Initialize has to run before SetTimesWrapped, since without an item count every index wraps to
 * 0.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Items of equal size in a line.</summary>
public abstract class AWrappedHorizontalOrVerticalLayoutGroup : AWrappedLayoutGroup
{
    [Authored] private float m_Spacing;
    [Authored] private bool m_AutoExpandListItemDimensions = true;

    public float Spacing
    {
        get => m_Spacing;
        set => Set(ref m_Spacing, value);
    }

    /// <summary>Whether items fill the content across the line instead of keeping their size.</summary>
    public bool AutoExpandListItemDimensions
    {
        get => m_AutoExpandListItemDimensions;
        set => Set(ref m_AutoExpandListItemDimensions, value);
    }

    private protected abstract Axis Line { get; }

    /// <summary>
    /// With 5 items and 7 rows scrolled out, items 0 and 1 show entries 10 and 11, while items 2 to
    /// 4 show 7 to 9.
    /// </summary>
    public override int GetWrappedIndex(int index) => Wrap(index, ItemCountAlongScrollAxis, TimesWrapped);

    public override void SetTimesWrapped(int timesWrapped)
    {
        base.SetTimesWrapped(timesWrapped);
        // The base call must come first, because the new positions depend on TimesWrapped.
        Arrange(Line);
    }

    protected override void InitializeItemDimensions(WrappedScrollRectListItem listItem) =>
        ItemDimensions = SizeOf(listItem);

    protected override void InitializeItemCountAlongNonScrollAxis() => ItemCountAlongNonScrollAxis = 1;

    protected override float GetItemSpacing(Axis axis) => m_Spacing;

    protected override void Measure(Axis axis)
    {
        base.Measure(axis);
        var (minimum, preferred, flexible) = default(LayoutSize);
        foreach (var child in LaidOutChildren)
        {
            var wish = WishOf(child, axis);
            if (axis == Line)
            {
                minimum += wish.Minimum + m_Spacing;
                preferred += wish.Preferred + m_Spacing;
            }
            else
            {
                minimum = Math.Max(minimum, wish.Minimum);
                preferred = Math.Max(preferred, wish.Preferred);
                flexible = Math.Max(flexible, wish.Flexible);
            }
        }
        // Each item added a spacing, but none follows the last: three items of 100 with spacing 10
        // sum to 330 and need 320 plus padding.
        var rest = PaddingAlong(axis) - (axis == Line && LaidOutChildren.Length > 0 ? m_Spacing : 0);
        SetLayoutSize(axis, new LayoutSize(minimum + rest, Math.Max(minimum, preferred) + rest, flexible));
    }

    protected override void Arrange(Axis axis)
    {
        if (axis == Line)
            ArrangeAlong(axis);
        else
            ArrangeAcross(axis);
    }

    private void ArrangeAlong(Axis axis)
    {
        // Align items that are larger than the content to its start.
        var start = StartOf(
            axis, Math.Min(GetLayoutSize(axis).Preferred, Transform.Size[(int)axis]) - PaddingAlong(axis));
        for (var i = 0; i < LaidOutChildren.Length; i++)
        {
            var child = LaidOutChildren[i];
            // Relies on equal sizes, as the child's own size stands for those before it. Size 100
            // and spacing 10 put entry 7 at start + 770.
            Put(child, axis, start + (child.Size[(int)axis] + m_Spacing) * GetWrappedIndex(i));
        }
    }

    private void ArrangeAcross(Axis axis)
    {
        var room = Transform.Size[(int)axis] - PaddingAlong(axis);
        var alignment = axis == Axis.Horizontal ? ChildAlignment.X : 1 - ChildAlignment.Y;
        foreach (var child in LaidOutChildren)
        {
            var wish = WishOf(child, axis);
            var size = Math.Max(wish.Minimum, wish.Flexible > 0 ? room : Math.Min(room, wish.Preferred));
            if (m_AutoExpandListItemDimensions)
                Put(child, axis, StartOf(axis, size), size);
            else
                Put(child, axis, StartOf(axis, size) + (size - child.Size[(int)axis]) * alignment);
        }
    }

    private LayoutSize WishOf(CanvasTransform child, Axis axis)
    {
        if (axis == Line || !m_AutoExpandListItemDimensions)
            return new LayoutSize(child.Size[(int)axis], child.Size[(int)axis]);
        var wish = SizeOf(child, axis);
        // A flexible share of at least 1 makes ArrangeAcross use the whole room, though never less
        // than the minimum.
        return wish with { Flexible = Math.Max(1, wish.Flexible) };
    }
}
