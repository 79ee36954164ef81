/*
 * Builds one shared set of animator states by recording clips against a draft modal with a canvas
 * group, an AnimatedModal and a child panel.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Opening and closing animation of an <see cref="AnimatedModal"/>. One asset serves all modals whose panel has this
/// name.
/// </summary>
internal static class ModalMotions
{
    /// <summary>
    /// Panel names the draft child whose scale is animated; the other two are state names, so code
    /// that plays them must use the same strings.
    /// </summary>
    public const string Panel = "Panel", Showing = "Show", Hiding = "Hide";

    public static AnimatorData Data { get; } = Make();

    private static AnimatorData Make()
    {
        // Each is both the last scale key and the time of the finishing callback, so change them
        // together: opening peaks at 1.04 at 160, then settles to 1 at 260.
        const float growth = 260, end = 140;
        var all = SceneObject.Draft("Modal", null, new CanvasTransform());
        all.AddComponent<CanvasGroup>();
        var modal = all.AddComponent<AnimatedModal>();
        var panel = SceneObject.Draft(Panel, all);
        return new AnimatorData()
            .AddState("Stay", new ClipDraft(all).Finish())
            .AddState(Showing, new ClipDraft(all)
                .Fade(all, (0, 0), (100, 1))
                .Scale(panel, (0, 0.8f), (160, 1.04f), (growth, 1))
                .Call(growth, modal, m => m.OnShowAnimFinished)
                .Finish())
            .AddState(Hiding, new ClipDraft(all)
                .Fade(all, (0, 1), (end, 0))
                .Scale(panel, (0, 1), (end, 0.8f))
                .Call(end, modal, m => m.OnHideAnimFinished)
                .Finish());
    }
}
