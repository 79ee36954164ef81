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

    /// <summary>A short text on ink, which grows to the left.</summary>
    public Label Pill(string text, float right, float top)
    {
        const float height = 26, leastWidth = 30, air = 21;
        var width = Math.Max(leastWidth, TextStyle.Count.WidthOf(text) + air);
        var pill = Part("Pill", new Rect(right - width, top, width, height));
        pill.Fill("pill").Colour = Palette.Ink;
        return pill.Label(text, TextStyle.Count);
    }

    /// <param name="size">From the middle to the tips.</param>
    public Image Star(float x, float y, float size, bool isFull = true, float angle = 0)
    {
        var drawn = KitDrawings.StarSizes.MinBy(drawn => Math.Abs(drawn - size));
        return Picture($"star-{drawn}{(isFull ? "" : "-empty")}", x, y, size / drawn, angle);
    }

    /// <summary>How much of something the player has.</summary>
    /// <param name="canAdd">Shows a plus that leads to more.</param>
    public Label CurrencyChip(string icon, string amount, float x, float y, float width = 178, bool canAdd = true)
    {
        const float height = 44, iconRoom = 26, endRoom = 14;
        var chip = Furnished("Chip", new Rect(x, y, width, height), "chip");
        var label = chip.Label(amount, TextStyle.Number with { Size = 25 }, new Rect(iconRoom, 0, width - iconRoom - endRoom, height));
        chip.Picture(icon, endRoom, height / 2, 1.12f);
        if (canAdd)
            chip.PlusButton(width - 18, height / 2 - 1);
        return label;
    }

    /// <summary>A word of advice. Its tail points at what stands to the left.</summary>
    public Label Hint(string text, Rect place) => Furnished("Hint", place, "hint").Label(text, TextStyle.Body);
}
