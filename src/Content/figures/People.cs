/*
 * Defines the looks of the townspeople and, for the guests, a second colouring with another skin.
 * A colouring pairs a colour with its replacement, so a colour changed in a look must also change
 * in that person's pairs. Looks must stay above the arrays that use them, since static fields are
 * set in textual order.
 */
namespace Marrowick.Content;

/// <summary>Who lives in the town. A new guest is a look here and a document with torso and hair.</summary>
internal static class People
{
    /// <summary>
    /// Sets neither Arm nor Leg, so the limbs are those that BodyLook has by default.
    /// </summary>
    public static readonly BodyLook Nell = new("nell", Skin.Light)
    {
        Brows = "#A8431F", Eyes = "#3C8748", HasLashes = true, HasFreckles = true,
    };

    /// <summary>
    /// The leg cloth equals the Fill of Skin.Light, which makes the legs look bare. It has no pair
    /// in Colourings, unlike the sleeve, where #FFB3AE becomes #A6E3C4.
    /// </summary>
    public static readonly BodyLook Odette = new("odette", Skin.Light)
    {
        Brows = "#A797C4", Arm = new Limb(56, 9, "#FFB3AE", "#FFF6E3"), Leg = new Limb(52, 8, "#FFD8B5", "#7C5BB0"),
    };

    public static readonly BodyLook Milo = new("milo", Skin.Dark)
    {
        Brows = "#43263A", Arm = new Limb(66, 10, "#F9B748", "#F7A531"), Leg = new Limb(78, 10, "#4DB4D3", "#FFFFFF"),
    };

    /// <summary>
    /// Sleeves and trousers share #3F3A66, so a single pair recolours both to #8291A8.
    /// </summary>
    public static readonly BodyLook Victor = new("victor", Skin.Light)
    {
        Brows = "#2F2B4F", BrowWidth = 6,
        Arm = new Limb(74, 9.5f, "#3F3A66", "#FFFFFF"), Leg = new Limb(92, 10, "#3F3A66", "#74402F"),
    };

    public static readonly BodyLook Cook = new("cook", Skin.Dark)
    {
        Brows = "#3B2430", BrowWidth = 7, Lips = "#F0A58F",
        Arm = new Limb(70, 11, "#FFFFFF", "#22A79F"), Leg = new Limb(62, 12, "#8291A8", "#4A2540"),
    };

    public static readonly BodyLook[] Guests = [Odette, Milo, Victor];

    /// <summary>In each the hair comes first, then the clothes.</summary>
    public static readonly Colouring[] Colourings =
    [
        new(Odette, Skin.Tanned,
            ("#DCD3F0", "#F6EBDD"), ("#B3A3D6", "#D9BFA6"), ("#A797C4", "#B8987C"), ("#22A79F", "#FF7261"),
            ("#FF7261", "#22A79F"), ("#FFB3AE", "#A6E3C4"), ("#F08A86", "#6CC4A4"), ("#F58F8A", "#7FD0B0"),
            ("#D8655F", "#22A79F"), ("#D8453F", "#12706F"), ("#7C5BB0", "#2A7FA6"), ("#4E3580", "#1B5878")),
        new(Milo, Skin.Light,
            ("#43263A", "#D9A441"), ("#7A4759", "#F6D98C"), ("#A6E3C4", "#FFB3AE"), ("#22A79F", "#FF7261"),
            ("#4CCBBD", "#FF9C88"), ("#FFE48A", "#4CCBBD"), ("#F6A02C", "#14817F"), ("#F9B748", "#2FA59D"),
            ("#F7A531", "#12706F"), ("#D97A1F", "#0F5654"), ("#4DB4D3", "#3F3A66")),
        new(Victor, Skin.Dark,
            ("#2F2B4F", "#3B2430"), ("#5B5590", "#74505E"), ("#3F3A66", "#8291A8"), ("#565087", "#A9B6C8"),
            ("#2B2749", "#5F6D86"), ("#FF7261", "#22A79F")),
    ];
}
