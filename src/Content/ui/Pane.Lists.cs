using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal partial class Pane
{
    /// <summary>A list that the player moves, by finger or wheel.</summary>
    /// <returns>Its content: what is built in there comes to lie one below the other.</returns>
    public Pane<ScrollView> ScrollList(Rect place, float gap) => MakeList(place, gap, isRow: false);

    /// <summary>A list that moves sideways.</summary>
    /// <returns>Its content: what is built in there comes to lie side by side.</returns>
    public Pane<ScrollView> ScrollRow(Rect place, float gap) => MakeList(place, gap, isRow: true);

    private Pane<ScrollView> MakeList(Rect place, float gap, bool isRow)
    {
        // Contours and shadows of the outermost things are not to be cut off.
        const float air = 12;
        var list = Part("List", new Rect(place.X - air, place.Y - air, place.Width + 2 * air, place.Height + 2 * air));
        list.Object.AddComponent<TouchArea>();
        list.Object.AddComponent<ClipRectangle>();

        var content = list.Part("Content", new Rect(0, 0, list.Size.X, list.Size.Y));
        content.Transform.Pivot = s_Corner;
        content.Transform.AnchoredPosition = Vector2.Zero;
        LineLayout layout = isRow
            ? content.Object.AddComponent<RowLayout>()
            : content.Object.AddComponent<ColumnLayout>();
        layout.Spacing = gap * Unit;
        layout.Padding = new Edges(air * Unit, air * Unit, air * Unit, air * Unit);

        var fitter = content.Object.AddComponent<ContentFitter>();
        (fitter.FitsWidth, fitter.FitsHeight) = (isRow, !isRow);
        var view = list.Object.AddComponent<ScrollView>();
        view.Content = content.Transform;
        (view.MovesHorizontally, view.MovesVertically) = (isRow, !isRow);
        return new Pane<ScrollView>(content, view);
    }
}
