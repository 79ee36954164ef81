/*
 * Builds Nell's poses and the movements made from them, and groups these into arrays that
 * NellContent teaches to her figures. All and OnStage go to the figure in town, InCloset and
 * AtPinata to the large ones, and Greeting, Serving, TurningSign and Showing to the one for the
 * first screens. Poses are copies of Stand or of each other with some values replaced, so a change
 * to a base pose reaches all that derive from it. Strike, HoldStick and Carry likewise return
 * altered copies of whole movements.
 */
using static Marrowick.Content.Stance;

namespace Marrowick.Content;

/// <summary>
/// The order of the fields matters, because static initializers run from top to bottom and a field
/// read too early is still unset. Base poses therefore come before the poses copied from them,
/// poses before movements, and single movements before the arrays. InCloset also has to follow All,
/// which it filters.
/// </summary>
internal static class NellMovements
{
    /// <summary>Shows the rewards beside her with one hand.</summary>
    public const string Presenting = "Presenting";

    /// <summary>Happy loop, for example below the results of a shift.</summary>
    public const string Cheering = "Cheering";

    /// <summary>
    /// Names the loop of 560 ms at the counter, in which the arms push in turn, at 200 and at 480.
    /// </summary>
    public const string Kneading = "Kneading";

    /// <summary>
    /// The arms mirror each other. A push straightens one of them, from 34, -76 to 20, -44, and the
    /// other does the same with opposite signs.
    /// </summary>
    private static readonly BodyPose s_Knead = Stand with { NearArm = new(34, -76), FarArm = new(-34, 76), Head = 3 };
    /// <summary>
    /// Shared by the idle animation with her curls and the nervous laugh, so new angles show in
    /// both.
    /// </summary>
    private static readonly BodyPose s_HandInCurls = Stand with { NearArm = new(158, 14), Head = -5, Brows = 0.6f };
    /// <summary>
    /// Base of s_Show and s_Ready. Both replace the far arm and so keep the near hand on her hip.
    /// </summary>
    private static readonly BodyPose s_Akimbo = Stand with { NearArm = new(46, -88), FarArm = new(-46, 88) };

    /// <summary>
    /// Serves hopeful and worried scenes alike: CinematicWorried turns the smile to -1 and raises
    /// the brows to 1.4, but leaves the arms as they are.
    /// </summary>
    private static readonly BodyPose s_Hope = Stand with
    {
        NearArm = new(20, -118), FarArm = new(-20, 118), Head = -2, Brows = 1,
    };

    /// <summary>
    /// Starts Showing and CinematicDeclaration, and is also the first pose for collections.
    /// </summary>
    private static readonly BodyPose s_Show = s_Akimbo with { FarArm = new(-62, -48), Head = -3, Brows = 1 };

    /// <summary>
    /// The third number of an arm turns the hand, on top of the angles of upper and lower arm.
    /// </summary>
    private static readonly BodyPose s_ThumbUp = Stand with { FarArm = new(-30, -84, 12), Head = -4, Brows = 1 };

    /// <summary>
    /// The lift of 10 takes her off the ground. Keys that hold this pose for longer set Lift to 0,
    /// or she would hang in the air, as from 960 to 1300 in FistPump.
    /// </summary>
    private static readonly BodyPose s_FistUp = Stand with
    {
        NearArm = new(156, 6), FarArm = new(-24, 60), Brows = 1, Lift = 10, Head = -4,
    };

    /// <summary>
    /// Has the same far arm as s_FistUp, so that swinging between the two pumps the near fist
    /// alone.
    /// </summary>
    private static readonly BodyPose s_FistDown = Stand with
    {
        NearArm = new(46, 112), FarArm = new(-24, 60), Height = 0.95f, Head = 4,
    };

    /// <summary>
    /// First key of both SuppliesHold and SuppliesDrop, which lets the drop follow the start of the
    /// hold without a jump.
    /// </summary>
    private static readonly BodyPose s_Carry = Stand with { NearArm = new(14, -78), FarArm = new(-14, 78), Lean = -2 };

    /// <summary>
    /// Also the base of s_Slide, which takes over the open mouth corners and high brows but sets
    /// its own limbs.
    /// </summary>
    private static readonly BodyPose s_Shock = Stand with
    {
        NearArm = new(42, 66), FarArm = new(-42, -66), Lean = -3, Smile = -1, Brows = 1.4f,
    };

    /// <summary>
    /// Weary replaces the far arm to hold something, while CinematicSad and the end of the slip use
    /// the pose nearly as it stands.
    /// </summary>
    private static readonly BodyPose s_Downcast = Stand with
    {
        NearArm = new(6, -4), FarArm = new(-6, 4), Head = 11, Height = 0.96f, Smile = -1, Brows = 0.8f,
    };

    /// <summary>
    /// LevelsSlipEnter ends in this pose, and LevelsSlipLoop and LevelsSlipExit start from it. Keep
    /// it shared, or the figure jumps where one movement takes over from another.
    /// </summary>
    private static readonly BodyPose s_Slide = s_Shock with
    {
        NearArm = new(126, 30), FarArm = new(-126, -30), NearLeg = new(40, -20), FarLeg = new(24, 30), Lean = 14,
    };

    private static readonly BodyPose s_Write = Stand with { NearArm = new(32, -108), FarArm = new(-26, 92), Head = 8 };

    /// <summary>Full tray on one hand, waving with the other.</summary>
    private static readonly BodyPose s_Serve = Stand with
    {
        NearArm = new(74, 52), FarArm = new(-24, -96), NearLeg = new(9, -3), FarLeg = new(-10, 2), Lean = -3, Head = 3,
    };

    /// <summary>
    /// Used in TurningSign, where the far arm first reaches out and then turns the hand from -20 to
    /// 20 to flip the sign.
    /// </summary>
    private static readonly BodyPose s_Reach = Stand with { FarArm = new(-92, -30), Lean = 4, Head = 7, Brows = 1 };

    /// <summary>Holds a stick upright beside her, with the other hand on her hip.</summary>
    private static readonly BodyPose s_Ready = s_Akimbo with { FarArm = new(-46, -74, 40), Head = -3, Brows = 0.6f };

    /// <summary>
    /// Inherits the near fist and the lift of 10 from s_FistUp, and moves the far arm, which has
    /// the stick.
    /// </summary>
    private static readonly BodyPose s_StickUp = s_FistUp with { FarArm = new(-112, -14) };
    /// <summary>
    /// Angles add up along the arm: s_Ready gives -46 - 74 + 40 = -80 and this pose -84 - 6 + 84 =
    /// -6, so the stick swings by 74. Strike has to be applied after HoldStick, which would
    /// otherwise replace the hand's 84 by -75 + 84 + 6 = 15 and spoil the blow.
    /// </summary>
    private static readonly BodyPose s_Strike = s_Ready with { FarArm = new(-84, -6, 84), Lean = -11, Sway = -12, Head = 2 };

    /// <summary>
    /// Copies the jump under the same name with its loop set to 2200. The stage and the closet
    /// share this one object.
    /// </summary>
    private static readonly Movement s_Celebration = Jump("Celebration", 2) with { Loop = 2200 };

    /// <summary>
    /// AtPinata has another movement named CinematicIdle, made from s_Waiting. They do not meet,
    /// since the arrays are taught to different figures.
    /// </summary>
    private static readonly Movement s_Expectation = new("CinematicIdle", 3600,
        (0, s_Hope with { Brows = 0.6f }), (1200, s_Hope with { Head = -4, Lean = -1.5f }),
        (2400, s_Hope with { Head = 3, Lean = 1.5f, Height = 1.01f }))
    {
        HasArmsInFront = true, Blinks = [900, 2700],
    };

    /// <summary>
    /// Upper and lower arm add up to -120 in every key, so the forearm keeps its direction while
    /// the hand goes through 40, 26, 40 and 50 and lets the stick sway.
    /// </summary>
    private static readonly Movement s_Waiting = new("Idle1", 3600,
        (0, s_Ready), (900, s_Ready with { FarArm = new(-50, -70, 26), Head = -6, Lean = -1.5f }),
        (1800, s_Ready with { Height = 1.01f }), (2700, s_Ready with { FarArm = new(-42, -78, 50), Head = 2, Lean = 1.5f }))
    {
        // Set here because this movement does not pass through HoldStick. That would give the hand
        // 45 in every key, from -75 + 120, and the stick would stop swaying.
        HasTool = true, Blinks = [700, 2500],
    };

    /// <summary>
    /// Has no tool of its own, as HoldStick adds it. Strike then drops the keys up to 200 ms and
    /// puts the blow in their place, so the cheer follows on from it.
    /// </summary>
    private static readonly Movement s_Cheer = new("CinematicHappy2", 0,
        [(0, s_Ready), .. Swing(160, 130, 2, s_Ready with { Height = 0.95f }, s_StickUp), (900, s_Ready)])
    {
        Laughs = [(120, 850)],
    };

    /// <summary>Greets the player on the first screen.</summary>
    public static readonly Movement Greeting = new("Greeting", 7200,
        (0, s_Serve), (1800, s_Serve with { Head = -1, Lean = -2, NearArm = new(73, 52) }),
        (3600, s_Serve with { Head = 4 }), (3900, s_Serve with { FarArm = new(-40, -104), Head = 0, Brows = 1 }),
        (4150, s_Serve with { FarArm = new(-40, -80), Brows = 1 }),
        (4400, s_Serve with { FarArm = new(-40, -104), Brows = 1 }),
        (4650, s_Serve with { FarArm = new(-40, -80), Brows = 1 }), (5100, s_Serve))
    {
        // The pause between the laughs, from 1450 to 1750, leaves room for the blink at 1500. The
        // far arm waves from 3900 to 4650, changing between -104 and -80 every 250 ms.
        Laughs = [(150, 1450), (1750, 7150)], Blinks = [1500, 3650, 6100],
    };

    /// <summary>Turns over a sign that hangs beside her, in the intro film.</summary>
    public static readonly Movement TurningSign = new("TurningSign", 0,
        (0, Stand with { Head = 4 }), (350, Stand with { Head = 6, Height = 0.98f }),
        (800, s_Reach), (950, s_Reach with { FarArm = new(-84, -14, -20) }),
        (1100, s_Reach with { FarArm = new(-96, -46, 20), Height = 1.03f }), (1400, Stand.Wave()),
        (1580, Stand.Wave(1)), (1760, Stand.Wave()), (1940, Stand.Wave(1)), (2120, Stand.Wave()))
    {
        // Her smile starts at 1050, between pulling at the sign and lifting it, and lasts through
        // the waving.
        Laughs = [(1050, 2300)], Blinks = [300],
    };

    /// <summary>Walks with something on one hand, on the loading screen.</summary>
    public static readonly Movement Serving = Carry(Walk.From(View.Side, "Serving"));

    /// <summary>Stands with one hand raised towards what she shows.</summary>
    public static readonly Movement Showing = new(Presenting, 4800,
        (0, s_Show), (1200, s_Show with { FarArm = new(-74, -44), Head = 3, Lean = 1.5f, Height = 1.02f }),
        (2400, s_Show), (3600, s_Show with { FarArm = new(-68, -52), Head = -5, Lean = -1 }))
    {
        Laughs = [(1000, 3300)], Blinks = [3900],
    };

    /// <summary>Can hardly stand, with something in one hand.</summary>
    public static readonly Movement Weary = new("Weary", 4800,
        (0, s_Downcast with { FarArm = new(-34, -62) }),
        (2400, s_Downcast with { FarArm = new(-30, -60), Head = 15, Height = 0.93f, Lean = 2 }))
    {
        // Two blinks only 200 ms apart make her look tired.
        Blinks = [800, 1000, 3300],
    };

    /// <summary>
    /// InCloset picks Idle1, TravelingFastSide and ExcitedJump from here by name. Renaming one of
    /// them raises no error but leaves it out of the closet.
    /// </summary>
    public static readonly Movement[] All =
    [
        new("Idle1", 7200,
            (0, Stand), (1500, Stand with { Head = 3, Sway = -1.5f, Lean = -0.8f, NearArm = new(15, -11) }),
            (3400, Stand with { Head = 2, Sway = -1.5f, Lean = -0.8f }),
            (4300, Stand with { Head = -4, Sway = 1.5f, Lean = 1, FarArm = new(-15, 11), Brows = 0.6f }),
            (6200, Stand with { Head = -3, Sway = 1.5f, Lean = 1 }))
        {
            Blinks = [1300, 4250],
        },

        // Idle animation: looks around.
        new("Fidget1", 0,
            (0, Stand), (350, Stand with { Head = -8, Lean = -2, Brows = 1 }),
            (900, Stand with { Head = -8, Lean = -2, Brows = 1 }),
            (1250, Stand with { Head = 8, Lean = 2, Brows = 1 }),
            (1800, Stand with { Head = 8, Lean = 2, Brows = 1 }), (2200, Stand))
        {
            // Falls between the keys at 900 and 1250, while the head turns from -8 to 8. The equal
            // keys on either side hold each look for 550 ms.
            Blinks = [1040],
        },
        // Idle animation: tidies her curls.
        new("Fidget2", 0,
        [
            (0, Stand), .. Swing(320, 190, 2, s_HandInCurls, s_HandInCurls with { NearArm = new(164, 16), Head = 3 }),
            (1500, Stand),
        ])
        {
            Blinks = [480], Laughs = [(950, 1420)],
        },
        // Idle animation: taps her foot.
        new("Fidget3", 0,
        [
            (0, Stand), .. Swing(300, 150, 3, s_Akimbo, s_Akimbo with { FarLeg = new(-3, -14) }),
            (1700, s_Akimbo), (2050, Stand),
        ])
        {
            // The swing changes the far leg and nothing else, so the rest of her stays still while
            // the foot taps.
            Blinks = [1350],
        },
        // Idle animation: stretches.
        new("Fidget4", 0,
            (0, Stand), (260, Crouch), (700, Stand.ArmsUp() with { Height = 1.05f, Head = -5 }),
            (1300, Stand.ArmsUp() with { Height = 1.06f, Head = -7 }), (1650, Stand with { Height = 0.97f }),
            (1900, Stand))
        {
            // Five blinks, 110 ms apart, fill most of the stretch between 700 and 1300.
            Blinks = [700, 810, 920, 1030, 1140],
        },
        // Idle animation: waves to a guest.
        new("Fidget5", 0, [(0, Stand), .. Swing(280, 150, 3, Stand.Wave(), Stand.Wave(1)), (1500, Stand)])
        {
            Laughs = [(200, 1250)],
        },

        // At the counter, with both hands in the dough.
        new(Kneading, 560,
            (0, s_Knead), (200, s_Knead with { Height = 0.94f, Lean = 3, NearArm = new(20, -44) }),
            (280, s_Knead), (480, s_Knead with { Height = 0.94f, Lean = -3, FarArm = new(-20, 44) }))
        {
            // Turns her back to the viewer, since the poses themselves do not say from which side
            // she is seen.
            View = View.Back,
        },

        Walk.From(View.Side, "TravelingFastSide"),
        Walk.From(View.Front, "TravelingFastFront"),
        Walk.From(View.Back, "TravelingFastBack"),

        WaitOnChair("Sitting"),

        // On the pillars at Mabel's table: jumps to the next one, or down and back to the start.
        new("LevelsJump", 0,
            (0, Stand), (200, Crouch), (400, Crouch), (560, Stand.ArmsUp() with { Height = 1.05f }),
            (1200, Stand.ArmsUp() with { NearLeg = new(14, 10), FarLeg = new(-14, -4) }),
            (1420, Stand with { Height = 0.92f }), (1700, Stand))
        {
            // The equal crouches at 200 and 400 hold her down before the leap, and the laugh
            // begins as she leaves the second.
            Laughs = [(450, 1600)],
        },
        new("LevelsSlipEnter", 0,
            (0, Stand), (400, s_Shock with { Sway = 6, Lean = 10 }), (800, s_Shock with { Sway = -6, Lean = -10 }),
            (1200, s_Slide)),
        new("LevelsSlipLoop", 300, (0, s_Slide), (150, s_Slide with { NearArm = new(150, 40), Head = 8 })),
        new("LevelsSlipExit", 0, (0, s_Slide), (200, s_Downcast with { Height = 0.86f }), (900, s_Downcast), (1300, Stand)),

        Shrug("ShoulderShrug"),
        Jump("ExcitedJump", 2),
        new("EmoteOutro", 0,
        [
            (0, Stand), (140, Crouch), (340, Stand.ArmsUp() with { Lift = 14, Height = 1.04f }),
            (520, Stand.ArmsUp() with { Height = 0.96f }), .. Swing(660, 140, 1, Stand.Wave(), Stand.Wave(1)),
            (1100, Stand),
        ])
        {
            Laughs = [(160, 950)],
        },
        // Reactions to the gift van: its arrival, its departure, and her signature.
        Jump("CinematicExcited", 2),
        new("CinematicSad", 0,
            (0, Stand), (500, s_Downcast), (1400, s_Downcast with { Head = 8 }), (2400, s_Downcast), (2900, Stand))
        {
            Blinks = [900, 2000],
        },
        new("Signing", 0, [(0, Stand), .. Swing(160, 110, 3, s_Write, s_Write with { NearArm = new(20, -96) }), (600, Stand)])
        {
            HasArmsInFront = true,
        },
        new("IdleWatchResults", 3600,
            (0, s_Hope), (900, s_Hope with { Head = -5, Height = 1.02f }), (1800, s_Hope),
            (2700, s_Hope with { Head = -3, Height = 1.025f }))
        {
            HasArmsInFront = true, Blinks = [1500],
        },
        Showing,
        Weary,
        new("ThumbsUp", 0,
            (0, Stand), (160, Stand with { FarArm = new(10, -70), Height = 0.95f }),
            (340, s_ThumbUp with { Height = 1.03f }), (460, s_ThumbUp),
            (1200, s_ThumbUp with { Head = -6 }), (1500, Stand))
        {
            // The thumb is out from 220, while the arm is still rising to its key at 340, until
            // 1340, when it is already sinking.
            Laughs = [(260, 1300)], Blinks = [700], ThumbUp = (220, 1340),
        },
        new("FistPump", 0,
        [
            (0, Stand), .. Swing(160, 160, 2, s_FistDown, s_FistUp),
            (960, s_FistUp with { Lift = 0 }), (1300, s_FistUp with { Lift = 0 }), (1650, Stand),
        ])
        {
            Laughs = [(200, 1450)],
        },
        new(Cheering, 4200,
        [
            (0, s_Akimbo with { Brows = 0.6f }), (800, s_Akimbo with { Head = -5, Lean = -1.5f, Brows = 0.6f }),
            (1700, s_Akimbo with { Head = 5, Lean = 1.5f, Brows = 0.6f }),
            .. Swing(2050, 160, 2, s_FistDown, s_FistUp), (2860, s_FistUp with { Lift = 0 }),
            (3400, s_FistUp with { Lift = 0, Head = 3 }),
        ])
        {
            Laughs = [(1900, 3700)], Blinks = [700],
        },
        new("SuppliesHold", 3600,
            (0, s_Carry), (1200, s_Carry with { Head = 4 }), (2600, s_Carry with { Head = -3, Lean = -3 }))
        {
            HasArmsInFront = true, HasLoad = true, Blinks = [700, 3000],
        },
        new("SuppliesDrop", 0,
            (0, s_Carry), (130, s_Carry with { Brows = 1, Smile = 0 }), (300, s_Shock with { Height = 1.04f }),
            (420, s_Shock), (900, s_Shock with { Head = 5 }), (1200, s_Shock with { Head = 4 }))
        {
            // She lets go at 130, in the key where her smile vanishes but the arms still carry.
            // They open by 300, so move Drop and that key together. The movement ends in shock and
            // not in Stand.
            HasArmsInFront = true, HasLoad = true, Drop = 130, Blinks = [760],
        },

        // Comments on a mini-game.
        new("CinematicDetermined", 2400, (0, s_Akimbo with { Brows = 0.4f }), (1200, s_Akimbo with { Head = 4, Lean = 2 }))
        {
            Blinks = [900],
        },
        new("CinematicWorried", 1800,
            (0, s_Hope with { Smile = -1, Brows = 1.4f }), (900, s_Hope with { Smile = -1, Brows = 1.4f, Head = 4, Lean = -2 }))
        {
            HasArmsInFront = true, Blinks = [600],
        },
        new("CinematicNervousLaugh", 1600,
            (0, s_HandInCurls), (400, s_HandInCurls with { Lift = 2 }), (800, s_HandInCurls with { Head = 2 }))
        {
            // The laugh shakes her by a lift of 2 at 400, with the hand staying in her curls.
            Laughs = [(150, 1300)],
        },
        new("CinematicSurprised", 1800, (0, s_Shock), (900, s_Shock with { Lean = -5 })),
        Crank(hub: new(38.5f, 32.5f), radius: 22, upper: 34.3f, lower: 42),
    ];

    /// <summary>Reactions to the player's results, on the stage of the supper club.</summary>
    public static readonly Movement[] OnStage =
    [
        s_Celebration,
        s_Expectation,
        new("CinematicDeclaration", 0,
            (0, Stand), (200, s_Show), (900, s_Show with { Head = 3 }), (1200, s_FistUp), (1900, s_FistUp with { Lift = 0 }),
            (2300, Stand))
        {
            // Ends 100 ms after the raised fist comes down to Lift 0, before she returns to Stand.
            Laughs = [(150, 2000)],
        },
        Shrug("CinematicConfusedALT"),
    ];

    /// <summary>Waits with the stick, strikes at each hit, and cheers.</summary>
    public static readonly Movement[] AtPinata =
    [
        s_Waiting,
        s_Waiting with { Name = "CinematicIdle" },
        Strike(HoldStick(s_Cheer)),
        HoldStick(Jump("ExcitedJump", 2)),
    ];

    /// <summary>Close-up animations for the closet and the collections.</summary>
    public static readonly Movement[] InCloset =
    [
        .. All.Where(movement => movement.Name is "Idle1" or "TravelingFastSide" or "ExcitedJump"),
        s_Celebration,
        s_Expectation,
        new("CinematicHappy2", 0, [(0, Stand), .. Swing(160, 130, 2, s_FistDown, s_FistUp), (900, Stand)])
        {
            Laughs = [(120, 850)],
        },
        Pose(1, s_Show), Pose(2, Stand.Wave()), Pose(3, s_Akimbo with { Head = 4, Lean = 2 }),
        Pose(4, s_ThumbUp), Pose(5, Stand.ArmsUp() with { NearArm = new(46, -88), Head = -3 }),
        Pose(6, s_FistUp with { Lift = 0 }),
    ];

    /// <summary>Pose for the pictures of collections.</summary>
    private static Movement Pose(int number, BodyPose pose) =>
        new($"CollectionsPose{number}", 1800, (0, pose with { Brows = 0.6f })) { Laughs = [(0, 1800)] };

    /// <summary>Replaces the start of a movement by a blow with the stick.</summary>
    private static Movement Strike(Movement movement) => movement with
    {
        Poses = [(0, s_Strike), (130, s_Strike), .. movement.Poses.Where(static pose => pose.Milliseconds > 200)],
    };

    /// <summary>Keeps a stick upright in her hand, whatever the arm does.</summary>
    private static Movement HoldStick(Movement movement) => movement with
    {
        HasTool = true,
        Poses = [.. movement.Poses.Select(pose => pose with
        {
            Value = pose.Value with
            {
                FarArm = pose.Value.FarArm with { Hand = -75 - pose.Value.FarArm.Upper - pose.Value.FarArm.Lower },
            },
        })],
    };

    /// <summary>
    /// Gives the near arm the same angles in every key, so it stays still under its load while the
    /// legs go on walking. The walk passed in is unchanged, because with makes copies.
    /// </summary>
    private static Movement Carry(Movement walk) => walk with
    {
        Poses = [.. walk.Poses.Select(pose => pose with { Value = pose.Value with { NearArm = new(-34, -50) } })],
    };
}
