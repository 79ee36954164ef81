using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

internal sealed partial class Pane
{
    /// <summary>A square with one thing on it.</summary>
    /// <param name="drawing">A dish or an icon; not shown on a locked tile.</param>
    /// <param name="count">In the lower right corner, if there is anything to count.</param>
    public Pane Tile(Rect place, string drawing, string? count = null, TileLook look = TileLook.Normal)
    {
        var tile = Part("Tile", place);
        tile.Fill(look switch
        {
            TileLook.Selected => "tile-selected",
            TileLook.Owned => "tile-owned",
            TileLook.Locked => "tile-locked",
            _ => "tile",
        });
        var (x, y) = (place.Width / 2, place.Height / 2);
        if (look == TileLook.Locked)
            tile.Picture("icon-lock", x, y, place.Height / 62);
        else if (drawing.StartsWith("dish-", StringComparison.Ordinal))
            tile.Picture(drawing, x, y - 2, place.Height / 144);
        else
            tile.Picture(drawing, x, y - 2, place.Height / 66);
        if (look is TileLook.Selected or TileLook.Owned)
            tile.Picture("tick", place.Width - 7.4f, 7.4f);
        if (count is not null)
            tile.Pill(count, place.Width + 8, place.Height - 18);
        return tile;
    }

    /// <summary>A short text on ink, which grows to the left with its words.</summary>
    public Label Pill(string text, float right, float top)
    {
        const float height = 26, leastWidth = 30, air = 10.5f;
        var pill = Part("Pill", new Rect(right - leastWidth, top, leastWidth, height));
        pill.Transform.Pivot = new Vector2(1, 0.5f);
        pill.Transform.AnchoredPosition += new Vector2(leastWidth / 2 * Unit, 0);

        var paint = pill.Fill("pill");
        paint.Colour = Palette.Ink;
        paint.SceneObject.AddComponent<LayoutInputs>().IsIgnored = true;
        var row = pill.Object.AddComponent<RowLayout>();
        row.ControlsWidth = true;
        row.ChildAlignment = new Vector2(0.5f);
        row.Padding = new Edges(air * Unit, 0, air * Unit, 0);
        pill.Object.AddComponent<LayoutInputs>().Minimum = new Vector2(leastWidth * Unit, LayoutInputs.Unset);
        pill.Object.AddComponent<ContentFitter>().FitsWidth = true;
        return pill.Label(text, TextStyle.Count);
    }

    /// <param name="size">From the middle to the tips.</param>
    public Image Star(float x, float y, float size, bool isFull = true, float angle = 0)
    {
        var drawn = KitDrawings.StarSizes.MinBy(drawn => Math.Abs(drawn - size));
        return Picture($"star-{drawn}{(isFull ? "" : "-empty")}", x, y, size / drawn, angle);
    }

    /// <summary>What a level has brought, out of three. The place is the middle of the first.</summary>
    public void Stars(float x, float y, int full, float size = 17)
    {
        const int count = 3;
        for (var i = 0; i < count; i++)
            Star(x + i * size * 2.6f, y, size, i < full);
    }

    /// <summary>Turns something on and off.</summary>
    public Toggle Switch(float x, float y, bool isOn)
    {
        var place = new Rect(0, 0, 104, 50);
        var made = Part("Switch", place with { X = x, Y = y });
        made.Fill("switch-off");
        return made.AsToggle(made.Furnished("On", place, "switch-on"), isOn);
    }

    /// <summary>How much of something the player has.</summary>
    /// <param name="canAdd">Shows a plus that leads to more.</param>
    public (Label Amount, Button? Plus) CurrencyChip(
        string icon, string amount, float x, float y, float width = 178, bool canAdd = true)
    {
        const float height = 44, start = 26, end = 14;
        var chip = Furnished("Chip", new Rect(x, y, width, height), "chip");
        var room = new Rect(start, 0, width - start - end, height);
        var label = chip.Label(amount, TextStyle.Number with { Size = 25 }, room);
        chip.Picture(icon, end, height / 2, 1.12f);
        return (label, canAdd ? chip.PlusButton(width - 18, height / 2 - 1) : null);
    }

    /// <summary>A word of advice. Its tail points at what stands to the left.</summary>
    public Label Hint(string text, Rect place) => Furnished("Hint", place, "hint").Label(text, TextStyle.Body);
}
