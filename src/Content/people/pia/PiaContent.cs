using static Marrowick.Content.Stance;

namespace Marrowick.Content;

/// <summary>Child who is everywhere at once.</summary>
internal sealed class PiaContent() : GuestContent(6, s_Look, s_Colouring, GuestVoice.High)
{
    private static readonly BodyLook s_Look = new("pia", Skin.Tanned)
    {
        Rise = 44, Brows = "#5E3226", BrowWidth = 4.4f, HasLashes = true, Arm = new Limb(37, 7, "#FFF9EE", "#FF6F8E"),
    };

    /// <summary>Colour replacements: hair first, then clothes.</summary>
    private static readonly Colouring s_Colouring = new(s_Look, Skin.Light,
        ("#7A4330", "#F2C558"), ("#A96A48", "#FFEBA8"), ("#5E3226", "#C08A2E"), ("#45B0E0", "#F77F95"),
        ("#2A7FA6", "#C9506C"), ("#FF6F8E", "#22A79F"), ("#FFB3C0", "#A6E3C4"), ("#E8475F", "#12706F"),
        ("#FFD65C", "#FF7261"));

    /// <summary>Throws her good mood at the other tables.</summary>
    private static readonly BodyPose s_Throw = Sit with
    {
        NearArm = new(92, 8), FarArm = new(-92, -8), Lean = 5, Head = 4, Height = 1.03f, Brows = 1,
    };

    protected override GuestClothes[] Clothes =>
    [
        new("sunday", new("#E08A1A", "#FFE48A"), new("#B8446A", "#FFC0D0")),
        new("lantern", new("#9E1F2E", "#FF8A6A"), new("#A8661A", "#FFDE7A")),
    ];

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
