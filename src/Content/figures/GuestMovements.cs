/*
 * Lists the movements that every guest learns, as poses placed at times in milliseconds. The
 * fields at the top derive poses from Stand and Sit, and All strings them together with helpers
 * such as Swing and ShakeHead, whose first number is the time at which they begin. Static fields
 * are initialised from top to bottom, so a pose has to stand above those that use it, and All has
 * to stay below them. Movements built on Sit also set IsSitting; those built on Stand do not.
 */
using Marrowick.Game;
using static Marrowick.Content.Stance;

namespace Marrowick.Content;

/// <summary>
/// Animations of guests, named after the state in which the game shows them. Nobody laughs while waiting: the open mouth
/// would not follow the mood.
/// </summary>
internal static class GuestMovements
{
    /// <summary>
    /// The arms are replaced after Cross, so only its other changes carry over. The two sides have
    /// opposite signs, which keeps the folded arms symmetrical; change them together.
    /// </summary>
    private static readonly BodyPose s_Annoyed = Stand.Cross() with { NearArm = new(46, -88), FarArm = new(-46, 88) };
    private static readonly BodyPose s_Eager = Stand with { Lean = 3, Head = 4, Height = 1.02f, Brows = 1 };

    /// <summary>Points at the tables, which are to the right of the queue.</summary>
    private static readonly BodyPose s_Point = Stand with { FarArm = new(-88, -8), Lean = 4, Head = 5, Brows = 1 };

    /// <summary>
    /// Sits up and leans forward to look for the meal. WaitingForRequest turns the same pose the
    /// other way by negating Lean and Head.
    /// </summary>
    private static readonly BodyPose s_Crane = Sit with { Lean = 5, Head = 7, Height = 1.03f, Brows = 1, Smile = 0.3f };

    private static readonly BodyPose s_Ponder = Sit with
    {
        NearArm = new(-20, -140), Head = 3, Smile = 0.4f, Brows = 0.4f,
    };

    private static readonly BodyPose s_Doze = Sit with { Head = 15, Lean = -3, Smile = 0.4f, Brows = 0.3f };

    private static readonly BodyPose s_Bite = Sit with { NearArm = new(-60, -115), Head = 5 };
    /// <summary>
    /// Basis of the angry poses at the table: s_Summon and s_Thump are derived from it, so a change
    /// here reaches them too.
    /// </summary>
    private static readonly BodyPose s_Fume = Sit.Cross() with { Lean = 2 };
    /// <summary>
    /// Brows is set after Wave, so that whatever Wave gives them does not show in the angry face.
    /// RequestingAngry repeats this for its second wave.
    /// </summary>
    private static readonly BodyPose s_Summon = s_Fume.Wave() with { Brows = 0 };
    private static readonly BodyPose s_Rage = Stand.Cross().ArmsUp() with { Brows = 0, Height = 1.03f };

    /// <summary>
    /// Keeps the face of s_Fume but replaces both arms, and drops the body to 0.96 of its height
    /// for the blow.
    /// </summary>
    private static readonly BodyPose s_Thump = s_Fume with
    {
        NearArm = new(-50, -50), FarArm = new(-62, -40), Lean = 7, Head = 5, Height = 0.96f,
    };

    /// <summary>
    /// Last pose of the leap, held because no key follows it.
    /// </summary>
    private static readonly BodyPose s_Flight = Stand.ArmsUp() with
    {
        NearLeg = new(24, 44), FarLeg = new(-30, 34), Lean = 3, Head = -4, Lift = 8,
    };

    /// <summary>
    /// Arms mirror each other on the controls. PlayingArcade moves one at a time by changing its
    /// pair slightly, from 38, -104 to 44, -88 for the near arm.
    /// </summary>
    private static readonly BodyPose s_AtMachine = Stand with { NearArm = new(38, -104), FarArm = new(-38, 104), Head = 2 };

    private static readonly BodyPose s_Bathe = Sit with { NearArm = new(70, 30), FarArm = new(-70, -30), Lean = -2 };

    private static readonly BodyPose s_Groove = Stand with { NearArm = new(60, 70), FarArm = new(-60, -70), Brows = 1 };

    /// <summary>
    /// The number after the name is the length of the loop, or zero for a movement that plays once.
    /// In a loop the last key lies before that length, and the rest of the time leads back to the
    /// first pose: WaitingInLine has its last key at 4100 and 1300 left until 5400. Two equal poses
    /// in a row make a pause.
    /// </summary>
    public static readonly Movement[] All =
    [
        new("WaitingInLine", 5400,
            (0, Stand), (1300, Stand with { Head = 3, Sway = -1.5f, Lean = -1 }),
            (2700, Stand with { Head = -4, Brows = 0.7f }),
            (4100, Stand with { Head = -2, Sway = 1.5f, Lean = 1 }))
        {
            // Blink times count from the start of the movement, so they have to stay below its
            // length of 5400.
            Blinks = [1100, 3900],
        },
        TapFoot("WaitingInLineAngry"), TapFoot("ReadyToSwapAngry"), TapFoot("ReadyToTravelAngry"),
        // Waves, rises on tiptoes, and looks ahead.
        new("WaitingInLineFidget", 0,
        [
            (0, Stand), .. Swing(200, 130, 2, Stand.Wave(), Stand.Wave(1)), (920, Stand with { Height = 0.97f }),
            .. Swing(1040, 130, 2, Stand, Stand with { Height = 1.04f, Brows = 1 }),
            (1750, s_Eager with { Lean = 5, Head = 8 }), (2250, s_Eager with { Lean = 5, Head = 6 }), (2500, Stand),
        ])
        {
            // The fidget starts and ends in Stand, the first pose of WaitingInLine, so it can be
            // played in between without a jerk.
            Blinks = [680],
        },
        new("WaitingInLineRefuse", 0,
        [
            (0, Stand), (140, s_Annoyed with { Height = 0.96f }), .. ShakeHead(200, s_Annoyed),
            .. ShakeHead(640, s_Annoyed with { Lean = -3 }), (1250, Stand),
        ]),
        new("ReadyToSwap", 1800, Swing(0, 450, 1, Stand with { Lean = -2, Height = 0.98f }, s_Eager))
        {
            Blinks = [800],
        },
        new("ReadyToTravel", 3600,
        [
            .. Swing(0, 150, 2, Stand.Wave(), Stand.Wave(1)), (950, Stand), (1400, Stand with { Lean = -2 }),
            .. Swing(1700, 200, 2, s_Point, s_Point with { FarArm = new(-72, -34), Lean = 2 }), (2850, s_Point),
            (3250, Stand),
        ])
        {
            // Falls between the two waves, while the guest stands and leans back before pointing.
            Blinks = [1100],
        },
        Walk.From(View.Side, "Traveling"),
        Walk.From(View.Front, "TravelingFront"),
        Walk.From(View.Back, "TravelingBack"),
        Jump("CheerStanding", 2),
        new(CustomerFigureMotion.kLeapAnimation, 0,
            (0, Stand with { NearArm = new(64, 20), FarArm = new(-64, -20), NearLeg = new(8, 6), FarLeg = new(-8, 6) }),
            (110, s_Flight))
        {
            // The laugh takes its length from the game's own constant, in seconds, hence the
            // factor of 1000. It lasts through the whole leap even if that constant changes.
            IsOverSitting = true, Laughs = [(0, 1000 * CustomerFigureMotion.kLeapSeconds)],
        },
        new("LeavingLine", 0, [(0, Stand), .. Swing(220, 130, 3, Stand.Wave(), Stand.Wave(1))]),
        new("LeavingLineAngry", 0,
        [
            (0, s_Annoyed), (120, s_Annoyed with { Height = 0.92f }),
            .. Swing(280, 120, 3, s_Rage with { NearStep = 16, Head = -5 }, s_Rage with { FarStep = 16, Head = 5 }),
        ]),

        new("ThinkingAboutRequest", 3600,
            (0, s_Ponder), (1100, s_Ponder with { Head = -5, Brows = 1 }), (2300, s_Ponder with { Head = 4 }))
        {
            IsSitting = true, Blinks = [900, 3100],
        },
        new("Requesting", 1800, [.. Swing(0, 150, 2, Sit.Wave(), Sit.Wave(1)), (1400, Sit.Wave() with { Head = 2 })])
        {
            IsSitting = true, Blinks = [1300],
        },
        new("RequestingAngry", 1800,
            [.. ShakeHead(0, s_Fume), .. Swing(700, 130, 3, s_Summon, s_Summon.Wave(1) with { Brows = 0 }), (1650, s_Fume)])
        {
            // Falls in the gap between shaking the head and waving from 700 on.
            IsSitting = true, Blinks = [600],
        },
        // Waves, shifts, looks around for the meal, and drums on the table.
        new("WaitingForRequest", 9000,
        [
            (0, Sit), .. Swing(260, 150, 2, Sit.Wave(), Sit.Wave(1)), (1250, Sit),
            (2500, Sit with { Head = 4, Lean = 1 }), (3600, Sit with { Height = 0.98f }),
            (3950, s_Crane), (4700, s_Crane),
            (5150, s_Crane with { Lean = -4, Head = -8 }), (5900, s_Crane with { Lean = -4, Head = -7 }),
            .. Swing(6500, 170, 3, Sit, Sit with { NearArm = new(-26, -76), Head = 2 }), (8300, Sit with { Head = -3 }),
        ])
        {
            // The blink at 4850 comes as the head turns from one side to the other, between the
            // keys at 4700 and 5150.
            IsSitting = true, Blinks = [1700, 4850, 7800],
        },
        // Rests the chin on a hand, nods off, and starts up again.
        new("WaitingForRequestFidget", 0,
        [
            (0, Sit), (280, s_Ponder with { Smile = 0.1f }), (900, s_Ponder with { Head = 9, Height = 0.98f, Brows = 0 }),
            (1300, s_Ponder with { Head = 13, Height = 0.96f, Brows = 0 }),
            (1440, s_Crane with { Head = -6 }), (1900, s_Crane), (2200, Sit),
        ])
        {
            // Four blinks, 110 apart, accompany the head as it sinks from 9 to 13 between 900 and
            // 1300. The start at 1440 has to come after them.
            IsSitting = true, Blinks = [950, 1060, 1170, 1280, 1700],
        },
        new("WaitingForRequestAngry", 1800,
        [
            .. ShakeHead(0, s_Fume),
            .. Swing(900, 105, 2, s_Fume, s_Fume with { NearArm = new(-38, -88), Height = 1.01f }),
        ])
        {
            // Between the shake of the head and the drumming, which starts at 900.
            IsSitting = true, Blinks = [650],
        },
        new("Consuming", 1800,
        [
            (0, Sit), (380, s_Bite), (560, s_Bite),
            .. Swing(900, 160, 2, Sit with { Smile = 0.2f }, Sit with { Brows = 0.6f }),
        ])
        {
            // The laugh serves as the open mouth for the bite: it opens at 280, before the hand
            // arrives at 380, and closes at 520, before the hand leaves at 560.
            IsSitting = true, Laughs = [(280, 520)], Blinks = [620],
        },
        // Breathes deeply, with the head on the pillow.
        new("Sleeping", 3600,
            (0, s_Doze), (1700, s_Doze with { Height = 1.03f, Head = 12 }), (2300, s_Doze with { Height = 1.03f, Head = 12 }))
        {
            // The breath is held from 1700 to 2300, and the remaining 1300 of the loop let it out.
            IsSitting = true, IsAsleep = true,
        },
        // The game depends on this duration.
        new("Leaving", 0,
        [
            (0, Sit), (130, Sit with { Height = 0.94f }), (320, Sit.ArmsUp() with { Height = 1.04f }),
            .. Swing(480, 130, 2, Sit.Wave(), Sit.Wave(1)),
        ])
        {
            // The movement ends with the waves, so their start, step and count decide how long it
            // lasts. The laugh has to be adjusted along with them.
            IsSitting = true, Laughs = [(140, 1000)],
        },
        new("LeavingAngry", 0,
        [
            (0, s_Fume), (120, s_Fume with { Height = 0.92f }),
            .. Swing(280, 120, 3, s_Fume.ArmsUp() with { Height = 1.05f, Head = -5 }, s_Thump),
        ])
        {
            // Ends on the blow of s_Thump or the raised arms without returning to s_Fume, since
            // the guest is leaving.
            IsSitting = true,
        },
        // Away from the table: hammers on the buttons, and leans in when the ball goes astray.
        new("PlayingArcade", 2400,
        [
            .. Swing(0, 90, 3, s_AtMachine, s_AtMachine with { NearArm = new(44, -88), Height = 0.99f }),
            .. Swing(700, 90, 3, s_AtMachine, s_AtMachine with { FarArm = new(-44, 88), Height = 0.99f }),
            (1500, s_AtMachine with { Lean = 7, Sway = 4, Head = 6 }), (1750, s_AtMachine with { Lean = 7, Sway = 4 }),
            (2000, s_AtMachine with { Lean = -5, Sway = -3, Head = -5 }), (2200, s_AtMachine with { Lean = -5 }),
        ])
        {
            // The guest faces the machine, so the drawings from behind are used.
            View = View.Back,
        },
        new("SpaActivity", 4800,
            (0, s_Bathe), (1200, s_Bathe with { Head = 6, Height = 0.99f }), (2400, s_Bathe with { Lean = 2, Head = -3 }),
            (3600, s_Bathe with { Head = -7, Height = 0.99f }))
        {
            // Blinks come in close groups, 150 apart, for drowsy eyes. The laugh starts just after
            // the last pose at 3600 and ends before the loop does at 4800.
            IsSitting = true, Blinks = [600, 750, 900, 1050, 2700, 2850, 3000], Laughs = [(3700, 4400)],
        },
        new("NightclubActivity", 1600,
            (0, s_Groove with { Sway = -5, Lean = -6, Head = 5 }), (200, s_Groove with { Height = 0.94f }),
            (400, s_Groove with { Sway = 5, Lean = 6, Head = -5 }), (600, s_Groove with { Height = 0.94f }),
            (800, s_Groove.ArmsUp() with { Sway = -5, Lean = -4, Head = 4 }), (1000, s_Groove with { Height = 0.94f }),
            (1200, s_Groove.ArmsUp() with { Sway = 5, Lean = 4, Head = -4 }), (1400, s_Groove with { Height = 0.94f }))
        {
            // The beat is 200: eight keys from 0 to 1400, then 200 more back to the first at 1600.
            // The body dips on every second key, and the arms go up only in the second half. A new
            // tempo has to scale all of these numbers.
            Laughs = [(700, 1500)], Blinks = [300],
        },
        // Tidies the hair and looks whether anybody is coming.
        new("PhotoBoothActivityWaiting", 3600,
            (0, s_Eager), (500, s_Eager with { NearArm = new(118, 62), Head = 6 }),
            (900, s_Eager with { NearArm = new(126, 46), Head = 3 }), (1400, Stand),
            (2200, s_Eager with { Lean = 5, Head = 9 }), (2900, Stand with { Sway = -2 }))
        {
            Blinks = [1500, 3100],
        },
        new("PhotoBoothActivityProcessing", 2400,
            (0, Stand.Wave()), (500, Stand.Wave(0.3f)), (620, Stand.ArmsUp() with { Lean = -5, Head = -7 }),
            (1150, Stand.ArmsUp() with { Lean = -5, Head = -6 }), (1270, s_Point with { Height = 0.96f }),
            (1800, s_Point with { Height = 0.96f, Head = 7 }), (1950, s_Eager with { Height = 1.04f }))
        {
            // Covers the whole loop of 2400, so the mouth stays open from one round to the next.
            Laughs = [(0, 2400)],
        },
        Jump("Rejoicing", 7) with { Loop = 3600 },
        new("Cheer", 0,
        [
            (0, Sit), (130, Sit with { Height = 0.94f }), (310, Sit.ArmsUp() with { Height = 1.05f }),
            .. Swing(450, 130, 1, Sit.ArmsUp() with { Head = 6 }, Sit.ArmsUp() with { Head = -6 }), (1050, Sit),
        ])
        {
            // Ends before the guest is back in Sit at 1050, so the mouth is closed again when he
            // settles.
            IsSitting = true, Laughs = [(140, 950)],
        },
    ];

    /// <summary>Shakes the head, then raises both fists and stamps, which can be seen from afar.</summary>
    private static Movement TapFoot(string name) => new(name, 1800,
    [
        .. ShakeHead(0, s_Annoyed), (620, s_Annoyed with { Height = 0.94f }),
        .. Swing(820, 130, 3, s_Rage with { NearStep = 12, Head = -4 }, s_Rage with { FarStep = 12, Head = 4 }),
        (1680, s_Annoyed),
    ])
    {
        // Falls between the shake of the head and the stamping from 820 on. The key at 1680
        // restores the first pose, so the loop closes without a jump at 1800.
        Blinks = [700],
    };
}
