/*
 * Builds the library's movements from key poses, each a change to the shared Stand pose. Pose
 * makes the two calm loops, which differ just in name, while the dance and the reaction to a tap
 * are spelled out in All. Static fields are set in textual order, so the two shared poses must
 * stay above All.
 */
using static Marrowick.Content.Stance;

namespace Marrowick.Content;

/// <summary>Animations of guests on the stage of the library.</summary>
internal static class LibraryMovements
{
    private static readonly BodyPose s_Host = Stand with
    {
        NearArm = new(48, -104), FarArm = new(-58, -62), Head = 2, Brows = 0.6f,
    };

    /// <summary>
    /// ArmsUp also raises the brows to 1. Tap overrides Height and Lift for its first hop, then
    /// varies Lean and Head.
    /// </summary>
    private static readonly BodyPose s_Tickled = Stand.ArmsUp() with { Height = 0.97f, Head = -6 };

    public static readonly Movement[] All =
    [
        Pose("WaitingInLine1"), Pose("CinematicIdle"),
        new("Dance1", 1280,
            (0, Stand.ArmsUp() with { Sway = -6, Lean = -5, Head = 5 }), (160, Stand with { Height = 0.95f }),
            (320, Stand with { Lift = 10, Height = 1.04f, NearArm = new(88, -20), FarArm = new(-88, 20) }),
            (640, Stand.ArmsUp() with { Sway = 6, Lean = 5, Head = -5 }), (800, Stand with { Height = 0.95f }),
            (960, Stand with { Lift = 10, Height = 1.04f, NearArm = new(88, -20), FarArm = new(-88, 20) }))
        {
            // Covers the whole loop of 1280 ms, so the mouth stays open.
            HasArmsBehind = true, Laughs = [(0, 1280)],
        },
        new("Tap", 0,
        [
            (0, s_Host), (90, Stand with { Height = 0.9f }), (240, s_Tickled with { Lift = 12, Height = 1.05f }),
            .. Swing(420, 110, 3, s_Tickled with { Lean = -4 }, s_Tickled with { Lean = 4, Head = 6 }), (1300, s_Host),
        ])
        {
            // Swing puts seven poses from 420 to 1080, so the mouth closes at 1150, before s_Host
            // returns at 1300.
            Laughs = [(120, 1150)], Blinks = [300],
        },
    ];

    /// <summary>Starts with one hand on the hip and the other open, so that the figure never looks stiff.</summary>
    private static Movement Pose(string name) => new(name, 5400,
        (0, s_Host), (1300, s_Host with { Head = -3, Sway = -1.5f, Lean = -1 }),
        (2500, s_Host with { FarArm = new(-70, -48), Brows = 1, Head = 5 }),
        (4100, s_Host with { Sway = 1.5f, Lean = 1 }))
    {
        Laughs = [(2300, 3900)], Blinks = [1100, 4300],
    };
}
