using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal partial class Pane
{
    /// <summary>Margin around a list, so that it does not clip contours and shadows of the outermost items.</summary>
    private const float Air = 12;

    /// <summary>Width of the soft edge where a list goes on.</summary>
    private const float FadeWidth = 40;

    /// <summary>Vertical list that the player scrolls by finger or wheel.</summary>
    /// <returns>Content pane, which stacks its children vertically.</returns>
    public Pane<ScrollView> ScrollList(Rect place, float gap) => MakeList(place, gap, isRow: false);

    /// <summary>Horizontal list that the player scrolls.</summary>
    /// <returns>Content pane, which places its children side by side.</returns>
    public Pane<ScrollView> ScrollRow(Rect place, float gap) => MakeList(place, gap, isRow: true);

    /// <summary>
    /// Virtualized list, of which only the visible rows exist. The screen's code starts it with
    /// <see cref="WrappedScrollRect.Initialize"/> and lets each row show its entry.
    /// </summary>
    /// <param name="height">Height of a row.</param>
    /// <returns>List, and the template of its rows, which is still empty.</returns>
    public (WrappedScrollRect List, Pane<TRow> Row) RecyclingList<TRow>(Rect place, float height, float gap)
        where TRow : WrappedScrollRectListItem, new()
    {
        var (list, content) = MakeRecycling(place, gap);
        var layout = content.Object.AddComponent<WrappedVerticalLayoutGroup>();
        (layout.Spacing, layout.Padding) = (gap * Unit, EdgesOf(AirFor(gap)));
        return (list, content.MakeItem<TRow>(list, new Vector2(place.Width, height)));
    }

    /// <summary>Horizontal version of <see cref="RecyclingList"/>.</summary>
    /// <param name="width">Width of a cell.</param>
    public (WrappedScrollRect List, Pane<TCell> Cell) RecyclingRow<TCell>(Rect place, float width, float gap)
        where TCell : WrappedScrollRectListItem, new()
    {
        var (list, content) = MakeRecycling(place, gap, isRow: true);
        var layout = content.Object.AddComponent<WrappedHorizontalLayoutGroup>();
        (layout.Spacing, layout.Padding) = (gap * Unit, EdgesOf(AirFor(gap)));
        return (list, content.MakeItem<TCell>(list, new Vector2(width, place.Height)));
    }

    /// <summary>Version of <see cref="RecyclingList"/> with as many cells side by side as fit.</summary>
    /// <param name="cell">Size of a cell.</param>
    public (WrappedScrollRect List, Pane<TCell> Cell) RecyclingGrid<TCell>(Rect place, Vector2 cell, float gap)
        where TCell : WrappedScrollRectListItem, new()
    {
        var (list, content) = MakeRecycling(place, gap);
        var layout = content.Object.AddComponent<WrappedGridLayoutGroup>();
        (layout.CellSize, layout.Spacing) = (cell * Unit, new Vector2(gap * Unit));
        layout.Padding = EdgesOf(AirFor(gap));
        return (list, content.MakeItem<TCell>(list, cell));
    }

    private (WrappedScrollRect List, Pane Content) MakeRecycling(Rect place, float gap, bool isRow = false)
    {
        var (content, view) = MakeView<WrappedScrollRect>("List", Widened(place, AirFor(gap)), isRow);
        return (view, content);
    }

    private Pane<TItem> MakeItem<TItem>(WrappedScrollRect list, Vector2 size)
        where TItem : WrappedScrollRectListItem, new()
    {
        var item = Part("Item", new Rect(0, 0, size.X, size.Y));
        var behaviour = item.Object.AddComponent<TItem>();
        behaviour.m_CanvasGroup = item.Object.AddComponent<CanvasGroup>();
        list.m_ListItem = behaviour;
        return new Pane<TItem>(item, behaviour);
    }

    private Pane<ScrollView> MakeList(Rect place, float gap, bool isRow)
    {
        var (content, view) = MakeView<ScrollView>("List", Widened(place, Air), isRow);
        LineLayout layout = isRow
            ? content.Object.AddComponent<RowLayout>()
            : content.Object.AddComponent<ColumnLayout>();
        (layout.Spacing, layout.Padding) = (gap * Unit, EdgesOf(Air));
        var fitter = content.Object.AddComponent<ContentFitter>();
        (fitter.FitsWidth, fitter.FitsHeight) = (isRow, !isRow);
        return new Pane<ScrollView>(content, view);
    }

    /// <summary>
    /// Scrolling view for a screen that positions the content itself. The content fades out at the edges where it goes on.
    /// </summary>
    public (Pane Content, TView View) MakeView<TView>(string name, Rect place, bool isRow)
        where TView : ScrollView, new()
    {
        var list = Part(name, place);
        list.Object.AddComponent<TouchArea>();
        list.Object.AddComponent<ClipRectangle>();
        var content = list.Part("Content", new Rect(0, 0, list.Size.X, list.Size.Y));
        content.Transform.Pivot = s_Corner;
        content.Transform.AnchoredPosition = Vector2.Zero;
        var view = list.Object.AddComponent<TView>();
        view.Content = content.Transform;
        (view.MovesHorizontally, view.MovesVertically) = (isRow, !isRow);
        view.Fade = FadeWidth * Unit;
        return (content, view);
    }

    /// <summary>
    /// Adds an arrow on the lower edge of a vertical view, for lists whose last visible row looks like the end.
    /// </summary>
    /// <param name="place">That of the view on this pane.</param>
    /// <param name="rowHeight">See <see cref="Game.MoreBelow.m_RowHeight"/>.</param>
    /// <param name="hasArrowUp">Whether there is also an arrow on the upper edge.</param>
    public void MoreBelow(ScrollView view, Rect place, float rowHeight = 0, bool hasArrowUp = false)
    {
        var arrow = AddArrow("More", place.Y + place.Height - 14, 90);
        var more = view.SceneObject.AddComponent<MoreBelow>();
        (more.m_View, more.m_Arrow, more.m_RowHeight) = (view, arrow.Object, rowHeight * Unit);
        arrow.Object.IsActive = false;
        view.Moved.Calls(more, m => m.OnScrolled);
        arrow.AsButton().Clicked.Calls(more, m => m.OnArrowPressed);
        if (!hasArrowUp)
            return;
        var up = AddArrow("Back up", place.Y - 30, -90);
        up.Object.IsActive = false;
        more.m_ArrowUp = up.Object;
        up.AsButton().Clicked.Calls(more, m => m.OnArrowUpPressed);

        Pane AddArrow(string name, float y, float angle)
        {
            var made = Part(name, new Rect(place.X + place.Width / 2 - 36, y, 72, 64));
            made.Picture("icon-next", 36, 32, 0.9f, angle);
            return made;
        }
    }

    /// <summary>Wrapping items may have no larger margin than the gap between them.</summary>
    private static float AirFor(float gap) => Math.Min(Air, gap);

    private static Rect Widened(Rect place, float air) =>
        new(place.X - air, place.Y - air, place.Width + 2 * air, place.Height + 2 * air);

    private static Edges EdgesOf(float air) => new(air * Unit, air * Unit, air * Unit, air * Unit);
}
