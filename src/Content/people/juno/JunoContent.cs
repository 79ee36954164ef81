using static Marrowick.Content.Stance;

namespace Marrowick.Content;

/// <summary>Tourist who wants to taste everything, and asks for directions.</summary>
internal sealed class JunoContent() : GuestContent(9, s_Look, s_Colouring, GuestVoice.High)
{
    private static readonly BodyLook s_Look = new("juno", Skin.Tanned)
    {
        Brows = "#47263F", BrowWidth = 4.6f, Eyes = "#B5722E", HasLashes = true,
    };

    /// <summary>Colour replacements: hair first, then clothes.</summary>
    private static readonly Colouring s_Colouring = new(s_Look, Skin.Light,
        ("#5B3350", "#E9B44C"), ("#8A5A7C", "#FFE48A"), ("#47263F", "#B9822E"), ("#5ED0B4", "#B79AE0"),
        ("#1F9A8A", "#7C5BB0"), ("#FF7FA0", "#FFC93F"), ("#F6D98C", "#FFF9EE"), ("#D9A441", "#E5CFC0"),
        ("#FFF0BE", "#FFFFFF"), ("#B9822E", "#C9AE9C"), ("#FBEFD8", "#7CCBE4"), ("#D9BFA6", "#2A7FA6"));

    private static readonly BodyPose s_Photo = Stand with { FarArm = new(-58, -78), Head = -5, Brows = 0.8f };

    protected override GuestClothes[] Clothes =>
    [
        new("sunday", new("#C8452F", "#FFC0A8"), new("#6B4A2A", "#EBD3B0")),
    ];

    protected override float PortraitScale => 0.52f;

    /// <summary>Takes a selfie with the harbour behind her, and then another one.</summary>
    protected override IEnumerable<Movement> OwnMovements =>
    [
        new("Photo", 5400,
            (0, s_Photo), (900, s_Photo with { NearArm = new(114, 34), Head = -8 }),
            (1900, s_Photo with { NearArm = new(114, 34), Head = -8 }), (2400, s_Photo with { Head = 5, Lean = 2 }),
            (3600, s_Photo with { FarArm = new(-70, -70), Head = 6, Lean = 3 }), (4800, s_Photo))
        {
            HasTool = true, Laughs = [(800, 2000), (3300, 4500)], Blinks = [1950, 4450],
        },
    ];
}
