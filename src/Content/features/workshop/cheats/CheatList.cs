using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>List whose rows are copied and positioned by code.</summary>
internal sealed record CheatList(CanvasTransform Content, Pane Row)
{
    /// <param name="width">Width of the list in canvas units, like the height of a row.</param>
    /// <param name="pivot">Pivot by which code positions the list and its rows.</param>
    public static CheatList Add(ToolPage page, string name, float width, float height, float rowHeight, Vector2 pivot)
    {
        var place = page.Place(name, width / Pane.Unit, height);
        var (content, _) = place.MakeView<ScrollView>(
            "List", new Rect(0, 0, width / Pane.Unit, height), isRow: false);
        (content.Transform.AnchorMin, content.Transform.AnchorMax) = (new(0.5f, 1), new(0.5f, 1));
        content.Transform.Pivot = pivot with { X = 0 };
        content.Transform.AnchoredPosition = new Vector2(-width / 2, 0);
        var row = place.Part("Row", new Rect(0, 0, width / Pane.Unit, rowHeight / Pane.Unit));
        (row.Transform.AnchorMin, row.Transform.AnchorMax) = (pivot with { X = 0 }, pivot with { X = 0 });
        row.Transform.Pivot = pivot;
        row.Object.IsActive = false;
        return new CheatList(content.Transform, row);
    }
}
