/*
 * Builds one shared set of clips that slide or fade a whole screen in, or slide it out to a side.
 * The clips are drafted on a sample screen, and apart from Stay each ends with a call to its
 * ScreenTransitionAnimator: OnAnimationT1 after coming in, OnAnimationT0 after leaving.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Opening and closing animations of whole screens. All screens share one asset.</summary>
internal static class ScreenTransitions
{
    private const float Milliseconds = 420;

    /// <summary>
    /// Both offsets exceed the 1600 by 1000 drawing area, so a screen of that size is wholly
    /// outside it at the far end of a slide.
    /// </summary>
    private static readonly Vector2 s_Side = new(2600 * Pane.Unit, 0);
    private static readonly Vector2 s_Above = new(0, 1400 * Pane.Unit);

    /// <summary>
    /// Has to stay below the two offsets: static initialisers run in textual order, and Make would
    /// otherwise read them as zero.
    /// </summary>
    public static AnimatorData Data { get; } = Make();

    private static AnimatorData Make()
    {
        var screen = SceneObject.Draft("Screen", null, new CanvasTransform());
        screen.AddComponent<CanvasGroup>();
        var transition = screen.AddComponent<ScreenTransitionAnimator>();
        return new AnimatorData()
            .AddState("Stay", new ClipDraft(screen).Finish())
            .AddState("EnterScreenTop", Enter(s_Above))
            .AddState("EnterScreenBottom", Enter(-s_Above))
            .AddState("EnterScreenLeft", Enter(-s_Side))
            .AddState("EnterScreenRight", Enter(s_Side))
            .AddState("FadeIn", new ClipDraft(screen)
                .Fade(screen, (0, 0), (Milliseconds, 1))
                .Call(Milliseconds, transition, t => t.OnAnimationT1)
                .Finish())
            .AddState("ExitScreenLeft", Exit(-s_Side))
            .AddState("ExitScreenRight", Exit(s_Side));

        AnimationClip Enter(Vector2 from) => new ClipDraft(screen)
            .Move(screen, (0, from), (Milliseconds, Vector2.Zero))
            .Call(Milliseconds, transition, t => t.OnAnimationT1)
            .Finish();

        AnimationClip Exit(Vector2 to) => new ClipDraft(screen)
            .Move(screen, (0, Vector2.Zero), (Milliseconds, to))
            .Call(Milliseconds, transition, t => t.OnAnimationT0)
            .Finish();
    }
}
