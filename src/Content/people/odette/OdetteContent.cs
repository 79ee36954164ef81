namespace Marrowick.Content;

/// <summary>Elderly lady with plenty of time.</summary>
internal sealed class OdetteContent() : GuestContent(1, s_Look, s_Colouring)
{
    private static readonly BodyLook s_Look = new("odette", Skin.Light)
    {
        Brows = "#A797C4", Rise = 18, Arm = new Limb(56, 9, "#FFB3AE", "#FFF6E3"), Leg = new Limb(52, 8, "#FFD8B5", "#7C5BB0"),
    };

    /// <summary>Colour replacements: hair first, then clothes.</summary>
    private static readonly Colouring s_Colouring = new(s_Look, Skin.Tanned,
        ("#DCD3F0", "#F6EBDD"), ("#B3A3D6", "#D9BFA6"), ("#A797C4", "#B8987C"), ("#22A79F", "#FF7261"),
        ("#FF7261", "#22A79F"), ("#FFB3AE", "#A6E3C4"), ("#F08A86", "#6CC4A4"), ("#F58F8A", "#7FD0B0"),
        ("#D8655F", "#22A79F"), ("#D8453F", "#12706F"), ("#7C5BB0", "#2A7FA6"), ("#4E3580", "#1B5878"));

    protected override GuestClothes[] Clothes =>
    [
        new("sunday", new("#C98A2A", "#FFE9A6"), new("#7C4A2A", "#D9A873")),
        new("regatta", new("#8C9BC0", "#FFFFFF"), new("#1F2E5C", "#6F84BE")),
    ];
}
