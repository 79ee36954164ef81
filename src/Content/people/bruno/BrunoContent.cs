/*
 * Defines one guest by his look, the colours of people like him, a storm outfit and three
 * movements of his own. GuestContent does the rest: its Add puts OwnMovements before the general
 * ones and keeps the first of each name, so a movement here replaces a general one with the same
 * name. Break derives its poses from the one it receives, which lets the same blows work sitting
 * and standing.
 */
using static Marrowick.Content.Stance;

namespace Marrowick.Content;

/// <summary>Builder: strong, hungry and easily angered.</summary>
internal sealed class BrunoContent() : GuestContent(7, s_Look, s_Others, GuestVoice.Low)
{
    /// <summary>
    /// Must stay above s_Others, whose initialiser reads it.
    /// </summary>
    private static readonly BodyLook s_Look = new("bruno", Skin.Tanned)
    {
        Brows = "#4E2E2A", BrowWidth = 8,
    };

    /// <summary>Colours of shirt, waistcoat, helmet, stubble, nose, hair and trousers.</summary>
    private static readonly Colouring s_Others = new(
        s_Look,
        [
            "#4C7FC0 #35609C #7FA8DC", "#FF8A3C", "#FFD23F #EDA226 #FFE99A", "#CF9A7C #8A5B48", "#E39A6C",
            "#4E2E2A #7A4C40", "#3B4F86 #7C90C4",
        ],
        (Skin.Dark, ["#D8554C", "#B5D651", "#F4F5FB", "#8A5638", "#9C5A36", "#33202A", "#5F6D86"]),
        (Skin.Light, ["#3C8748", "#FFD23F", "#E4564D", "#E8B48E", "#F0A987", "#B9683A", "#5E4A42"]),
        (Skin.Tanned, ["#8A64BF", "#FF7FA0", "#4DB4D3", "#B98A74", "#E39A6C", "#3A3F5C", "#3F3A66"]));

    /// <summary>Milliseconds until he has broken something. The game depends on this duration.</summary>
    private const float BreakTime = 1500;

    /// <summary>
    /// Start and end of the hammer stroke. s_Blow is its other extreme, with the far arm lowered
    /// and the body leaning forward.
    /// </summary>
    private static readonly BodyPose s_Raised = Stand with { FarArm = new(-70, -70, 30), Lean = -2, Head = -2 };

    private static readonly BodyPose s_Blow = Stand with
    {
        FarArm = new(-40, -20, 60), Lean = 4, Head = 6, Height = 0.97f,
    };

    protected override GuestClothes[] Clothes =>
    [
        new("storm", new("#D98A00", "#FFE45C"), new("#B86E00", "#FFCF3F")),
    ];

    protected override float PortraitScale => 0.6f;

    /// <summary>
    /// The hammer is held up until 240, comes down by 350 and rests there until 470. The blink at
    /// 340 falls just before the impact.
    /// </summary>
    protected override IEnumerable<Movement> OwnMovements =>
    [
        Break("BreakTable", Sit.Cross()) with { IsSitting = true }, Break("BreakDoor", Stand.Cross()),
        new("Hammer", 1000, (0, s_Raised), (240, s_Raised), (350, s_Blow), (470, s_Blow), (760, s_Raised))
        {
            HasTool = true, Blinks = [340],
        },
    ];

    /// <summary>Three blows, each with both fists.</summary>
    private static Movement Break(string name, BodyPose pose)
    {
        // Both poses keep whatever they don't name, such as the legs of a sitting guest.
        var high = pose.ArmsUp() with { Height = 1.06f, Head = -6, Brows = 0 };
        var blow = pose with { NearArm = new(-58, -34), FarArm = new(-66, -26), Lean = 9, Head = 6, Height = 0.93f };
        // The last blow is at 1170, so BreakTime has to stay above that for the keys to remain in
        // order.
        return new Movement(name, 0,
            [(0, pose), (180, high), .. Swing(320, 170, 2, blow, high), (1170, blow), (BreakTime, pose)]);
    }
}
