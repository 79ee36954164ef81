/*
 * Builds the table of movements that figures share in town, each made of timed key poses that vary
 * a stance. The poses must stay above All, because static fields are initialised from top to
 * bottom and All reads them.
 */
using static Marrowick.Content.Stance;

namespace Marrowick.Content;

/// <summary>Animations that everybody has in town, besides those of conversations.</summary>
internal static class TownMovements
{
    /// <summary>Relaxed walk, in any direction.</summary>
    public const string Stroll = "Stroll";

    /// <summary>Sits on a chair, content or complaining.</summary>
    public const string Sit = "Sit", Grumble = "Grumble";

    /// <summary>
    /// Stance is spelled out because the constant Sit of this class hides the imported pose.
    /// </summary>
    private static readonly BodyPose s_Cross = Stance.Sit.Cross();

    private static readonly BodyPose s_StepLeft = Stand with
    {
        NearArm = new(132, 18), FarArm = new(-46, 88), NearLeg = new(12, -2), FarLeg = new(-2, -12),
        Sway = -6, Lean = -5, Head = 6, Height = 0.97f, Brows = 0.8f,
    };

    /// <summary>
    /// Mirror image of s_StepLeft: near and far limbs swap and all angles change sign, so NearArm
    /// (132, 18) becomes FarArm (-132, -18). Change both together.
    /// </summary>
    private static readonly BodyPose s_StepRight = Stand with
    {
        NearArm = new(46, -88), FarArm = new(-132, -18), NearLeg = new(2, 12), FarLeg = new(-12, 2),
        Sway = 6, Lean = 5, Head = -6, Height = 0.97f, Brows = 0.8f,
    };

    private static readonly BodyPose s_Hop = Stand with
    {
        NearArm = new(88, -20), FarArm = new(-88, 20), Lift = 7, Height = 1.03f, Brows = 0.8f,
    };

    /// <summary>
    /// A pace of 0.62 stretches the walk to 480 / 0.62, about 774.
    /// </summary>
    public static readonly Movement[] All =
    [
        Walk.From(View.Side, Stroll, 0.62f),
        WaitOnChair(Sit),
        new(Grumble, 3600, [.. ShakeHead(0, s_Cross), .. Swing(900, 180, 3, s_Cross, s_Cross with { Lean = 3, Head = 4 })])
        {
            IsSitting = true, Speaks = [(60, 2000)], Blinks = [2800],
        },
        new("Dance", 1280,
            (0, s_StepLeft), (160, s_StepLeft with { Height = 1.01f }), (320, s_Hop),
            (640, s_StepRight), (800, s_StepRight with { Height = 1.01f }), (960, s_Hop))
        {
            Laughs = [(0, 960)], Blinks = [1100],
        },
    ];
}
