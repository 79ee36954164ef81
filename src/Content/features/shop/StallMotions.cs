/*
 * Builds the one set of animations that StallTemplates stores as an asset and gives to the
 * animator of each stall. Make records clips on a draft with the same root and child as a real
 * stall, then adds triggers named after their states; Waits has none.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Animations of stalls that appear, leave and make room for others. All stalls share one asset.</summary>
internal static class StallMotions
{
    /// <summary>Animated child: the row positions the stall itself.</summary>
    public const string Part = "Stall";

    /// <summary>
    /// Must stay above Data: static initialisers run in textual order, and Make reads this array.
    /// The empty entry yields the state IntroSlot_.
    /// </summary>
    private static readonly string[] s_Offers =
        ["dailyDeals", "offerBundle", "specialBundle", "gacha", "discovery", "iapBank", "adReward", ""];

    public static AnimatorData Data { get; } = Make();

    private static AnimatorData Make()
    {
        var root = SceneObject.Draft("Root", null, new CanvasTransform());
        var stall = SceneObject.Draft(Part, root, new CanvasTransform());
        stall.AddComponent<CanvasGroup>();
        var (below, above) = (new Vector2(0, -60), new Vector2(0, 700));
        // MakeVisible also resets the position, which SlideOut leaves at 700.
        var data = new AnimatorData()
            .AddState("Waits", new ClipDraft(root).Fade(stall, (0, 0)).Finish(100))
            .AddState("MakeVisible", new ClipDraft(root).Fade(stall, (0, 1)).Move(stall, (0, default)).Finish(100))
            .AddState("SlideOut", new ClipDraft(root).Move(stall, (0, default), (400, above)).Finish())
            .AddState("SlideIn", new ClipDraft(root)
                .Fade(stall, (0, 1)).Move(stall, (0, above), (320, new Vector2(0, -10)), (420, default)).Finish());
        foreach (var name in new[] { "MakeVisible", "SlideOut", "SlideIn" })
            data.OnTrigger(name, name);
        foreach (var offer in s_Offers)
        {
            var name = "IntroSlot_" + offer;
            data.AddState(name, new ClipDraft(root)
                    .Fade(stall, (0, 0), (120, 1))
                    .Move(stall, (0, below), (200, new Vector2(0, 8)), (300, default))
                    .Finish())
                .OnTrigger(name, name);
        }
        return data;
    }
}
