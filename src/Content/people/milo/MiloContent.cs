using static Marrowick.Content.Stance;

namespace Marrowick.Content;

/// <summary>Student in a hurry.</summary>
internal sealed class MiloContent() : GuestContent(2, s_Look, s_Colouring, GuestVoice.High)
{
    private static readonly BodyLook s_Look = new("milo", Skin.Dark)
    {
        Brows = "#43263A", Arm = new Limb(66, 10, "#F9B748", "#F7A531"), Leg = new Limb(78, 10, "#4DB4D3", "#FFFFFF"),
    };

    /// <summary>Colour replacements: hair first, then clothes.</summary>
    private static readonly Colouring s_Colouring = new(s_Look, Skin.Light,
        ("#43263A", "#D9A441"), ("#7A4759", "#F6D98C"), ("#A6E3C4", "#FFB3AE"), ("#22A79F", "#FF7261"),
        ("#4CCBBD", "#FF9C88"), ("#FFE48A", "#4CCBBD"), ("#F6A02C", "#14817F"), ("#F9B748", "#2FA59D"),
        ("#F7A531", "#12706F"), ("#D97A1F", "#0F5654"), ("#4DB4D3", "#3F3A66"));

    protected override GuestClothes[] Clothes =>
    [
        new("sunday", new("#6B4FA0", "#C7B4EA"), new("#3F3A66", "#8B93C4")),
        new("regatta", new("#8C9BC0", "#FFFFFF"), new("#1F2E5C", "#6F84BE")),
    ];

    /// <summary>Drives the van with the gifts on some days.</summary>
    protected override IEnumerable<Movement> OwnMovements =>
    [
        new("HappyFidget", 0,
        [
            (0, Stand), .. Swing(120, 150, 3, Stand.Wave() with { Lean = 3 }, Stand.Wave(1) with { Lean = -3 }), (1300, Stand),
        ])
        {
            Laughs = [(100, 1200)],
        },
    ];
}
