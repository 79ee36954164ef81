using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal partial class Pane
{
    /// <summary>Ordered like <see cref="TileLook"/>.</summary>
    private static readonly string[] s_Tiles = ["tile", "tile-selected", "tile-owned", "tile-locked"];

    /// <summary>Square tile with a picture. Code can change its look.</summary>
    /// <param name="drawing">Dish or icon; hidden on a locked tile.</param>
    /// <param name="count">Amount in the lower right corner; null for none.</param>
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

    /// <summary>Large picture that is set by code. Changes are cross-faded.</summary>
    public AsyncImageLAF LateBanner(Rect place)
    {
        var before = Part("Before", place).Object.AddComponent<Image>();
        (before.KeepsAspect, before.TakesRays) = (true, false);
        var banner = LatePicture(place);
        (banner.m_OldImageSlot, banner.m_ImageCrossFadeTime) = (before, 0.2f);
        return banner;
    }

    /// <summary>Picture that is set by code, and scaled to fit.</summary>
    public AsyncImageLAF LatePicture(Rect place)
    {
        var picture = Part("Picture", place).Object.AddComponent<AsyncImageLAF>();
        picture.m_SizeImagesToNativeOnLoad = false;
        var image = picture.SceneObject.AddComponent<Image>();
        (image.KeepsAspect, image.TakesRays, picture.m_NewImageSlot) = (true, false, image);
        return picture;
    }

    /// <summary>Short text on a dark pill that grows to the left.</summary>
    /// <param name="size">Font size.</param>
    /// <param name="lead">Id of a constant text in front of it.</param>
    /// <param name="icon">Drawing in front of it.</param>
    public Label Pill(string text, float right, float top, int size = 18, string? lead = null, string? icon = null)
    {
        const int height = 26;
        var pill = Pill(height, Palette.Ink);
        pill.Transform.Pivot = Vector2.One;
        pill.Transform.AnchoredPosition = new Vector2(right, -top) * Unit;
        var style = TextStyle.Count with { Size = size };
        if (icon is not null)
            pill.Slot("Icon", 30, height).Picture(icon, 11, height / 2f, 0.54f);
        if (lead is not null)
        {
            Localize(pill.Write("", style), lead);
            pill.Object.GetComponent<RowLayout>()!.Spacing = size / 4f * Unit;
        }
        return pill.Write(text, style);
    }

    /// <summary>Pill that is as wide as its content.</summary>
    /// <param name="height">One of the heights that exist as a drawing.</param>
    private Pane Pill(int height, Colour colour)
    {
        const float air = 10.5f;
        var leastWidth = height * 1.15f;
        var pill = Part("Pill", new Rect(0, 0, leastWidth, height));
        var paint = pill.Fill($"pill-{height}");
        paint.Colour = colour;
        paint.SceneObject.AddComponent<LayoutInputs>().IsIgnored = true;
        pill.Line(air);
        pill.Object.AddComponent<LayoutInputs>().Minimum = new Vector2(leastWidth * Unit, LayoutInputs.Unset);
        pill.Object.AddComponent<ContentFitter>().FitsWidth = true;
        return pill;
    }

    /// <summary>Places all parts that are added from now on side by side, centred.</summary>
    public void Line(float air = 0, float gap = 0)
    {
        var line = Object.AddComponent<RowLayout>();
        line.ControlsWidth = true;
        line.ChildAlignment = new Vector2(0.5f);
        line.Padding = new Edges(air * Unit, 0, air * Unit, 0);
        line.Spacing = gap * Unit;
    }

    /// <param name="size">Distance from the centre to the tips.</param>
    public StarMark Star(float x, float y, float size, bool isFull = true, float angle = 0)
    {
        var drawn = KitDrawings.Nearest(KitDrawings.StarSizes, size);
        var image = Picture($"star-{drawn}", x, y, size / drawn, angle);
        var star = image.SceneObject.AddComponent<StarMark>();
        (star.m_Image, star.m_Full, star.m_Empty) = (image, image.Sprite!, m_Art.SpriteOf($"star-{drawn}-empty"));
        star.IsFull = isFull;
        return star;
    }

    /// <summary>Row of three stars as the result of a level. The point is the centre of the first.</summary>
    public StarMark[] Stars(float x, float y, int full, float size = 17) =>
        [.. Enumerable.Range(0, 3).Select(i => Star(x + i * size * 2.6f, y, size, i < full))];

    /// <summary>On/off switch. It reports changes by <see cref="UICheckboxPressedEvent"/>.</summary>
    public UICheckbox Switch(float x, float y)
    {
        var made = Part("Switch", new Rect(x, y, 104, 50));
        var box = made.Object.AddComponent<UICheckbox>();
        (box.m_CheckedState, box.m_UncheckedState) = (State("On", "switch-on"), State("Off", "switch-off"));
        box.SetChecked(true);
        return box;

        SceneObject State(string name, string drawing)
        {
            var state = made.Layer(name);
            state.Fill(drawing);
            state.AsButton();
            return state.Object;
        }
    }

    /// <summary>Radio button with a text, 56 high.</summary>
    public Toggle Choice(string text, Rect place, bool isChecked = false)
    {
        var choice = Part(text, place);
        choice.ChoiceLook(text, isChecked: false);
        var chosen = choice.Layer("Checked");
        chosen.ChoiceLook(text, isChecked: true);
        return choice.AsToggle(chosen.Object, isChecked);
    }

    /// <summary>
    /// Radio button for a screen that keeps the selection itself. It reports changes like a <see cref="Switch"/>.
    /// </summary>
    /// <param name="id">Id of its text.</param>
    public UICheckbox ChoiceBox(string id, Rect place)
    {
        var made = Part(id[(id.LastIndexOf(':') + 1)..], place);
        var box = made.Object.AddComponent<UICheckbox>();
        (box.m_CheckedState, box.m_UncheckedState) = (State("On", true), State("Off", false));
        box.SetChecked(false);
        return box;

        SceneObject State(string name, bool isChecked)
        {
            var state = made.Layer(name);
            Localize(state.ChoiceLook(id, isChecked), id);
            state.AsButton();
            return state.Object;
        }
    }

    private Label ChoiceLook(string text, bool isChecked)
    {
        Fill(isChecked ? "choice-checked" : "choice");
        var label = Label(text, isChecked ? TextStyle.Number : TextStyle.Body, Room(air: 14));
        if (isChecked)
            Picture("tick", Size.X - 4, 1);
        return label;
    }

    /// <summary>Counter with the player's amount of a currency.</summary>
    /// <param name="canAdd">Whether a plus button leads to more.</param>
    public (Label Amount, Button? Plus) CurrencyChip(
        string icon, string amount, float x, float y, float width = 178, bool canAdd = true)
    {
        const float height = 44, start = 44;
        var end = canAdd ? 38 : 12;
        var chip = Furnished("Chip", new Rect(x, y, width, height), "chip");
        var room = new Rect(start, 0, width - start - end, height);
        var label = chip.Label(amount, TextStyle.Number with { Size = 25 }, room);
        chip.Picture(icon, 14, height / 2, 1.12f);
        return (label, canAdd ? chip.PlusButton(width - 18, height / 2 - 1) : null);
    }

    /// <summary>Speech bubble with a hint, whose tail points to the left.</summary>
    public Label Hint(string text, Rect place)
    {
        var hint = Furnished("Hint", place, "hint");
        return hint.Label(text, TextStyle.Body, hint.Room(air: 20));
    }
}
