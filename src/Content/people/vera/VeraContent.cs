using static Marrowick.Content.Stance;

namespace Marrowick.Content;

/// <summary>Critic who spoils the meal of neighbouring guests.</summary>
internal sealed class VeraContent() : GuestContent(4, s_Look, s_Colouring)
{
    private static readonly BodyLook s_Look = new("vera", Skin.Light)
    {
        Brows = "#2E2338", HasLashes = true, Arm = new Limb(74, 9, "#7C5BB0", "#3F3A66"),
        Leg = new Limb(84, 8.5f, "#43304F", "#9E2B3C"),
    };

    /// <summary>Colour replacements: hair first, then clothes.</summary>
    private static readonly Colouring s_Colouring = new(s_Look, Skin.Tanned,
        ("#2E2338", "#E9E4F0"), ("#C9D3DE", "#7C6A94"), ("#5F4A70", "#BDB2D0"), ("#BFA1EA", "#FF9A82"),
        ("#7450AB", "#C93A3F"), ("#7C5BB0", "#E0564E"), ("#8A64BF", "#E4564D"), ("#9C7AD0", "#FF8A78"),
        ("#4E3580", "#8E2338"), ("#5B3D92", "#B23238"), ("#D8453F", "#12706F"), ("#FFD65C", "#FFF6E3"),
        ("#FFC14A", "#FBE6C2"), ("#D97A1F", "#D9BFA6"));

    private static readonly BodyPose s_Write = Stand with
    {
        FarArm = new(-34, 112), NearArm = new(40, -112), Head = 6, Smile = 0.1f,
    };

    private static readonly BodyPose s_LineEnd = s_Write with { NearArm = new(30, -106) };

    protected override GuestClothes[] Clothes =>
    [
        new("sunday", new("#0F6664", "#A6E3C4"), new("#12403F", "#5FA79D")),
        new("lantern", new("#9E1F2E", "#FF8A6A"), new("#A8661A", "#FFDE7A")),
    ];

    protected override IEnumerable<Movement> OwnMovements =>
    [
        new("TakeNotes", 3600,
        [
            .. Swing(0, 150, 5, s_Write, s_LineEnd), (1700, s_Write with { Head = -5, Brows = 1 }),
            (2500, s_Write with { Head = -3, Brows = 1, Smile = -0.4f }), .. Swing(2800, 150, 2, s_Write, s_LineEnd),
        ])
        {
            HasArmsInFront = true, HasTool = true, Blinks = [1600, 2600],
        },
    ];
}
