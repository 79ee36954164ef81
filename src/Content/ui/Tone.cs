using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Colour scheme of buttons and title plates.</summary>
/// <param name="Paint">Name of the face's gradient in the shared drawings.</param>
/// <param name="Lip">Colour of the edge below the face.</param>
/// <param name="Text">Colour of text on it.</param>
/// <param name="Contour">Outline of white text; clear for none.</param>
internal sealed record Tone(string Name, string Paint, Colour Lip, Colour Text, Colour Contour)
{
    // The colour of a button shows what it does. A window has at most one green button.

    /// <summary>Primary action.</summary>
    public static Tone Green { get; } = WithWhiteText("green", "b-primary", "#2F7A43", "#3C8748");

    /// <summary>Secondary action, or an offer.</summary>
    public static Tone Honey { get; } = WithWhiteText("honey", "b-secondary", "#B9641D", "#A2521A");

    /// <summary>Opens another screen.</summary>
    public static Tone Teal { get; } = WithWhiteText("teal", "b-info", "#0F6261", "#12706F");

    /// <summary>Closes the window, or gives something up.</summary>
    public static Tone Coral { get; } = WithWhiteText("coral", "b-danger", "#9E2B3C", "#9E2B3C");

    /// <summary>Plays a clip.</summary>
    public static Tone Grape { get; } = WithWhiteText("grape", "b-grape", "#4E3580", "#4E3580");

    /// <summary>Postpones, or a neutral action.</summary>
    public static Tone Cream { get; } =
        new("cream", "b-plain", Colour.Parse("#CFA377"), Palette.Ink, Colour.Clear);

    /// <summary>Unavailable action.</summary>
    public static Tone Grey { get; } = WithWhiteText("grey", "b-disabled", "#938AA6", "#5E5375");

    public static IReadOnlyList<Tone> All { get; } = [Green, Honey, Teal, Coral, Grape, Cream, Grey];

    private static Tone WithWhiteText(string name, string paint, string lip, string contour) =>
        new(name, paint, Colour.Parse(lip), Palette.White, Colour.Parse(contour));
}
