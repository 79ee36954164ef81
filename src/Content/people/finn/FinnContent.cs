/*
 * Describes the fisherman as data: the constructor hands his look, colourings and low voice to
 * GuestContent, and the overridden properties supply clothes, portrait scale and two movements.
 * Poses are copies of Sit or Stand with some values changed, strung together at times in
 * milliseconds. The properties build their lists anew at each read, so a change made to a returned
 * list is lost.
 */
using static Marrowick.Content.Stance;

namespace Marrowick.Content;

/// <summary>Old fisherman, whose stories keep neighbouring guests from leaving.</summary>
internal sealed class FinnContent() : GuestContent(5, s_Look, s_Others, GuestVoice.Low)
{
    /// <summary>
    /// Must stay above s_Others, which reads it while the static fields are filled from top to
    /// bottom. The brows repeat the third beard shade there and the arm the first jacket shade, so
    /// change them together.
    /// </summary>
    private static readonly BodyLook s_Look = new("finn", Skin.Light)
    {
        Brows = "#A9AEC8", BrowWidth = 8.5f, Eyes = "#2A7FA6", Arm = new Limb(58, 10.5f, "#5FAE5C", "#F4E3C0"),
    };

    /// <summary>Colours of beard, nose, jacket, and cap with trousers.</summary>
    private static readonly Colouring s_Others = new(
        s_Look,
        ["#F7F5FB #C5C6DC #A9AEC8", "#F79A86", "#5FAE5C #3C8748 #93D07C", "#34508A #5674B4 #263A68"],
        (Skin.Dark, ["#F7F5FB", "#B8623F", "#4A9CC8", "#A9623A"]),
        (Skin.Tanned, ["#D98A4E", "#E8806A", "#F2B53C", "#2F6E62"]),
        (Skin.Light, ["#77738A", "#F79A86", "#D8554C", "#4B4470"]));

    /// <summary>Gets up with a wink and rolls up his sleeves.</summary>
    private static readonly BodyPose s_HelpingHands = Sit with
    {
        NearArm = new(-70, -74), FarArm = new(-86, -52), Lean = 4, Height = 1.03f, Brows = 1,
    };

    /// <summary>Shows with both hands how large his catch was, and exaggerates.</summary>
    private static readonly BodyPose s_Catch = Stand with { FarArm = new(-64, -66), Brows = 1 };

    protected override GuestClothes[] Clothes =>
    [
        new("sunday", new("#27396B", "#9FB6E6"), new("#5A5F78", "#D6DAEA")),
        new("lantern", new("#9E1F2E", "#FF8A6A"), new("#A8661A", "#FFDE7A")),
        new("sailor", new("#8FA9D6", "#FFFFFF"), new("#2E4374", "#7FA3DE")),
    ];

    protected override float PortraitScale => 0.58f;

    protected override IEnumerable<Movement> OwnMovements =>
    [
        new("LeavingRefillTimedDispensers", 0,
        [
            (0, Sit), (150, Sit with { Height = 0.94f }),
            .. Swing(360, 140, 2, s_HelpingHands, s_HelpingHands with { NearArm = new(-92, -48), Head = 4 }),
            .. Swing(1080, 140, 1, Sit.Wave(), Sit.Wave(1)), (1500, Sit.Wave()),
        ])
        {
            // Has to agree with the poses above, which all start from Sit.
            IsSitting = true, Laughs = [(300, 1500)], Blinks = [1120],
        },
        new("Fish", 5400,
            (0, s_Catch), (700, s_Catch with { FarArm = new(-58, -84), Head = -5 }), (1400, s_Catch),
            (2100, s_Catch with { FarArm = new(-58, -84), Head = 2 }), (3200, s_Catch with { Head = -6, Lean = -2 }),
            (4300, s_Catch with { NearArm = new(34, -92), Head = 4 }))
        {
            // He laughs while his arms spread at 700 and return at 1400, and speaks around the
            // keys at 3200 and 4300. The blinks at 2600 and 4900 lie outside both spans.
            HasTool = true, Laughs = [(500, 1900)], Speaks = [(3100, 4400)], Blinks = [2600, 4900],
        },
    ];
}
