/*
 * Gives GuestContent the data of one guest: her look and colours go in through the constructor,
 * her scales, clothes and own movement through overridden properties. In s_Others the first list
 * holds three groups of colours, and the three rows after it bring one colour for each group, so a
 * new group needs an entry in every row.
 */
using static Marrowick.Content.Stance;

namespace Marrowick.Content;

/// <summary>Child who is everywhere at once.</summary>
internal sealed class PiaContent() : GuestContent(6, s_Look, s_Others, GuestVoice.High)
{
    private static readonly BodyLook s_Look = new("pia", Skin.Tanned)
    {
        Rise = 44, Brows = "#5E3226", BrowWidth = 4.4f, HasLashes = true, Arm = new Limb(37, 7, "#FFF9EE", "#FF6F8E"),
    };

    /// <summary>Colours of hair, dress, and everything red.</summary>
    private static readonly Colouring s_Others = new(
        s_Look,
        ["#7A4330 #A96A48 #5E3226", "#45B0E0 #2A7FA6", "#FF6F8E #FFB3C0 #E8475F"],
        (Skin.Light, ["#F2C558", "#F77F95", "#22A79F"]),
        (Skin.Dark, ["#3B2430", "#FFC93F", "#8A64BF"]),
        (Skin.Light, ["#D9683A", "#6CC46A", "#F6A02C"]));

    /// <summary>Throws her good mood at the other tables.</summary>
    private static readonly BodyPose s_Throw = Sit with
    {
        NearArm = new(92, 8), FarArm = new(-92, -8), Lean = 5, Head = 4, Height = 1.03f, Brows = 1,
    };

    protected override float PortraitScale => 0.68f;

    protected override float PortraitHairWidth => 0.69f;

    protected override GuestClothes[] Clothes =>
    [
        new("sunday", new("#E08A1A", "#FFE48A"), new("#B8446A", "#FFC0D0")),
        new("lantern", new("#9E1F2E", "#FF8A6A"), new("#A8661A", "#FFDE7A")),
    ];

    /// <summary>
    /// Crouches, stretches with arms up, then holds s_Throw from 450 to 820 while Height sinks from
    /// 1.03 to 1. It ends on Sit as it began, and the laugh, 140 to 980, lies within it.
    /// </summary>
    protected override IEnumerable<Movement> OwnMovements =>
    [
        new("BoostTrigger", 0,
            (0, Sit), (130, Sit with { Height = 0.93f }), (330, Sit.ArmsUp() with { Height = 1.07f, Head = -4 }),
            (450, s_Throw), (820, s_Throw with { Height = 1 }), (1050, Sit))
        {
            IsSitting = true, Laughs = [(140, 980)],
        },
    ];
}
