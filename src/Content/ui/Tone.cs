using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>A colour of buttons and title plates, with all that goes with it.</summary>
/// <param name="Paint">The gradient of its face in the shared drawings.</param>
/// <param name="Lip">What shows below the face.</param>
/// <param name="Text">The colour of words on it.</param>
/// <param name="Contour">Around white words; clear for words that need none.</param>
internal sealed record Tone(string Name, string Paint, Colour Lip, Colour Text, Colour Contour)
{
    // What a button does can be seen by its colour. A window has one green button at most.

    /// <summary>The main thing that can be done here.</summary>
    public static Tone Green { get; } = WithWhiteText("green", "b-primary", "#2F7A43", "#3C8748");

    /// <summary>Another thing to do, or an offer.</summary>
    public static Tone Honey { get; } = WithWhiteText("honey", "b-secondary", "#B9641D", "#A2521A");

    /// <summary>Leads somewhere else.</summary>
    public static Tone Teal { get; } = WithWhiteText("teal", "b-info", "#0F6261", "#12706F");

    /// <summary>Closes, or gives something up.</summary>
    public static Tone Coral { get; } = WithWhiteText("coral", "b-danger", "#9E2B3C", "#9E2B3C");

    /// <summary>Shows a clip.</summary>
    public static Tone Grape { get; } = WithWhiteText("grape", "b-grape", "#4E3580", "#4E3580");

    /// <summary>Not now, or something of less weight.</summary>
    public static Tone Cream { get; } =
        new("cream", "b-plain", Colour.Parse("#CFA377"), Palette.Ink, Colour.Clear);

    /// <summary>For what cannot be pressed.</summary>
    public static Tone Grey { get; } =
        new("grey", "b-disabled", Colour.Parse("#938AA6"), Colour.Parse("#F7F3FA"), Colour.Clear);

    public static IReadOnlyList<Tone> All { get; } = [Green, Honey, Teal, Coral, Grape, Cream, Grey];

    private static Tone WithWhiteText(string name, string paint, string lip, string contour) =>
        new(name, paint, Colour.Parse(lip), Palette.White, Colour.Parse(contour));
}
