/*
 * Defines the cook's movements as timed poses, most of them small changes to a few base poses
 * derived from Stand. CookContent and GalaCookContent both teach All to their figures, so a change
 * shows in both. Movements with a length above 0 leave out a closing pose, while those with 0
 * finish on a timed one, here Stand. The order of the fields matters: poses come first, then
 * s_OnStage, then All, since each is read by the initialisers below it.
 */
using static Marrowick.Content.Stance;

namespace Marrowick.Content;

/// <summary>Animations of the cook behind his counter and on a stage.</summary>
internal static class CookMovements
{
    /// <summary>
    /// Base of "Cooking", whose four keys are 225 apart. The last is at 675, which leaves the same
    /// step to the end at 900.
    /// </summary>
    private static readonly BodyPose s_Stir = Stand with
    {
        NearArm = new(8, -84), FarArm = new(-30, 70), Lean = 2, Head = 4,
    };

    /// <summary>
    /// Mirror image of s_Right: near and far limbs change places, and all angles, sway, lean and
    /// head change sign. The near arm at (132, 24) here is the far arm at (-132, -24) there, so
    /// edit both together.
    /// </summary>
    private static readonly BodyPose s_Left = Stand with
    {
        NearArm = new(132, 24), FarArm = new(-42, 84), Sway = -5, Lean = -5, Head = 7, NearLeg = new(10, -4), Brows = 1,
    };

    private static readonly BodyPose s_Right = Stand with
    {
        NearArm = new(42, -84), FarArm = new(-132, -24), Sway = 5, Lean = 5, Head = -7, FarLeg = new(-10, 4), Brows = 1,
    };

    /// <summary>
    /// Held from 500 to 2300 in the disappointed movement, with only the head moving in between.
    /// </summary>
    private static readonly BodyPose s_Downcast = Stand with
    {
        NearArm = new(6, -4), FarArm = new(-6, 4), Head = 11, Height = 0.96f, Smile = -1, Brows = 0.8f,
    };

    private static readonly BodyPose s_Tray = Stand with { FarArm = new(-24, -96), NearArm = new(38, -70), Lean = -2 };

    /// <summary>Reactions to the player's results, on the stage of the supper club.</summary>
    private static readonly Movement[] s_OnStage =
    [
        new("Chatting", 5200,
            (0, s_Tray), (900, s_Tray with { Head = 5 }), (2200, s_Tray with { Head = -4, Brows = 1 }),
            (3600, s_Tray with { NearArm = new(50, -92), Head = 3 }))
        {
            // The first blink comes between the two laughs and the second after them.
            Laughs = [(700, 1900), (3300, 4400)], Blinks = [2400, 4700],
        },
        Jump("Jump", 3),
        Jump("CinematicExcited", 2),
        new("Cheer", 0, [(0, Stand), .. Swing(160, 150, 4, Stand.Wave(), Stand.Wave(1)), (1700, Stand)])
        {
            Laughs = [(120, 1500)],
        },
        Shrug("CinematicSad"),
        new("CinematicDissapointed", 0,
            (0, Stand), (500, s_Downcast), (1400, s_Downcast with { Head = 8 }), (2300, s_Downcast), (2800, Stand))
        {
            // Both blinks fall into the time when he looks down.
            Blinks = [900, 1900],
        },
    ];

    /// <summary>
    /// Must stay below s_OnStage, as spreading an array that is still null would throw.
    /// </summary>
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
        Crank(hub: new(51.5f, 17.5f), radius: 22.7f, upper: 36.4f, lower: 47),
        // Dances to the music.
        new("Dance1", 1200,
        [
            (0, s_Left), (150, s_Left with { Height = 0.95f }), (300, s_Left with { Lift = 6 }),
            (600, s_Right), (750, s_Right with { Height = 0.95f }), (900, s_Right with { Lift = 6 }),
        ])
        {
            // The dance has two halves of 600 with the same rhythm: step, dip after 150, lift
            // after 300. The laugh covers nearly all of it.
            Laughs = [(100, 1100)],
        },
        new("Ready", 0, [(0, Stand), .. Swing(260, 150, 3, Stand.Wave(), Stand.Wave(1)), (1500, Stand)])
        {
            Laughs = [(180, 1300)],
        },
        .. s_OnStage,
    ];
}
