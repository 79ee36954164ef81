using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal partial class Pane
{
    /// <summary>Minimum size for a tap with the thumb.</summary>
    private const float LeastTouch = 56;

    private const float LipDepth = 7;

    /// <summary>Primary action of a window. It is at the bottom, and the widest button.</summary>
    public ButtonAdv GreenButton(string text, Rect place) => Button(Tone.Green, text, place);

    /// <summary>Secondary action.</summary>
    public ButtonAdv HoneyButton(string text, Rect place) => Button(Tone.Honey, text, place);

    /// <summary>Opens another screen.</summary>
    public ButtonAdv TealButton(string text, Rect place) => Button(Tone.Teal, text, place);

    /// <summary>Plays a clip.</summary>
    public ButtonAdv GrapeButton(string text, Rect place) => Button(Tone.Grape, text, place);

    /// <summary>Neutral action.</summary>
    public ButtonAdv CreamButton(string text, Rect place) => Button(Tone.Cream, text, place);

    /// <summary>Action that is unavailable; a tap says why.</summary>
    public ButtonAdv GreyButton(string text, Rect place) => Button(Tone.Grey, text, place);

    /// <summary>Destructive action, or leaving.</summary>
    public ButtonAdv CoralButton(string text, Rect place) => Button(Tone.Coral, text, place);

    /// <summary>Cream button over the whole pane, with an icon before its text.</summary>
    /// <param name="style">Text style; null for the default.</param>
    /// <param name="icons">Drawings with the icon, if not those of the pane.</param>
    public ButtonAdv IconButton(
        string text, string icon, TextStyle? style = null, Tone? tone = null, Artwork? icons = null)
    {
        const float place = 40, room = 70;
        return Button(tone ?? Tone.Cream, text, new Rect(0, 0, Size.X, Size.Y), (face, usual) =>
        {
            face.With(icons ?? m_Art).Picture(icon, place, Size.Y / 2, 0.92f);
            return face.Label(text, style ?? usual, new Rect(room, 0, Size.X - room - 14, Size.Y));
        });
    }

    /// <summary>Button for a purchase, with the price in a pill beside its text.</summary>
    /// <param name="icon">Drawing before the price, if the text of the price has no icon.</param>
    /// <param name="wordId">Text after the number, if that is not a price.</param>
    /// <param name="rewards">Drawings of rewards, if the icon is one.</param>
    public (ButtonAdv Button, Label Price) BuyButton(
        Tone tone, string text, string price, Rect place, string? icon = null, string? wordId = null,
        Artwork? rewards = null)
    {
        const int heightOfPill = 42;
        const float strength = 0.6f;
        Pane? pill = null;
        var button = Button(tone, text, place, (face, style) =>
        {
            var line = face.Layer("Line");
            line.Line(air: 20, gap: 14);
            var word = Shrinking(line.Write(text, style));
            word.Block.Wraps = false;
            pill = line.Pill(heightOfPill, tone.Lip.WithAlpha(strength));
            return word;
        });
        var look = button.SceneObject.GetComponent<ButtonLook>()!;
        look.m_Pill = pill!.Object.FindBelow<Image>(withInactive: true);
        look.m_GreyPill = Tone.Grey.Lip.WithAlpha(strength);
        if (icon is not null)
        {
            var (width, scale) = rewards is null ? (38, 0.7f) : (52, 0.5f);
            pill.Slot("Icon", width, heightOfPill).With(rewards ?? m_Art).Picture(icon, width / 2 - 3, heightOfPill / 2, scale);
        }
        var style = TextStyle.Number.In(tone.Text);
        var number = pill.Write(price, style);
        if (wordId is not null)
        {
            pill.Slot("Gap", 7, heightOfPill);
            Localize(pill.Write("left", style), wordId);
        }
        return (button, number);
    }

    /// <summary>Close button of a window, on its upper right corner.</summary>
    public ButtonAdv CloseButton() => RoundButton(Tone.Coral, WindowShade.CloseButton, Size.X - 4, 8, 28);

    public ButtonAdv RoundButton(Tone tone, string icon, float x, float y, float radius = 31, string? badge = null)
    {
        var (button, face) = RoundButton(icon, tone, new Vector2(x, y), radius);
        // Small icons are enlarged to stay recognizable.
        face.Picture(icon, radius, radius, radius < KitDrawings.Radii[0] ? 0.95f : radius * 0.029f);
        if (badge is not null)
            face.Badge(badge);
        button.m_IsWayOut = icon == WindowShade.CloseButton;
        return button;
    }

    /// <summary>Adds a button's name beside it, which can be clicked like the button.</summary>
    public Label AddName(ButtonAdv button, string name, TextStyle style, Rect place, string id = "")
    {
        var area = Part("Touch", place).Object;
        area.AddComponent<TouchArea>();
        area.SetParent(button.SceneObject);
        var label = Label(name, style, place);
        if (id.Length > 0)
            Localize(label, id);
        return label;
    }

    public (ButtonAdv Button, Label Number) NumberButton(Tone tone, float x, float y, float radius)
    {
        var (button, face) = RoundButton("Number", tone, new Vector2(x, y), radius);
        return (button, face.Label("1", TextStyle.On(tone, radius), face.Room(air: 8, sink: -2)));
    }

    /// <summary>Makes the whole pane clickable without changing its look, for example a tile or a row.</summary>
    public ButtonAdv AsButton()
    {
        AddTouchArea();
        var button = Object.AddComponent<ButtonAdv>();
        button.m_UniqueGlobalInput = true;
        return button;
    }

    /// <summary>Adds default click sounds. Only galleries use it: the game's screens set their own.</summary>
    public void LetButtonsBeHeard()
    {
        var sound = Object.AddComponent<GallerySound>();
        foreach (var button in Object.FindAllBelow<Button>(withInactive: true))
            button.Clicked.Calls(sound, s => s.Tap);
    }

    /// <summary>Makes the toggles exclusive, like radio buttons.</summary>
    public void OneOf(params ReadOnlySpan<Toggle> toggles)
    {
        var set = Object.AddComponent<ToggleSet>();
        foreach (var toggle in toggles)
            toggle.Group = set;
    }

    /// <param name="mark">Shown over the pane while the toggle is on.</param>
    private Toggle AsToggle(SceneObject mark, bool isChecked)
    {
        AddTouchArea();
        var toggle = Object.AddComponent<Toggle>();
        toggle.Mark = mark;
        toggle.IsChecked = isChecked;
        return toggle;
    }

    /// <summary>Extends the touch area beyond a pane that is too small for a thumb.</summary>
    private void AddTouchArea()
    {
        var touch = Vector2.Max(Size, new Vector2(LeastTouch));
        var area = touch == Size ? this : Middle("Touch", touch.X, touch.Y);
        area.Object.AddComponent<TouchArea>();
    }

    private (ButtonAdv Button, Pane Face) RoundButton(string name, Tone tone, Vector2 middle, float radius)
    {
        var drawn = KitDrawings.Nearest(KitDrawings.Radii, radius);
        var button = Part(name, new Rect(middle.X - radius, middle.Y - radius, 2 * radius, 2 * radius));
        var lip = button.Picture($"lip-{tone.Name}-round-{drawn}", radius, radius, radius / drawn);
        var face = button.Layer("Face");
        var paint = face.Picture($"button-{tone.Name}-round-{drawn}", radius, radius, radius / drawn);
        return (button.MakeButton(tone, lip, face, paint), face);
    }

    /// <summary>Adds a button in a colour that is chosen at run time. Otherwise use the methods above.</summary>
    public ButtonAdv Button(Tone tone, string text, Rect place) =>
        Button(tone, text, place, (face, style) => face.Label(text, style, face.Room(AirOnButton(place.Width))));

    private ButtonAdv Button(Tone tone, string text, Rect place, Func<Pane, TextStyle, Label> write)
    {
        var drawn = KitDrawings.Nearest(KitDrawings.HeightsOf(tone), place.Height);
        var button = Part(text, place);
        var lip = button.Fill($"lip-{tone.Name}-{KitDrawings.ButtonRadius(drawn)}");
        var face = button.Layer("Face");
        var paint = face.Fill($"button-{tone.Name}-{drawn}");
        var label = write(face, TextStyle.On(tone, SizeOnButton(place.Height)));
        return button.MakeButton(tone, lip, face, paint, label);
    }

    /// <summary>Keeps long words off the rounded ends of a wide button. Narrow ones need the room.</summary>
    private static float AirOnButton(float width) => Math.Clamp(width * 0.1f, 14, 26);

    private static float SizeOnButton(float height) => height switch
    {
        <= 62 => 30,
        <= 70 => 32,
        _ => MathF.Round(height * 0.543f),
    };

    /// <summary>Badge of a round button that shows that something is waiting.</summary>
    public Label Badge(string text)
    {
        const float size = 28, outwards = 0.73f;
        var middle = Size / 2 * new Vector2(1 + outwards, 1 - outwards);
        var badge = Furnished("Badge", new Rect(middle.X - size / 2, middle.Y - size / 2, size, size), "badge");
        return badge.Label(text, TextStyle.Count);
    }

    /// <summary>Plus button of a counter, which leads to more of its currency.</summary>
    private ButtonAdv PlusButton(float x, float y)
    {
        const float radius = 16, depth = 3;
        var button = Part("Plus", new Rect(x - radius, y - radius, 2 * radius, 2 * radius));
        var lip = button.Picture("plus-lip", radius, radius);
        var face = button.Layer("Face");
        return button.MakeButton(Tone.Green, lip, face, face.Picture("plus", radius, radius), depth: depth);
    }

    /// <param name="lip">Part that stays in place when the button is pressed.</param>
    private ButtonAdv MakeButton(
        Tone tone, Image lip, Pane face, Image paint, Label? label = null, float depth = LipDepth)
    {
        var look = Object.AddComponent<ButtonLook>();
        look.m_Face = face.Transform;
        look.m_Depth = depth * Unit;
        (look.m_Lip, look.m_Paint, look.m_Text) = (lip, paint, label);
        (look.m_GreyLip, look.m_GreyPaint) = (InGrey(lip), InGrey(paint));
        var grey = TextStyle.On(Tone.Grey, 0);
        (look.m_GreyText, look.m_GreyTrim) = (grey.Colour, new TextTrim(grey.Contour, grey.ContourWidth * Unit));
        return AsButton();

        Sprite InGrey(Image image) => m_Art.SpriteOf(image.Sprite!.Name.Replace(tone.Name, Tone.Grey.Name));
    }
}
