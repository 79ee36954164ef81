/*
 * Describes the student as data for GuestContent: look, six alternative colourings and a high
 * voice go through the constructor, while clothes and a waving movement come from overridden
 * properties.
 */
using static Marrowick.Content.Stance;

namespace Marrowick.Content;

/// <summary>Student in a hurry.</summary>
internal sealed class MiloContent() : GuestContent(2, s_Look, s_Others, GuestVoice.High)
{
    /// <summary>
    /// Must stay above s_Others, which reads it. Brows, arm and leg repeat colours of hair, jacket
    /// and trousers from the first list there, so a new jacket colour has to be entered in both
    /// places.
    /// </summary>
    private static readonly BodyLook s_Look = new("milo", Skin.Dark)
    {
        Brows = "#43263A", Arm = new Limb(66, 10, "#F9B748", "#F7A531"), Leg = new Limb(78, 10, "#4DB4D3", "#FFFFFF"),
    };

    /// <summary>Colours of hair, headphones, jacket and trousers.</summary>
    private static readonly Colouring s_Others = new(
        s_Look,
        ["#43263A #7A4759", "#A6E3C4 #4CCBBD #22A79F", "#F9B748 #F7A531 #F6A02C #FFE48A #D97A1F", "#4DB4D3"],
        (Skin.Light, ["#E0AC45", "#FF7261", "#2FA59D", "#3F3A66"]),
        (Skin.Tanned, ["#A94F2C", "#FFD65C", "#8A64BF", "#5F6D86"]),
        (Skin.Light, ["#3A3F5C", "#FFF6E3", "#E4564D", "#34508A"]),
        (Skin.Dark, ["#2F2436", "#F77F95", "#6CC46A", "#C98A4A"]),
        (Skin.Tanned, ["#4E2E2A", "#4DB4D3", "#F4E3C1", "#3C6E57"]),
        (Skin.Light, ["#D9683A", "#8A64BF", "#5FA8D8", "#6B4A3A"]));

    /// <summary>
    /// Goes with the longer list of colourings: six here and for Odette, against three for Finn,
    /// Juno and Mabel, who leave this property alone.
    /// </summary>
    public override bool IsOneOfMany => true;

    /// <summary>
    /// The regatta colours are the same as Odette's, so change both to keep the two matching.
    /// </summary>
    protected override GuestClothes[] Clothes =>
    [
        new("sunday", new("#6B4FA0", "#C7B4EA"), new("#3F3A66", "#8B93C4")),
        new("regatta", new("#8C9BC0", "#FFFFFF"), new("#1F2E5C", "#6F84BE")),
    ];

    /// <summary>Drives the van with the gifts on some days.</summary>
    protected override IEnumerable<Movement> OwnMovements =>
    [
        new("HappyFidget", 0,
        [
            (0, Stand), .. Swing(120, 150, 3, Stand.Wave() with { Lean = 3 }, Stand.Wave(1) with { Lean = -3 }), (1300, Stand),
        ])
        {
            // Starts just before the waving at 120 and ends 100 ms before she or he stands still.
            Laughs = [(100, 1200)],
        },
    ];
}
