/*
 * Keeps a run of items as one block with a position and a total size. Add and Remove keep the size
 * and each item's back-reference in step with the list. PlaceItems turns the block's position into
 * one for each item, so it has to run again after Pos or the items change.
 */
namespace Marrowick.Game;

/// <summary>Adjacent items without a gap.</summary>
internal sealed class HudLayoutGroup
{
    private readonly List<HudItem> m_Items = [];

    public float Pos { get; set; }

    public float Size { get; private set; }

    public HudItem? Head => m_Items.FirstOrDefault();

    public HudItem? Tail => m_Items.LastOrDefault();

    public void Add(HudItem item)
    {
        m_Items.Add(item);
        item.LayoutGroup = this;
        Size += item.LayoutSize;
    }

    public void Remove(HudItem item)
    {
        m_Items.Remove(item);
        item.LayoutGroup = null;
        // Never below 0, even if the item's size has grown since it was added.
        Size = Math.Max(Size - item.LayoutSize, 0);
    }

    /// <param name="isBackward">True to place the first item at the far end.</param>
    public void PlaceItems(bool isBackward)
    {
        var before = 0f;
        foreach (var item in m_Items)
        {
            // With Pos 10 and sizes 20 and 30, the items start at 10 and 30, or backward at 40 and
            // 10.
            item.LayoutPos = Pos + (isBackward ? Size - before - item.LayoutSize : before);
            before += item.LayoutSize;
        }
    }

    public void Clear()
    {
        foreach (var item in m_Items)
            item.LayoutGroup = null;
        m_Items.Clear();
        Pos = Size = 0;
    }
}
