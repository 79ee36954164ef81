/*
 * Describes the elderly lady as data for GuestContent, with her look and six alternative
 * colourings passed through the constructor, no voice named, and no movements of her own.
 */
namespace Marrowick.Content;

/// <summary>Elderly lady with plenty of time.</summary>
internal sealed class OdetteContent() : GuestContent(1, s_Look, s_Others)
{
    /// <summary>
    /// Must stay above s_Others, which reads it. Brows and arm repeat the third hair shade and the
    /// first jacket shade there.
    /// </summary>
    private static readonly BodyLook s_Look = new("odette", Skin.Light)
    {
        Brows = "#A797C4", Rise = 18, Arm = new Limb(56, 9, "#FFB3AE", "#FFF6E3"), Leg = new Limb(52, 8, "#FFD8B5", "#7C5BB0"),
    };

    /// <summary>Colours of hair, glasses, jacket and skirt. Each has a husband at the same place among Victor's.</summary>
    private static readonly Colouring s_Others = new(
        s_Look,
        ["#DCD3F0 #B3A3D6 #A797C4", "#22A79F", "#FFB3AE #F08A86 #F58F8A #D8655F #D8453F", "#7C5BB0 #4E3580"],
        (Skin.Tanned, ["#8B8598", "#E4564D", "#A6E3C4", "#2A7FA6"]),
        (Skin.Dark, ["#F6EBDD", "#F6A02C", "#FFD65C", "#3C8748"]),
        (Skin.Light, ["#CF8458", "#5B3D92", "#8CCBE6", "#34508A"]),
        (Skin.Dark, ["#3B2430", "#A6E3C4", "#C7A6E8", "#7A2F4F"]),
        (Skin.Tanned, ["#4E3B4F", "#FFC93F", "#FF8F6B", "#2B6A5E"]),
        (Skin.Light, ["#E8CF8A", "#2A7FA6", "#F2D16B", "#8A5B48"]));

    /// <summary>
    /// Goes with six alternative colourings, as for Milo.
    /// </summary>
    public override bool IsOneOfMany => true;

    /// <summary>
    /// The regatta colours equal Milo's, so change them in both places.
    /// </summary>
    protected override GuestClothes[] Clothes =>
    [
        new("sunday", new("#C98A2A", "#FFE9A6"), new("#7C4A2A", "#D9A873")),
        new("regatta", new("#8C9BC0", "#FFFFFF"), new("#1F2E5C", "#6F84BE")),
    ];
}
