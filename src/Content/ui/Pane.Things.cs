using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal partial class Pane
{
    /// <summary>In the order of <see cref="TileLook"/>.</summary>
    private static readonly string[] s_Tiles = ["tile", "tile-selected", "tile-owned", "tile-locked"];

    /// <summary>A square with one thing on it. Code can give it another look.</summary>
    /// <param name="drawing">A dish or an icon; not shown on a locked tile.</param>
    /// <param name="count">In the lower right corner, if there is anything to count.</param>
    public Pane<Tile> Tile(Rect place, string drawing, string? count = null, TileLook look = TileLook.Normal)
    {
        var pane = Part("Tile", place);
        var (x, y) = (place.Width / 2, place.Height / 2);
        var boxOfThing = drawing.StartsWith("dish-", StringComparison.Ordinal) ? 144 : 66;
        var tile = pane.Object.AddComponent<Tile>();
        tile.m_Paper = pane.Fill("tile");
        tile.m_Papers = [.. s_Tiles.Select(m_Art.SpriteOf)];
        tile.m_Thing = pane.Picture(drawing, x, y - 2, place.Height / boxOfThing).SceneObject;
        tile.m_Lock = pane.Picture("icon-lock", x, y, place.Height / 62).SceneObject;
        tile.m_Tick = pane.Picture("tick", place.Width - 7.4f, 7.4f).SceneObject;
        tile.Look = look;
        if (count is not null)
            pane.Pill(count, place.Width + 8, place.Height - 18);
        return new Pane<Tile>(pane, tile);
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
        return pill.Write(text, TextStyle.Count);
    }

    /// <param name="size">From the middle to the tips.</param>
    public StarMark Star(float x, float y, float size, bool isFull = true, float angle = 0)
    {
        var drawn = KitDrawings.Nearest(KitDrawings.StarSizes, size);
        var image = Picture($"star-{drawn}", x, y, size / drawn, angle);
        var star = image.SceneObject.AddComponent<StarMark>();
        (star.m_Image, star.m_Full, star.m_Empty) = (image, image.Sprite, m_Art.SpriteOf($"star-{drawn}-empty"));
        star.IsFull = isFull;
        return star;
    }

    /// <summary>What a level has brought, out of three. The place is the middle of the first.</summary>
    public StarMark[] Stars(float x, float y, int full, float size = 17) =>
        [.. Enumerable.Range(0, 3).Select(i => Star(x + i * size * 2.6f, y, size, i < full))];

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
        const float height = 44, start = 48, end = 36;
        var chip = Furnished("Chip", new Rect(x, y, width, height), "chip");
        var room = new Rect(start, 0, width - start - end, height);
        var label = chip.Label(amount, TextStyle.Number with { Size = 25 }, room);
        chip.Picture(icon, 14, height / 2, 1.12f);
        return (label, canAdd ? chip.PlusButton(width - 18, height / 2 - 1) : null);
    }

    /// <summary>A word of advice. Its tail points at what stands to the left.</summary>
    public Label Hint(string text, Rect place)
    {
        var hint = Furnished("Hint", place, "hint");
        return hint.Label(text, TextStyle.Body, hint.Room(air: 20));
    }
}
