using static Marrowick.Content.Stance;

namespace Marrowick.Content;

/// <summary>What the cook does behind his counter.</summary>
internal static class CookMovements
{
    private static readonly BodyPose s_Stir = Stand with
    {
        NearArm = new(8, -84), FarArm = new(-30, 70), Lean = 2, Head = 4,
    };

    public static readonly Movement[] All =
    [
        new("Idle", 5400,
            (0, Stand), (1600, Stand with { Head = 4, Sway = -1.5f }),
            (3400, Stand with { Head = -4, Sway = 1.5f, Brows = 1 }))
        {
            Blinks = [1400, 4100],
        },
        new("Cooking", 900,
            (0, s_Stir), (225, s_Stir with { NearArm = new(20, -96), Lean = 0 }),
            (450, s_Stir with { NearArm = new(14, -72) }), (675, s_Stir with { NearArm = new(0, -74), Lean = 3 }))
        {
            HasArmsInFront = true,
        },
        new("Ready", 0, [(0, Stand), .. Swing(260, 150, 3, Stand.Wave(), Stand.Wave(1)), (1500, Stand)])
        {
            Laughs = [(180, 1300)],
        },
    ];
}
