using static Marrowick.Content.Stance;

namespace Marrowick.Content;

/// <summary>Mayor, who hates waiting but gives others more time.</summary>
internal sealed class MabelContent() : GuestContent(8, s_Look, s_Colouring)
{
    private static readonly BodyLook s_Look = new("mabel", Skin.Dark)
    {
        Brows = "#3B2430", BrowWidth = 4.6f, Lips = "#6E1630", HasLashes = true,
        Arm = new Limb(54, 11, "#C8364A", "#FFFBF2"), Leg = new Limb(52, 8, "#6A4468", "#C8364A"),
    };

    /// <summary>Colour replacements: hair first, then clothes.</summary>
    private static readonly Colouring s_Colouring = new(s_Look, Skin.Light,
        ("#C8364A", "#2F86B8"), ("#8E2338", "#1B5878"), ("#E8606C", "#6DBBE0"), ("#5A2D5C", "#27396B"),
        ("#68405E", "#B9B4CC"), ("#A87C9E", "#EFEDF6"), ("#3B2430", "#8A82A4"), ("#A6E3C4", "#FFB3AE"),
        ("#22A79F", "#FF7261"), ("#6E1630", "#B8283E"));

    private static readonly BodyPose s_Rub = Stand with
    {
        NearArm = new(40, -112), FarArm = new(-34, 112), Lean = 3, Head = 5, Height = 0.97f, Smile = 1.2f, Frown = 0.8f,
    };

    private static readonly BodyPose s_Cackle = s_Rub with { Lean = -4, Head = -12, Height = 1.03f };

    protected override GuestClothes[] Clothes =>
    [
        new("sunday", new("#0F5F73", "#9CE0EA"), new("#3A3F70", "#9AA0D6")),
    ];

    protected override float PortraitScale => 0.48f;

    /// <summary>Includes the animation for making all other guests wait.</summary>
    protected override IEnumerable<Movement> OwnMovements =>
    [
        new("CinematicEvil", 0,
        [
            (0, Stand), .. Swing(200, 110, 4, s_Rub, s_Rub with { NearArm = new(30, -102), FarArm = new(-44, 102) }),
            .. Swing(1280, 110, 4, s_Cackle, s_Cackle with { Height = 0.99f, Head = -8 }), (2450, Stand),
        ])
        {
            HasArmsInFront = true, Laughs = [(1230, 2250)],
        },
    ];
}
