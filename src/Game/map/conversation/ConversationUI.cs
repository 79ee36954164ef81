/*
 * Opens and closes the conversation's text box and passes its button presses on. A Begin method
 * records the transition and its callback, blocks input and triggers the animation; the clip then
 * calls OnIntroTransitionFinished or OnOutroTransitionFinished, which lead to OnTransitionEnded
 * and the callback. Closing can take longer than its clip: if a quest card is open, Frame
 * completes it once the card is done. Text, name tag and flipping can be set independently of
 * this.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Text box of a conversation, with its buttons and the speaker's name.</summary>
public sealed partial class ConversationUI : Component
{
    private const string InfiniteVenue = "[INFINITE_VENUE]";

    [Authored] internal CanvasTransform m_DialogBG;
    [Authored] internal Label m_DialogText;
    [Authored] internal Label m_SpeakerNameText;
    [Authored] internal SceneObject m_SpeakerNameTag;

    /// <summary>Maximum distance of the name tag from its original position.</summary>
    [Authored] internal Vector2 m_MaxSpeakerNameTagTravelDist;

    [Authored] internal Animator m_Animator;

    /// <summary>Disabled while the box is opening or closing.</summary>
    [Authored] internal CanvasRayCaster m_CanvasRaycaster;

    /// <summary>Takes clicks beside the buttons, once the first line has been seen.</summary>
    [Authored] internal SceneObject m_Anywhere;

    private Transition m_Transition;
    /// <summary>
    /// Transitioning covers both directions; m_Transition tells which one is running.
    /// </summary>
    private TransitionState m_TransitionState;
    /// <summary>
    /// Belongs to the running transition. Reversing it midway replaces this callback without
    /// calling it.
    /// </summary>
    private Action? m_OnTransitionCompleteCallback;
    private CanvasTransform? m_SpeakerNameTagTransform;
    private Vector2 m_SpeakerNameTagOrigPos;

    public enum Transition
    {
        None = 0,
        Intro = 1,
        Outro = 2,
    }

    public enum TransitionState
    {
        NotShowing = 0,
        Transitioning = 1,
        Showing = 2,
    }

    public Action? OnSkipPressed { get; set; }

    public Action? OnNextPressed { get; set; }

    /// <returns>False when it is already shown; the callback is then not called.</returns>
    public bool BeginIntroTransition(Action? onComplete) =>
        CanBegin(Transition.Outro, TransitionState.NotShowing) && Begin(Transition.Intro, onComplete);

    /// <returns>False when it is already hidden; the callback is then not called.</returns>
    public bool BeginOutroTransition(Action? onComplete) =>
        CanBegin(Transition.Intro, TransitionState.Showing) && Begin(Transition.Outro, onComplete);

    /// <summary>
    /// The venue name is looked up only if the text contains the placeholder.
    /// </summary>
    public void SetDialogText(string text) => m_DialogText.Text = text.Contains(InfiniteVenue)
        ? text.Replace(InfiniteVenue, InfiniteQuickPlayLevelSelector.GetVenueName())
        : text;

    public void SetSpeakerNameText(string text) => m_SpeakerNameText.Text = text;

    public void SetNameTagVisible(bool visible) => GameObjectUtils.LazySetActive(m_SpeakerNameTag, visible);

    public void SetDialogBGFlipped(bool flipped)
    {
        // Taking the absolute value first makes the result independent of the current side: an X
        // of -1 becomes 1 when unflipped, and stays -1 when flipped.
        var scale = m_DialogBG.LocalScale;
        m_DialogBG.LocalScale = scale with { X = flipped ? -Math.Abs(scale.X) : Math.Abs(scale.X) };
    }

    /// <param name="position">Position of the speaker on the canvas.</param>
    public void PositionNameTagAsCloseAsPossibleTo(Vector2 position)
    {
        if (m_SpeakerNameTagTransform == null)
            return;
        // Projects the speaker's position onto the line the tag may travel, and clamps it to the
        // ends. With a start of (0, 0) and a travel of (100, 0), a speaker at (60, 40) puts the
        // tag at (60, 0), one at (250, 40) at (100, 0), and one at (-30, 0) leaves it at the
        // start.
        var (start, way) = (m_SpeakerNameTagOrigPos, m_MaxSpeakerNameTagTravelDist);
        var length = way.Length();
        // A zero travel distance would otherwise divide by zero; the tag then stays at its start.
        var direction = length > 0 ? way / length : default;
        m_SpeakerNameTagTransform.AnchoredPosition =
            start + Math.Clamp(Vector2.Dot(position - start, direction), 0, length) * direction;
    }

    public void HandleNextButtonPressed() => InvokeUtils.ProtectedInvoke(OnNextPressed);

    public void HandleSkipButtonPressed()
    {
        InvokeUtils.ProtectedInvoke(OnSkipPressed);
        var analytics = VeskaAnalyticsManager.Instance;
        analytics.LogPassthroughEvent(
            "PROG", "CONVERSATION_SKIP", $"{analytics.GetPassthroughVar(ConversationLoader.kLoadedVar)}");
    }

    /// <summary>Called by the animation clip.</summary>
    public void OnIntroTransitionFinished()
    {
        // State and input are set before OnTransitionEnded, so that the callback finds the box
        // fully open.
        m_TransitionState = TransitionState.Showing;
        SetTakesInput(true);
        OnTransitionEnded();
    }

    /// <summary>Called by the animation clip.</summary>
    public void OnWordsSeen() => m_Anywhere.IsActive = true;

    /// <summary>Called by the animation clip. Waits for an open quest card to close first.</summary>
    public void OnOutroTransitionFinished()
    {
        // While this is set, m_Transition remains Outro, and Frame checks each time whether the
        // card has closed.
        m_BlockOutroTransitionEndForToaster = IsShowingToaster;
        if (m_BlockOutroTransitionEndForToaster)
            DismissToaster();
        else
            HandleOutroTransitionFinished();
    }

    public void HandleOutroTransitionFinished()
    {
        m_TransitionState = TransitionState.NotShowing;
        OnTransitionEnded();
    }

    public void OnTransitionEnded()
    {
        m_Transition = Transition.None;
        // Transition and callback are cleared before the call, because the callback may begin
        // another transition, whose own callback must not be erased afterwards.
        var onComplete = m_OnTransitionCompleteCallback;
        m_OnTransitionCompleteCallback = null;
        InvokeUtils.ProtectedInvoke(onComplete);
    }

    protected override void Created()
    {
        m_SpeakerNameTagTransform = (CanvasTransform)m_SpeakerNameTag.Transform;
        // Read before the tag is first moved, since every later position is measured from here.
        m_SpeakerNameTagOrigPos = m_SpeakerNameTagTransform.AnchoredPosition;
    }

    protected override void Frame()
    {
        if (m_BlockOutroTransitionEndForToaster && !IsShowingToaster)
        {
            m_BlockOutroTransitionEndForToaster = false;
            HandleOutroTransitionFinished();
        }
        UpdateToasters();
    }

    /// <summary>
    /// A transition may begin from rest at the matching state, or reverse the opposite one midway.
    /// An intro thus starts when the box is hidden or closing, but not when it is opening or shown.
    /// </summary>
    private bool CanBegin(Transition opposite, TransitionState from) =>
        m_Transition == opposite || m_Transition == Transition.None && m_TransitionState == from;

    private bool Begin(Transition transition, Action? onComplete)
    {
        (m_Transition, m_TransitionState) = (transition, TransitionState.Transitioning);
        m_OnTransitionCompleteCallback = onComplete;
        // Input stays off until an intro finishes; an outro leaves it off.
        SetTakesInput(false);
        // The enum member's name is the trigger's name, so the animator needs triggers called
        // Intro and Outro, and renaming a member breaks the link.
        m_Animator.SetTrigger(transition.ToString());
        return true;
    }

    private void SetTakesInput(bool takesInput) => m_CanvasRaycaster.IsEnabled = takesInput;
}
