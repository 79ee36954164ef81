using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A counter or button in a strip. What changes here is laid out at the end of the frame.</summary>
public sealed class HudItem(HudItemView view, HudItemContainer container, string? name)
{
    public HudItemView View { get; } = view;

    public HudItemContainer Container { get; } = container;

    public string Name { get; } = name ?? "";

    public bool ShouldShow { get; set => Change(ref field, value); }

    public long SortOrder { get; set => Change(ref field, value, Container.ItemSortMode != HudItemSortMode.None); }

    public HudItemFixedAlignment FixedLayoutAlignment { get; set => Change(ref field, value); }

    /// <summary>Where room is short, those with the lowest go first.</summary>
    public int FixedLayoutPriority { get; set => Change(ref field, value); }

    /// <summary>Along the axis, as of the last layout.</summary>
    public float LayoutPos { get; internal set; }

    public float LayoutSize { get; internal set; }

    /// <summary>Only during a layout; none for an item that is left out.</summary>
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
