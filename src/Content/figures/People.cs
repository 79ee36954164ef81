namespace Marrowick.Content;

/// <summary>Who lives in the town. A new guest is a look here and a document with torso and hair.</summary>
internal static class People
{
    public static readonly BodyLook Nell = new("nell", Skin.Light)
    {
        Brows = "#A8431F", Eyes = "#3C8748", HasLashes = true, HasFreckles = true,
    };

    public static readonly BodyLook Odette = new("odette", Skin.Light)
    {
        Brows = "#A797C4", Arm = new Limb(56, 9, "#FFB3AE", "#FFF6E3"), Leg = new Limb(52, 8, "#FFD8B5", "#7C5BB0"),
    };

    public static readonly BodyLook Milo = new("milo", Skin.Dark)
    {
        Brows = "#43263A", Arm = new Limb(66, 10, "#F9B748", "#F7A531"), Leg = new Limb(78, 10, "#4DB4D3", "#FFFFFF"),
    };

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
}
