/*
 * Holds the game's colours as read-only static properties, each filled once when the class is
 * initialised and the same for all callers afterwards.
 */
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Colour palette of the whole game.</summary>
public static class Palette
{
    /// <summary>
    /// The initialiser calls Parse a single time and the getter returns the stored result. Written
    /// with "=&gt;" instead, each read would parse the text again.
    /// </summary>
    public static Colour Ink { get; } = Colour.Parse("#4A2540");
    public static Colour Plum { get; } = Colour.Parse("#7A3B5E");
    /// <summary>
    /// Takes over the engine's own value and so follows it, while the other entries are fixed by
    /// their hex strings.
    /// </summary>
    public static Colour White { get; } = Colour.White;
    public static Colour Paper { get; } = Colour.Parse("#FFF6E3");
    public static Colour Cream { get; } = Colour.Parse("#FBE6C2");
    public static Colour Butter { get; } = Colour.Parse("#FFD65C");
    public static Colour Coral { get; } = Colour.Parse("#FF7261");
    public static Colour Brick { get; } = Colour.Parse("#D8453F");
    public static Colour Mint { get; } = Colour.Parse("#A6E3C4");
    public static Colour Teal { get; } = Colour.Parse("#22A79F");
    public static Colour Sky { get; } = Colour.Parse("#BFE9F5");
    public static Colour Sea { get; } = Colour.Parse("#4DB4D3");
    public static Colour Deep { get; } = Colour.Parse("#2A7FA6");
    public static Colour Leaf { get; } = Colour.Parse("#6DB446");
    public static Colour Wood { get; } = Colour.Parse("#D08B52");
    public static Colour Oak { get; } = Colour.Parse("#A9623A");
    public static Colour Bark { get; } = Colour.Parse("#74402F");
    public static Colour Night { get; } = Colour.Parse("#3F3A66");
    public static Colour Lilac { get; } = Colour.Parse("#B79AE0");
}
