/*
 * Describes the tourist as data for GuestContent, with look, colourings and high voice going
 * through the constructor, and clothes, portrait scale and a photo movement through overridden
 * properties.
 */
using static Marrowick.Content.Stance;

namespace Marrowick.Content;

/// <summary>Tourist who wants to taste everything, and asks for directions.</summary>
internal sealed class JunoContent() : GuestContent(9, s_Look, s_Others, GuestVoice.High)
{
    /// <summary>
    /// Must stay above s_Others, whose initializer reads it. The brows repeat the third hair shade
    /// listed there.
    /// </summary>
    private static readonly BodyLook s_Look = new("juno", Skin.Tanned)
    {
        Brows = "#47263F", BrowWidth = 4.6f, Eyes = "#B5722E", HasLashes = true,
    };

    /// <summary>Colours of hair, shirt, its flowers, hat and shorts.</summary>
    private static readonly Colouring s_Others = new(
        s_Look,
        ["#5B3350 #8A5A7C #47263F", "#5ED0B4 #1F9A8A", "#FF7FA0", "#F6D98C #D9A441 #FFF0BE #B9822E", "#FBEFD8 #D9BFA6"],
        (Skin.Light, ["#E9B44C", "#B79AE0", "#FFC93F", "#FFF9EE", "#7CCBE4"]),
        (Skin.Dark, ["#33202A", "#FFB14A", "#E4564D", "#C98A5C", "#A6E3C4"]),
        (Skin.Light, ["#C2603A", "#6DB4E8", "#FFF6E3", "#F59A9A", "#5F6D86"]));

    /// <summary>
    /// Every key of the movement below is a copy of this pose, so the far arm keeps these angles
    /// except in the key at 3600, which sets its own.
    /// </summary>
    private static readonly BodyPose s_Photo = Stand with { FarArm = new(-58, -78), Head = -5, Brows = 0.8f };

    protected override GuestClothes[] Clothes =>
    [
        new("sunday", new("#C8452F", "#FFC0A8"), new("#6B4A2A", "#EBD3B0")),
    ];

    protected override float PortraitScale => 0.51f;

    /// <summary>Takes a selfie with the harbour behind her, and then another one.</summary>
    protected override IEnumerable<Movement> OwnMovements =>
    [
        new("Photo", 5400,
            (0, s_Photo), (900, s_Photo with { NearArm = new(114, 34), Head = -8 }),
            (1900, s_Photo with { NearArm = new(114, 34), Head = -8 }), (2400, s_Photo with { Head = 5, Lean = 2 }),
            (3600, s_Photo with { FarArm = new(-70, -70), Head = 6, Lean = 3 }), (4800, s_Photo))
        {
            // The first laugh frames the selfie, whose equal keys at 900 and 1900 hold the pose
            // for a second. She blinks at 1950, just as that hold ends.
            HasTool = true, Laughs = [(800, 2000), (3300, 4500)], Blinks = [1950, 4450],
        },
    ];
}
