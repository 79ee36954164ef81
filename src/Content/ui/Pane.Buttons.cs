using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

internal sealed partial class Pane
{
    private const float RoundRadius = 31;

    /// <summary>The one thing that a window wants to be done. It stands at the bottom and is the widest.</summary>
    public Pane GreenButton(string text, Rect place) => Button(Tone.Green, text, place);

    /// <summary>The second choice.</summary>
    public Pane HoneyButton(string text, Rect place) => Button(Tone.Honey, text, place);

    /// <summary>Leads to another place.</summary>
    public Pane TealButton(string text, Rect place) => Button(Tone.Teal, text, place);

    /// <summary>Neither good nor bad.</summary>
    public Pane CreamButton(string text, Rect place) => Button(Tone.Cream, text, place);

    /// <summary>Leaves or loses something.</summary>
    public Pane CoralButton(string text, Rect place) => Button(Tone.Coral, text, place);

    public Pane Button(Tone tone, string text, Rect place)
    {
        var drawn = KitDrawings.ButtonHeights.MinBy(height => Math.Abs(height - place.Height));
        var button = Part(text, place);
        button.Fill($"lip-{tone.Name}-{KitDrawings.ButtonRadius(drawn)}");
        var face = button.Part("Face", new Rect(0, 0, place.Width, place.Height));
        face.Fill($"button-{tone.Name}-{drawn}");
        face.Label(text, TextStyle.On(tone, SizeOnButton(place.Height)));
        return face;
    }

    /// <summary>Closes the window. It sits on the upper right corner.</summary>
    public Pane CloseButton() => RoundButton(Tone.Coral, "icon-close", Size.X - 4, 8, 28);

    public Pane RoundButton(Tone tone, string icon, float x, float y, float radius = RoundRadius)
    {
        var scale = radius / RoundRadius;
        var button = Part(icon, new Rect(x - radius, y - radius, 2 * radius, 2 * radius));
        button.Picture($"lip-{tone.Name}-round", radius, radius, scale);
        var face = button.Part("Face", new Rect(0, 0, 2 * radius, 2 * radius));
        face.Picture($"button-{tone.Name}-round", radius, radius, scale);
        face.Picture(icon, radius, radius, 0.9f);
        return face;
    }

    /// <summary>Tells on a round button that something waits behind it.</summary>
    public Label Badge(string text)
    {
        const float size = 28, outwards = 0.73f;
        var middle = Size / 2 * new Vector2(1 + outwards, 1 - outwards);
        var badge = Furnished("Badge", new Rect(middle.X - size / 2, middle.Y - size / 2, size, size), "badge");
        return badge.Label(text, TextStyle.Small with { Size = 17, Font = Fonts.Strong, Colour = Palette.White, Side = HorizontalAlignment.Centre });
    }

    private static float SizeOnButton(float height) => height switch
    {
        <= 62 => 30,
        <= 70 => 32,
        _ => MathF.Round(height * 0.54f),
    };

    private Pane PlusButton(float x, float y)
    {
        const float radius = 16;
        var button = Part("Plus", new Rect(x - radius, y - radius, 2 * radius, 2 * radius));
        button.Picture("plus-lip", radius, radius);
        var face = button.Part("Face", new Rect(0, 0, 2 * radius, 2 * radius));
        face.Picture("plus", radius, radius);
        return face;
    }
}
