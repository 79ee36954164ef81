/*
 * Builds the gestures of conversations from key poses that vary Stand. All holds them at a common
 * height, and For copies them for one body, adding its Rise to the Lift of each pose. After
 * chooses the loops that follow a gesture, so a gesture's last pose should suit the loop chosen
 * there. Static fields are set in textual order, so the poses and the two base loops must precede
 * All.
 */
using static Marrowick.Content.Stance;

namespace Marrowick.Content;

/// <summary>Animations that everybody has in conversations, under the names that conversations use.</summary>
internal static class TalkMovements
{
    /// <summary>Idle animation after every one-time movement.</summary>
    public const string Listen = "Listen";

    /// <summary>
    /// After falls back to this loop for names that it doesn't list.
    /// </summary>
    public const string Talk = "Talk";

    /// <summary>The same two without a smile, for people who are sad or angry.</summary>
    public const string Complain = "Complain", Sulk = "Sulk";

    /// <summary>
    /// Mirrored arms have both angles negated, here 34 and -92 against -34 and 92.
    /// </summary>
    private static readonly BodyPose s_Hands = Stand with
    {
        NearArm = new(34, -92), FarArm = new(-34, 92), Brows = 0.4f,
    };

    private static readonly BodyPose s_OneHand = Stand with { FarArm = new(-50, -74), Head = -3, Brows = 1 };
    private static readonly BodyPose s_OtherHand = Stand with { NearArm = new(48, 78), Head = 4, Brows = 0.6f };

    private static readonly BodyPose s_Glee = Stand with
    {
        NearArm = new(26, -104), FarArm = new(-26, 104), Brows = 1, Head = -5, Height = 1.02f,
    };

    /// <summary>
    /// Separate from the private pose of the same name in Stance; changing one leaves the other as
    /// it is.
    /// </summary>
    private static readonly BodyPose s_Shrug = Stand with
    {
        NearArm = new(30, 78), FarArm = new(-30, -78), Head = -6, Height = 1.03f, Brows = 1.2f, Smile = -0.4f,
    };

    private static readonly BodyPose s_Gasp = Stand with
    {
        NearArm = new(44, 82), FarArm = new(-44, -82), Lean = -4, Head = -4, Height = 1.05f, Brows = 1.6f,
        Smile = -0.6f,
    };

    private static readonly BodyPose s_Chin = Stand with
    {
        NearArm = new(42, -88), FarArm = new(-10, 142), Head = 6, Brows = 0.4f, Smile = 0.1f,
    };

    private static readonly BodyPose s_Droop = Stand with
    {
        NearArm = new(6, -4), FarArm = new(-6, 4), Lean = 3, Head = 9, Height = 0.97f, Smile = -1, Brows = 1,
    };

    /// <summary>
    /// Cross supplies the frown and a Smile of -1.2; just the arms are added here.
    /// </summary>
    private static readonly BodyPose s_Fume = Stand.Cross() with { NearArm = new(46, -88), FarArm = new(-46, 88) };
    private static readonly BodyPose s_Point = Stand with { FarArm = new(-86, -10), Lean = 4, Head = 4, Brows = 1 };

    private static readonly BodyPose s_Chest = Stand with
    {
        NearArm = new(36, -122), Lean = -3, Head = -7, Height = 1.03f,
    };

    private static readonly Movement s_Listen = new(Listen, 5400,
        (0, Stand), (1300, Stand with { Head = 3, Sway = -1.5f, Lean = -0.8f }),
        (2800, Stand with { Head = -3, Brows = 0.6f }), (4100, Stand with { Head = -1, Sway = 1.5f, Lean = 0.8f }))
    {
        // The last two blinks are 250 ms apart and read as a double blink. Sulk inherits them.
        Blinks = [1100, 3700, 3950],
    };

    private static readonly Movement s_Talk = new(Talk, 3600,
        (0, Stand), (320, s_Hands), (800, s_Hands with { NearArm = new(44, -76), FarArm = new(-44, 76), Head = 4 }),
        (1200, s_OneHand), (1500, s_OneHand with { FarArm = new(-56, -56), Head = 2 }), (1850, s_OneHand),
        (2300, s_Hands with { Head = -2 }), (2700, Stand with { Head = 3, Brows = 0.4f }), (3200, Stand))
    {
        // The gaps between the periods are pauses for breath; the longest runs from 2900 over the
        // end of the loop to 60, while the body returns to Stand.
        Speaks = [(60, 1020), (1180, 1980), (2160, 2900)], Blinks = [1060, 3050],
    };

    /// <summary>
    /// Its Smile is the one that Sullenly gives to Sulk and Complain, and Sigh and Fume end in this
    /// pose, so the face doesn't jump when those loops take over.
    /// </summary>
    private static readonly BodyPose s_Sullen = Stand with { Smile = -0.4f };

    public static readonly Movement[] All =
    [
        s_Listen, s_Talk, Sullenly(s_Listen, Sulk), Sullenly(s_Talk, Complain),
        new("Laugh", 0,
        [
            (0, Stand), (160, s_Glee with { Height = 0.96f }),
            .. Swing(300, 130, 4, s_Glee, s_Glee with { Height = 0.97f, Head = 2 }), (1650, s_Glee), (1950, Stand),
        ])
        {
            // The arms stay in front for the whole movement, even in the Stand poses. Swing yields
            // nine poses from 300 to 1340, and the blinks follow every 110 ms within that time.
            HasArmsInFront = true, Laughs = [(140, 1780)], Blinks = [420, 530, 640, 750, 860, 970],
        },
        new("Shrug", 0,
            (0, Stand), (120, Stand with { Height = 0.97f }), (330, s_Shrug), (950, s_Shrug with { Head = 5 }),
            (1350, s_Shrug with { Head = 4 }), (1700, Stand))
        {
            Blinks = [460],
        },
        new("Gasp", 0,
            (0, Stand), (90, Stand with { Height = 0.95f }), (230, s_Gasp), (360, s_Gasp with { Height = 1.02f }),
            (1200, s_Gasp with { Head = -1, Height = 1.02f }), (1550, Stand with { Brows = 1 }), (1900, Stand))
        {
            // The mouth passes from speech straight into the open period at 260, just after the
            // body reaches s_Gasp at 230.
            Speaks = [(180, 260)], Laughs = [(260, 1300)], Blinks = [1420],
        },
        new("Wave", 0, [(0, Stand), .. Swing(260, 150, 4, Stand.Wave(), Stand.Wave(1)), (1800, Stand)])
        {
            // Swing ends at 260 + 8 * 150 = 1460 with the hand as it began, so the mouth closes as
            // the waving stops.
            Laughs = [(200, 1500)], Blinks = [700],
        },
        new("Think", 0,
            (0, Stand), (380, s_Chin), (1000, s_Chin with { Head = -5, Brows = 1.2f }),
            (1750, s_Chin with { Head = 7 }),
            (2300, s_Chin with { Head = 2, Brows = 1 }), (2650, Stand))
        {
            HasArmsInFront = true, Blinks = [800, 2000],
        },
        new("Sigh", 0,
            (0, Stand), (320, Stand with { Height = 1.035f, Head = -5, Brows = 1, Smile = 0 }), (900, s_Droop),
            (1900, s_Droop with { Head = 7 }), (2700, s_Sullen))
        {
            // The mouth opens between the raised pose at 320 and the droop at 900, as for
            // breathing out. The blinks start with the droop.
            Laughs = [(520, 860)], Blinks = [900, 1010, 1120, 1230],
        },
        new("Fume", 0,
        [
            (0, Stand), (180, s_Fume with { Height = 0.95f }), .. ShakeHead(320, s_Fume with { Height = 1.02f }),
            .. Swing(900, 120, 3, s_Fume, s_Fume with { Lean = 3, Head = 4 }), (1900, s_Fume), (2250, s_Sullen),
        ])
        {
            // ShakeHead fills 320 to 720, and Swing 900 to 1620. Speech covers the second part, so
            // moving either start means moving this period too, and the times of the poses must
            // keep rising.
            HasArmsInFront = true, Speaks = [(900, 1640)],
        },
        new("Point", 0,
            (0, Stand), (240, s_Point), (420, s_Point with { FarArm = new(-78, -24) }), (600, s_Point),
            (1500, s_Point with { Head = 0 }), (1850, Stand))
        {
            // Speech starts as the arm goes out; the dip at 420 makes it point a second time at
            // 600.
            Speaks = [(200, 1300)], Blinks = [1400],
        },
        new("Proud", 0,
            (0, Stand), (300, s_Chest), (900, s_Chest with { Head = -4, Height = 1.045f }), (1600, s_Chest),
            (1950, Stand))
        {
            // Blinks every 110 ms from 340 to 890, between the first two chest poses.
            HasArmsInFront = true, Blinks = [340, 450, 560, 670, 780, 890],
        },
        new("Hooray", 0,
        [
            (0, Stand), (120, Crouch), (300, Stand.ArmsUp() with { Lift = 16, Height = 1.04f }),
            (470, Stand.ArmsUp() with { Height = 0.96f }), (650, Stand.ArmsUp() with { Lift = 16, Height = 1.04f }),
            (820, Stand.ArmsUp() with { Height = 0.96f }), (1000, s_OtherHand with { Head = -3 }), (1450, Stand),
        ])
        {
            // Lasts through both hops, which peak at 300 and 650, and through the open hand at
            // 1000, then ends before Stand at 1450.
            Laughs = [(140, 1300)],
        },
    ];

    /// <summary>Returns how somebody who has moved like this goes on talking, and then listens.</summary>
    public static (string Talk, string Listen) After(string movement) => movement switch
    {
        "Sigh" or "Fume" or Complain => (Complain, Sulk),
        TownMovements.Grumble => (TownMovements.Grumble, TownMovements.Sit),
        _ => (Talk, Listen),
    };

    /// <summary>Movements for the conversation figure of this body.</summary>
    public static IEnumerable<Movement> For(BodyLook look) => All.Select(movement => movement with
    {
        Poses =
        [
            .. movement.Poses.Select(pose => pose with
            {
                Value = pose.Value with { Lift = pose.Value.Lift + look.Rise },
            }),
        ],
    });

    /// <summary>
    /// Replaces the Smile of each pose instead of lowering it, so differences between poses are
    /// lost. The copy keeps the loop and shares the arrays of blinks and speech with the source, so
    /// these must not be modified in place.
    /// </summary>
    private static Movement Sullenly(Movement movement, string name) => movement with
    {
        Name = name,
        Poses = [.. movement.Poses.Select(static pose => pose with { Value = pose.Value with { Smile = s_Sullen.Smile } })],
    };
}
