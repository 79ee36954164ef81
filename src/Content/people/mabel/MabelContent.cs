/*
 * Describes the mayor as data for GuestContent, without naming a voice, and adds one movement in
 * which she first rubs her hands and then cackles.
 */
using static Marrowick.Content.Stance;

namespace Marrowick.Content;

/// <summary>Mayor, who hates waiting but gives others more time.</summary>
internal sealed class MabelContent() : GuestContent(8, s_Look, s_Others)
{
    /// <summary>
    /// Jacket and brows are coloured twice: #C8364A and #3B2430 appear here and again in s_Others,
    /// which reads this field and so must stay below it.
    /// </summary>
    private static readonly BodyLook s_Look = new("mabel", Skin.Dark)
    {
        Brows = "#3B2430", BrowWidth = 4.6f, Lips = "#6E1630", HasLashes = true,
        Arm = new Limb(54, 11, "#C8364A", "#FFFBF2"), Leg = new Limb(52, 8, "#6A4468", "#C8364A"),
    };

    /// <summary>Colours of jacket and hat, hair, brows and gems.</summary>
    private static readonly Colouring s_Others = new(
        s_Look,
        ["#C8364A #8E2338 #E8606C #5A2D5C", "#68405E #A87C9E", "#3B2430", "#22A79F #A6E3C4"],
        (Skin.Light, ["#2F86B8", "#B9B4CC", "#8A82A4", "#FF7261"]),
        (Skin.Tanned, ["#2F8F6B", "#C8743C", "#8E4A26", "#E4564D"]),
        (Skin.Light, ["#7C5BB0", "#E9C56A", "#B9822E", "#4DB4D3"]));

    /// <summary>
    /// The movement swings both arms by 10. The near one goes from 40, -112 to 30, -102, which
    /// leaves its sum at -72, while the far one drops from 78 to 58.
    /// </summary>
    private static readonly BodyPose s_Rub = Stand with
    {
        NearArm = new(40, -112), FarArm = new(-34, 112), Lean = 3, Head = 5, Height = 0.97f, Smile = 1.2f, Frown = 0.8f,
    };

    /// <summary>
    /// Keeps arms, smile and frown of s_Rub, so the change from one to the other shows in lean,
    /// head and height.
    /// </summary>
    private static readonly BodyPose s_Cackle = s_Rub with { Lean = -4, Head = -12, Height = 1.03f };

    protected override GuestClothes[] Clothes =>
    [
        new("sunday", new("#0F5F73", "#9CE0EA"), new("#3A3F70", "#9AA0D6")),
    ];

    protected override float PortraitScale => 0.46f;

    /// <summary>Includes the animation for making all other guests wait.</summary>
    protected override IEnumerable<Movement> OwnMovements =>
    [
        new("CinematicEvil", 0,
        [
            (0, Stand), .. Swing(200, 110, 4, s_Rub, s_Rub with { NearArm = new(30, -102), FarArm = new(-44, 102) }),
            .. Swing(1280, 110, 4, s_Cackle, s_Cackle with { Height = 0.99f, Head = -8 }), (2450, Stand),
        ])
        {
            // Laughing starts at 1230, just before the cackle that begins at 1280, and stops 200
            // ms before she stands again.
            HasArmsInFront = true, Laughs = [(1230, 2250)],
        },
    ];
}
