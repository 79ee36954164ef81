/*
 * Runs the window's four animations as a small state machine. The public methods pass their
 * direction and its opposite to Begin, which refuses or records the change and starts Move; when
 * the tween ends, OnMoved settles the state and then pops the scene or calls the callback.
 * CurrentTransition names the running animation, and CurrentTransitionState tells where the window
 * rests between them. An accepted reversal replaces the pending callback, so the interrupted
 * animation's callback is not called.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Opening and closing animations. An opposite animation may reverse one that is running.</remarks>
public sealed partial class ProgressModal
{
    private const float HiddenScale = 0.85f;
    private const float Seconds = 0.25f;

    /// <summary>Short, since its text and the town show through each other meanwhile.</summary>
    private const float FadeSeconds = 0.08f;

    private Action? m_OnTransitionCompleteCallback;
    private bool m_PopOnTransitionComplete;
    private Tween? m_Motion;
    /// <summary>
    /// True while this window holds a disable on the raycaster, so that each push is matched by a
    /// single pop.
    /// </summary>
    private bool m_KeepsOffClicks;

    public enum Transition
    {
        None,
        Intro,
        Outro,
        FadeIn,
        FadeOut,
    }

    public enum TransitionState
    {
        NotShowing,
        Transitioning,
        Showing,
    }

    public Transition CurrentTransition { get; private set; }

    public TransitionState CurrentTransitionState { get; private set; }

    /// <summary>
    /// Still true during an outro or fade-out; false only once the window rests hidden.
    /// </summary>
    public bool IsShowing =>
        CurrentTransition != Transition.None || CurrentTransitionState != TransitionState.NotShowing;

    public bool BeginIntroTransition(Action? onComplete) =>
        Begin(Transition.Intro, Transition.Outro, popOnComplete: false, onComplete, "event:/sfx/quest/quest_menu_invoke");

    /// <summary>Closes the scene afterwards.</summary>
    public bool BeginOutroTransition(Action? onComplete) =>
        Begin(Transition.Outro, Transition.Intro, popOnComplete: true, onComplete, Sounds + "modal_generic_transition_1");

    public bool BeginFadeInTransition(Action? onComplete) =>
        Begin(Transition.FadeIn, Transition.FadeOut, popOnComplete: false, onComplete, "");

    /// <param name="popOnComplete">Closes the scene afterwards.</param>
    /// <returns>False when it cannot start now.</returns>
    public bool BeginFadeOutTransition(bool popOnComplete, Action? onComplete) =>
        Begin(Transition.FadeOut, Transition.FadeIn, popOnComplete, onComplete, "");

    private bool Begin(
        Transition transition, Transition opposite, bool popOnComplete, Action? onComplete, string sound)
    {
        var comes = transition is Transition.Intro or Transition.FadeIn;
        var start = comes ? TransitionState.NotShowing : TransitionState.Showing;
        // Two ways in: the exact opposite is running, or nothing runs and the window rests where
        // this animation starts. A fade-out during the intro is therefore refused, since only an
        // outro reverses an intro.
        if (CurrentTransition != opposite
            && (CurrentTransition != Transition.None || CurrentTransitionState != start))
            return false;
        (CurrentTransition, CurrentTransitionState) = (transition, TransitionState.Transitioning);
        (m_OnTransitionCompleteCallback, m_PopOnTransitionComplete) = (onComplete, popOnComplete);
        // Slots stand still during each animation. OnMoved releases them only if the window has
        // come, so they also wait while it is faded out.
        m_QuestsUI.SlotManager.PauseMovement = true;
        m_All.TakesRays = comes;
        // Clicks on what has just come are kept.
        KeepOffClicks(comes);
        ShowCurrencyHudCanvas(transition != Transition.FadeOut);
        if (sound != "")
            AudioManager.Instance.PlaySound(sound);
        Move(comes, slides: transition is Transition.Intro or Transition.Outro);
        return true;
    }

    private void Move(bool comes, bool slides)
    {
        // Otherwise two tweens would pull at the same alpha and scale.
        m_Motion?.Kill();
        // Only a fully opaque window is reset. An intro that reverses an outro at alpha 0.4 goes
        // on from 0.4, although its scale starts again at HiddenScale.
        if (comes && CurrentTransition == Transition.Intro && m_All.Alpha >= 1)
            m_All.Alpha = 0;
        var scale = comes || !slides ? 1 : HiddenScale;
        if (comes)
            m_Panel.LocalScale = slides ? new(HiddenScale, HiddenScale, 1) : new(1, 1, 1);
        // Both tweens start together, so the alpha is done after 0.08 s but OnMoved waits 0.25 s
        // for the scale. That holds for fades too, where the scale merely stays at 1 or returns to
        // it.
        m_Motion = new Sequence()
            .Append(m_All.TweenAlpha(comes ? 1 : 0, FadeSeconds))
            .Join(m_Panel.TweenScale(scale, Seconds).WithEase(comes ? Ease.OutBack : Ease.InQuadratic))
            .OnEnd(() => OnMoved(comes))
            .InRealTime()
            .BoundTo(this);
    }

    private void KeepOffClicks(bool areOff)
    {
        var canvas = m_All.SceneObject.FindAbove<UIRaycaster>();
        // Without a raycaster the flag stays unchanged, so no pop can follow a push that did not
        // happen.
        if (m_KeepsOffClicks == areOff || canvas == null)
            return;
        m_KeepsOffClicks = areOff;
        if (areOff)
            canvas.PushDisable();
        else
            canvas.PopDisable();
    }

    private void OnMoved(bool isThere)
    {
        CurrentTransitionState = isThere ? TransitionState.Showing : TransitionState.NotShowing;
        KeepOffClicks(false);
        m_QuestsUI.SlotManager.PauseMovement = !isThere;
        if (CurrentTransition == Transition.Intro)
            SwrveManager.Instance.LogInAppPlacementEvent("TodoList.Open");
        // Taken out and cleared before the call, because the callback may begin another transition
        // and store its own. CurrentTransition becomes None first for the same reason: Begin would
        // otherwise refuse.
        var (callback, pops) = (m_OnTransitionCompleteCallback, m_PopOnTransitionComplete);
        (m_OnTransitionCompleteCallback, m_PopOnTransitionComplete) = (null, false);
        CurrentTransition = Transition.None;
        if (pops)
            SceneManager.Instance.PopScene(
                SceneObject.Scene, allowWhenTransitioning: true, _ => InvokeUtils.ProtectedInvoke(callback),
                () => InvokeUtils.ProtectedInvoke(callback));
        else
            InvokeUtils.ProtectedInvoke(callback);
    }
}
