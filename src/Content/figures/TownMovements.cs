using static Marrowick.Content.Stance;

namespace Marrowick.Content;

/// <summary>What everybody can do in town and in its scenes, by the names that those use.</summary>
internal static class TownMovements
{
    /// <summary>At leisure, in any direction.</summary>
    public const string Stroll = "Stroll";

    private static readonly BodyPose s_Explain = Stand with
    {
        NearArm = new(18, -58), FarArm = new(-34, -74), Lean = 1, Head = -3, Brows = 0.8f,
    };

    private static readonly BodyPose s_HoldBelly = Stand with
    {
        NearArm = new(30, -112), FarArm = new(-30, 112), Lean = -3, Head = -7, Brows = 0.8f,
    };

    /// <summary>Both hands at the cheeks.</summary>
    private static readonly BodyPose s_Gasp = Stand with
    {
        NearArm = new(52, -176), FarArm = new(-52, 176), Lean = -4, Head = -3, Smile = -0.9f, Brows = 1.6f,
    };

    private static readonly BodyPose s_StepLeft = Stand with
    {
        NearArm = new(132, 18), FarArm = new(-46, 88), NearLeg = new(12, -2), FarLeg = new(-2, -12),
        Sway = -6, Lean = -5, Head = 6, Height = 0.97f, Brows = 0.8f,
    };

    private static readonly BodyPose s_StepRight = Stand with
    {
        NearArm = new(46, -88), FarArm = new(-132, -18), NearLeg = new(2, 12), FarLeg = new(-12, 2),
        Sway = 6, Lean = 5, Head = -6, Height = 0.97f, Brows = 0.8f,
    };

    private static readonly BodyPose s_Hop = Stand with
    {
        NearArm = new(88, -20), FarArm = new(-88, 20), Lift = 7, Height = 1.03f, Brows = 0.8f,
    };

    public static readonly Movement[] All =
    [
        Walk.From(View.Side, Stroll, 0.62f),
        new("Talk", 3600,
            (0, s_Explain), (350, s_Explain with { FarArm = new(-46, -58), Head = 2 }),
            (800, s_Explain with { FarArm = new(-30, -88), Head = -2, Lean = 3 }),
            (1300, s_Explain with { NearArm = new(30, 34), FarArm = new(-40, -66), Head = 4 }),
            (1800, s_Explain with { NearArm = new(22, 18), Head = 1 }),
            (2400, s_Explain with { FarArm = new(-20, 12), NearArm = new(16, -72), Head = -4, Lean = -2 }),
            (3000, s_Explain with { FarArm = new(-24, -30), Head = 3 }))
        {
            Laughs = [(120, 300), (420, 560), (700, 960), (1240, 1420), (1540, 1800), (2200, 2340), (2460, 2760)],
            Blinks = [1080, 3300],
        },
        new("Laugh", 1400, Swing(0, 175, 4, s_HoldBelly, s_HoldBelly with { Height = 0.96f, Head = -3, Lean = -1 })[..^1])
        {
            HasArmsInFront = true, Laughs = [(0, 1400)],
        },
        Shrug("Shrug"),
        new("Gasp", 0,
            (0, Stand), (90, Stand with { Height = 0.94f }), (240, s_Gasp with { Height = 1.05f, Lift = 5 }),
            (380, s_Gasp), (1000, s_Gasp with { Head = 3 }), (1500, s_Gasp), (1800, Stand))
        {
            HasArmsInFront = true, Blinks = [620, 760],
        },
        WaitOnChair("Sit"),
        new("Wave", 0, [(0, Stand), .. Swing(240, 150, 4, Stand.Wave(), Stand.Wave(1)), (1700, Stand)])
        {
            Laughs = [(180, 1500)],
        },
        new("Dance", 1280,
            (0, s_StepLeft), (160, s_StepLeft with { Height = 1.01f }), (320, s_Hop),
            (640, s_StepRight), (800, s_StepRight with { Height = 1.01f }), (960, s_Hop))
        {
            Laughs = [(0, 960)], Blinks = [1100],
        },
    ];
}
