using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Counter or button in a HUD row. Changes trigger a new layout at the end of the frame.</summary>
public sealed class HudItem(HudItemView view, HudItemContainer container, string? name)
{
    public HudItemView View { get; } = view;

    public HudItemContainer Container { get; } = container;

    public string Name { get; } = name ?? "";

    public bool ShouldShow { get; set => Change(ref field, value); }

    public long SortOrder { get; set => Change(ref field, value, Container.ItemSortMode != HudItemSortMode.None); }

    public HudItemFixedAlignment FixedLayoutAlignment { get; set => Change(ref field, value); }

    /// <summary>Items with the lowest priority are hidden first when space is limited.</summary>
    public int FixedLayoutPriority { get; set => Change(ref field, value); }

    /// <summary>Position along the axis in the last layout.</summary>
    public float LayoutPos { get; internal set; }

    public float LayoutSize { get; internal set; }

    /// <summary>Set only during a layout; null for hidden items.</summary>
    internal HudLayoutGroup? LayoutGroup { get; set; }

    internal CanvasTransform? Root => View == null ? null : View.RootRect;

    public void SetShouldShow(bool shouldShow) => ShouldShow = shouldShow;

    private void Change<T>(ref T stored, T value, bool matters = true)
    {
        if (EqualityComparer<T>.Default.Equals(stored, value))
            return;
        stored = value;
        if (matters)
            Container.MarkLayoutDirty();
    }
}
