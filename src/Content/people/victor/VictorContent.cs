/*
 * Describes one guest purely as data for GuestContent: look, colours, voice and two sets of
 * clothes, with no movements of his own. Six rows of other colours follow the main one, each with
 * an entry for hair, suit and tie in that order.
 */
namespace Marrowick.Content;

/// <summary>Businessman who likes a good lunch.</summary>
internal sealed class VictorContent() : GuestContent(3, s_Look, s_Others, GuestVoice.Low)
{
    /// <summary>
    /// Has to stand above s_Others, whose initializer reads it: static fields are set in the order
    /// of the text.
    /// </summary>
    private static readonly BodyLook s_Look = new("victor", Skin.Light)
    {
        Brows = "#2F2B4F", BrowWidth = 6,
        Arm = new Limb(74, 9.5f, "#3F3A66", "#FFFFFF"), Leg = new Limb(92, 10, "#3F3A66", "#74402F"),
    };

    /// <summary>Colours of hair, suit and tie.</summary>
    private static readonly Colouring s_Others = new(
        s_Look,
        ["#2F2B4F #5B5590", "#3F3A66 #565087 #2B2749", "#FF7261"],
        (Skin.Tanned, ["#C5C0D2", "#8A5B48", "#FFC14A"]),
        (Skin.Dark, ["#D8D2DC", "#8291A8", "#22A79F"]),
        (Skin.Light, ["#B9683A", "#2F7A6C", "#FFB3AE"]),
        (Skin.Dark, ["#2A2030", "#7A3F5A", "#FFD65C"]),
        (Skin.Tanned, ["#33202A", "#C2A878", "#2A7FA6"]),
        (Skin.Light, ["#E2C46A", "#51617F", "#6CC46A"]));

    public override bool IsOneOfMany => true;

    protected override GuestClothes[] Clothes =>
    [
        new("sunday", new("#7A1F33", "#E58A93"), new("#3B2A4A", "#8A7AA0")),
        new("regatta", new("#8C9BC0", "#FFFFFF"), new("#1F2E5C", "#6F84BE")),
    ];
}
