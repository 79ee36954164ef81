/*
 * Gives GuestContent the data of one guest: look and colours through the constructor, clothes and
 * movements through overridden properties. Her movements are one of her own, built from two
 * writing poses, and two taken from GuestMovements.All, whose poses pass through Frown. The first
 * list in s_Others has five groups of colours, and the rows after it have five entries to match.
 */
using Marrowick.Engine;
using static Marrowick.Content.Stance;

namespace Marrowick.Content;

/// <summary>Critic who spoils the meal of neighbouring guests.</summary>
internal sealed class VeraContent() : GuestContent(4, s_Look, s_Others)
{
    private static readonly BodyLook s_Look = new("vera", Skin.Light)
    {
        Brows = "#2E2338", HasLashes = true, Arm = new Limb(74, 9, "#7C5BB0", "#3F3A66"),
        Leg = new Limb(84, 8.5f, "#43304F", "#9E2B3C"),
    };

    /// <summary>Colours of hair, its white streak, coat, glasses and scarf.</summary>
    private static readonly Colouring s_Others = new(
        s_Look,
        ["#2E2338 #5F4A70", "#C9D3DE", "#7C5BB0 #8A64BF #9C7AD0 #7450AB #4E3580 #5B3D92 #BFA1EA", "#D8453F", "#FFC14A #FFD65C #D97A1F"],
        (Skin.Tanned, ["#E9E4F0", "#7C6A94", "#E0564E", "#12706F", "#FFF6E3"]),
        (Skin.Dark, ["#6E3A2A", "#F6A02C", "#2FA59D", "#FFD65C", "#FFB3AE"]),
        (Skin.Light, ["#C8743C", "#FFE48A", "#3F6AA8", "#3F3A66", "#A6E3C4"]));

    private static readonly BodyPose s_Write = Stand with
    {
        FarArm = new(-34, 112), NearArm = new(40, -112), Head = 6, Smile = 0.1f,
    };

    /// <summary>
    /// Differs from s_Write in the near arm alone, so a swing between the two moves the writing
    /// hand and keeps the rest still.
    /// </summary>
    private static readonly BodyPose s_LineEnd = s_Write with { NearArm = new(30, -106) };

    protected override GuestClothes[] Clothes =>
    [
        new("sunday", new("#0F6664", "#A6E3C4"), new("#12403F", "#5FA79D")),
        new("lantern", new("#9E1F2E", "#FF8A6A"), new("#A8661A", "#FFDE7A")),
    ];

    /// <summary>
    /// Works on copies made by "with", so the shared entries keep their poses and laughs. The two
    /// are found by name: if one is renamed, it drops out here without an error.
    /// </summary>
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
        .. GuestMovements.All
            .Where(static movement => movement.Name is "Requesting" or "WaitingForRequest")
            .Select(static movement => movement with { Poses = [.. movement.Poses.Select(Frown)], Laughs = [] }),
    ];

    /// <summary>
    /// Keeps the time of the pose and its limbs, and replaces whatever smile and brows it had.
    /// </summary>
    private static Pose<BodyPose> Frown(Pose<BodyPose> pose) =>
        pose with { Value = pose.Value with { Smile = -0.6f, Frown = 0.6f, Brows = 0 } };
}
