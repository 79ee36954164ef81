/*
 * Makes the animator data that takes the box modal from the falling chest to the outro. Triggers
 * lead from state to state, and clips call the modal at set times to tell it how far they are. One
 * item after another goes through ShowItem and Shown, then either OutroOfOne or the states of the
 * summary follow. A second layer fades the details of an item by a flag. Parts are looked up by
 * name below the All layer, so they must exist before MakeMotion runs.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Animations that the modal waits for. Times are milliseconds. A part that a clip does not set returns to its initial
/// state, so each clip first sets what is visible.
/// </summary>
internal sealed partial class MysteryBoxScene
{
    /// <summary>
    /// Count is a path, because the badge hangs on the chest and moves and shrinks with it. The
    /// other two are states of the second layer.
    /// </summary>
    private const string NoInfo = "Without info", WithInfo = "With info", Count = "Chest/Count";

    /// <summary>Size of the open chest, which leaves room above its lid for what is said about the contents.</summary>
    private const float OpenSize = 0.72f;

    /// <summary>Size of the chest below its contents.</summary>
    private const float BelowSize = 0.66f;

    /// <summary>
    /// Moves are offsets from a part's own place. The chest sinks by 130; the light by 312 + 190 =
    /// 502, which brings its centre to 190 below the middle of the screen.
    /// </summary>
    private static readonly Vector2 s_Below = Up(-130), s_LightBelow = Up(Light - 190);

    /// <summary>
    /// With sets all of these at the start of a clip. A part added here needs a CanvasGroup, as
    /// Group gives it, and then stays hidden in clips that do not name it.
    /// </summary>
    private static readonly string[] s_Parts =
        ["Light", "Chest", Count, "Prize", "Below", "Summary", "Open", "Leave"];

    private static AnimatorData MakeMotion(SceneObject all, MysteryBoxModal modal)
    {
        const string rest = "Rest", shown = "Shown";
        var root = modal.SceneObject;
        var (chest, light, prize) = (Part("Chest"), Part("Light"), Part("Prize"));
        // Rest hides everything. In the intro the chest lands at 420, and the call at 860 waits
        // until the Open hint is fully visible at 850. ShowItem can start from StartOpen for the
        // first item and from Shown for the next ones, and goes on to Shown by itself. Each clip
        // begins with the sizes at which the one before it ended, such as 1.1 for the prize;
        // otherwise the part would jump back to its initial size.
        var data = new AnimatorData()
            .AddState(rest, With().Finish())
            .AddState("Intro", With("Chest")
                .Fade(Part("Open"), (0, 0), (650, 0), (850, 1))
                .Fade(Part("Chest/cove-shadow"), (0, 0), (400, 0), (440, 1))
                .Move(chest, (0, Up(900)), (420, Vector2.Zero, Ease.InQuadratic))
                .Squash(chest, (0, new(0.94f, 1.06f)), (420, new(0.94f, 1.06f)), (520, new(1.14f, 0.86f)),
                    (640, new(0.96f, 1.05f)), (740, Vector2.One))
                .Call(860, modal, m => m.OnAnimEventIntroFinished)
                .Finish())
            // Before that, the chest would hop away from it.
            .AddState("StartOpen", With("Chest")
                .Fade(Part(Count), (0, 0), (160, 0), (420, 1))
                .Fade(light, (0, 0), (160, 0), (420, 1))
                .Scale(chest, (0, 1), (420, OpenSize))
                .Call(480, modal, m => m.OnAnimEventFirstItem)
                .Finish())
            .AddState("ShowItem", With("Chest", "Light", Count)
                .Scale(chest, (0, OpenSize))
                .Fade(prize, (0, 0), (120, 1))
                .Fade(Part("Below"), (0, 0), (360, 0), (520, 1))
                .Move(prize, (0, Up(-240)), (380, Up(24), Ease.OutQuadratic), (560, Vector2.Zero))
                .Scale(prize, (0, 0.2f), (400, 1.25f), (560, 1.1f))
                .Call(600, modal, m => m.OnAnimEventItemShown)
                .Finish())
            .AddState(shown, With("Chest", "Light", Count, "Prize", "Below")
                .Scale(chest, (0, OpenSize))
                .Scale(prize, (0, 1.1f))
                .Fade(Part("Leave"), (0, 0), (900, 0), (1200, 1))
                .Finish())
            .AddState("OutroOfOne", With("Chest", "Light", "Prize", "Below")
                .Scale(chest, (0, OpenSize))
                .Scale(prize, (0, 1.1f))
                .Fade(all, (0, 1), (260, 0))
                .Call(280, modal, m => m.OnAnimEventOutroFinished)
                .Finish())
            .OnTrigger("OutroOfOne", "OutroOfOne", shown)
            .OnTrigger("Intro", "Intro", rest)
            .OnTrigger("StartOpen", "StartOpen", "Intro")
            .OnTrigger("ShowItem", "ShowItem", "StartOpen")
            .OnTrigger("ShowItem", "ShowItem", shown)
            .AtEnd("ShowItem", shown);
        // Both flows get equal clips under different names, so the modal can use either set of
        // triggers. These triggers name no state to come from, unlike those above. Complete and
        // Outro repeat the lowered places and BelowSize, where StartSummary ends.
        foreach (var flow in new[] { "", "_Cooking" })
            data.AddState("StartSummary" + flow, With("Summary", "Chest", "Light")
                    .Scale(chest, (0, OpenSize), (300, BelowSize))
                    .Move(chest, (0, Vector2.Zero), (300, s_Below, Ease.OutQuadratic))
                    .Move(light, (0, Vector2.Zero), (300, s_LightBelow, Ease.OutQuadratic))
                    .Scale(Part("Summary"), (0, 0.8f), (240, 1.03f), (320, 1))
                    .Call(360, modal, m => m.OnAnimEventShowItemSummary)
                    .Finish())
                .AddState("Complete" + flow, With("Summary", "Chest", "Light")
                    .Scale(chest, (0, BelowSize))
                    .Move(chest, (0, s_Below))
                    .Move(light, (0, s_LightBelow))
                    .Fade(Part("Leave"), (0, 0), (300, 1))
                    .Finish())
                .AddState("Outro" + flow, With("Summary", "Chest", "Light")
                    .Scale(chest, (0, BelowSize))
                    .Move(chest, (0, s_Below))
                    .Move(light, (0, s_LightBelow))
                    .Fade(all, (0, 1), (260, 0))
                    .Call(280, modal, m => m.OnAnimEventOutroFinished)
                    .Finish())
                .OnTrigger("StartSummary" + flow, "StartSummary" + flow)
                .OnTrigger("Complete" + flow, "Complete" + flow)
                .OnTrigger("Outro" + flow, "Outro" + flow);
        // Info has a CanvasGroup of its own inside Below. The first layer fades Below and this one
        // fades Info, so the two layers never set the same value.
        var info = all.FindChild("Below/Info")!;
        return data.AddLayer()
            .AddState(NoInfo, new ClipDraft(root).Fade(info, (0, 0)).Finish())
            .AddState(WithInfo, new ClipDraft(root).Fade(info, (0, 1)).Finish())
            .OnFlag("AllowInfoDisplay", true, WithInfo, NoInfo)
            .OnFlag("AllowInfoDisplay", false, NoInfo, WithInfo);

        // Takes a path such as Chest/Count. The result is not checked for null, so a part renamed
        // in the scene must be renamed here too.
        SceneObject Part(string name) => all.FindChild(name)!;

        // Starts a clip with the named parts at 1 and the other s_Parts at 0: With("Chest",
        // "Light") hides the remaining six. A name outside s_Parts has no effect.
        ClipDraft With(params string[] parts)
        {
            var clip = new ClipDraft(root);
            foreach (var name in s_Parts)
                clip.Fade(Part(name), (0, parts.Contains(name) ? 1 : 0));
            return clip;
        }
    }

    /// <summary>
    /// Converts pane units to canvas units, with positive values upwards. The y passed to Group
    /// runs the other way.
    /// </summary>
    private static Vector2 Up(float way) => new(0, way * Pane.Unit);
}
