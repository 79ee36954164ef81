namespace Marrowick.Content;

/// <summary>Businessman who likes a good lunch.</summary>
internal sealed class VictorContent() : GuestContent(3, s_Look, s_Colouring, GuestVoice.Low)
{
    private static readonly BodyLook s_Look = new("victor", Skin.Light)
    {
        Brows = "#2F2B4F", BrowWidth = 6,
        Arm = new Limb(74, 9.5f, "#3F3A66", "#FFFFFF"), Leg = new Limb(92, 10, "#3F3A66", "#74402F"),
    };

    /// <summary>Colour replacements: hair first, then clothes.</summary>
    private static readonly Colouring s_Colouring = new(s_Look, Skin.Dark,
        ("#2F2B4F", "#3B2430"), ("#5B5590", "#74505E"), ("#3F3A66", "#8291A8"), ("#565087", "#A9B6C8"),
        ("#2B2749", "#5F6D86"), ("#FF7261", "#22A79F"));

    protected override GuestClothes[] Clothes =>
    [
        new("sunday", new("#7A1F33", "#E58A93"), new("#3B2A4A", "#8A7AA0")),
        new("regatta", new("#8C9BC0", "#FFFFFF"), new("#1F2E5C", "#6F84BE")),
    ];
}
