/*
 * Builds a figure that rests on a spade and digs, and publishes it under two template names that
 * share one skeleton. Add defines both movements in place from three poses and teaches them
 * together with those for talking. The public constants name the bundle and the movements, so
 * other code can refer to them without repeating the text.
 */
using static Marrowick.Content.Stance;

namespace Marrowick.Content;

/// <summary>Finn on the beach, digging for treasure. Biscuits keep him going.</summary>
internal sealed class DiggerContent() : PersonContent(new BodyLook("digger", Skin.Light)
{
    Brows = "#A9AEC8", BrowWidth = 8.5f, Eyes = "#2A7FA6", Arm = new Limb(58, 10.5f, "#FFF6E3", "#FF7261"),
})
{
    public const string Bundle = "bundle_character_vovadaz1";

    /// <summary>Leans on his spade.</summary>
    public const string Rest = "RestOnSpade";

    /// <summary>Digs into the sand three times.</summary>
    public const string Dig = "Dig";

    // First pose of Rest, and both first and last of Dig, so the figure can change between them
    // without a jump.
    private static readonly BodyPose s_Lean = Stand with { FarArm = new(-34, -26), Head = 2, Brows = 0.4f };

    // Spade in the sand. Dig holds it for 160 each time, for example from 260 to 420, before the
    // throw.
    private static readonly BodyPose s_Thrust = Stand with
    {
        FarArm = new(-26, -4), NearArm = new(-30, -40), Lean = 11, Height = 0.93f, Head = 6,
    };

    // Top of the throw, reached 280 after the thrust ends: 420 to 700 in the first round.
    private static readonly BodyPose s_Throw = Stand with
    {
        FarArm = new(-86, -38), NearArm = new(-44, -66), Lean = -6, Height = 1.03f, Brows = 1, Head = -4,
    };

    public override void Add(ContentBuild build)
    {
        var (bundle, art) = (build.Bundle(Bundle), build.Art(Name));
        bundle.Add("digger_atlas", art.Atlas);
        // The three rounds of Dig are 700 apart, with thrusts at 260, 960 and 1660 and throws at
        // 700, 1400 and 2100. Its blinks follow each thrust by 40, so they must move along if the
        // rhythm changes.
        Skeleton = AddSkeleton(
            bundle, Name,
            new Figure(Look, art).Learn(
            [
                .. TalkMovements.All,
                new(Rest, 4200,
                    (0, s_Lean), (1300, s_Lean with { Head = -4, Lean = 1.5f }), (2700, s_Lean with { Head = 5 }))
                {
                    HasTool = true, Blinks = [1100, 3100],
                },
                new(Dig, 0,
                    (0, s_Lean), (260, s_Thrust), (420, s_Thrust), (700, s_Throw), (960, s_Thrust), (1120, s_Thrust),
                    (1400, s_Throw), (1660, s_Thrust), (1820, s_Thrust), (2100, s_Throw), (2500, s_Lean))
                {
                    HasTool = true, Blinks = [300, 1000, 1700],
                },
            ]));
        AddTemplate(bundle, "character_25_default", Skeleton);
        AddTemplate(bundle, "character_25_map", Skeleton);
    }
}
