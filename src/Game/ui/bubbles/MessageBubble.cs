/*
 * Shows a message through animator states and hides it after a delay. DisplayMessage plays the
 * show animation and announces itself through a static event, on which the other enabled bubbles
 * hide. When the animator reaches the displayed state, MessageBubbleDisplayed reports it and the
 * timer starts; its end, the back button or another bubble leads to HideBubble. That also returns
 * a pooled bubble to its pool.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Speech bubble with an explanation. Only one can be visible at a time.</summary>
public sealed partial class MessageBubble : Component
{
    /// <summary>Seconds after the bubble has appeared.</summary>
    private const float kDisplayMessageTime = 3;

    /// <summary>
    /// Displayed shares the constant of MessageBubbleDisplayed, so that IsOpen and the start of the
    /// timer depend on the same state name.
    /// </summary>
    private const string Showing = "ShowBubble", Displayed = MessageBubbleDisplayed.State, Hiding = "HideBubble";

    [Authored] internal Animator m_Animator;
    [Authored] internal Label m_Message;
    [Authored] internal CanvasTransform m_Bubble, m_Tip;
    [Authored] internal float m_DisplayTime = kDisplayMessageTime;

    private Routine? m_HideBubbleAfterDelay;

    /// <summary>Raised by each bubble that shows a message.</summary>
    [PerGame]
    public static partial event Action<MessageBubble> MessageDisplayedEvent;

    /// <summary>Pool to which it returns when hidden; null for a bubble that belongs to its screen.</summary>
    internal MessageBubblePool? BubblePool { get; set; }

    internal bool IsOpen => m_Animator.CurrentState()?.Name is Showing or Displayed;

    public void DisplayMessage(string message)
    {
        StopTimer();
        m_Message.Text = message;
        // Without a canvas above it, the bubble keeps its authored position.
        if (SceneObject.FindAbove<Canvas>() is var canvas && canvas != null)
            Tooltip.KeepInView(Transform, m_Bubble, m_Tip, (CanvasTransform)canvas.Root.Transform);
        m_Animator.Play(Showing);
        // Removes the action of an earlier message, since a bubble may be shown again before it
        // was hidden.
        AndroidBackButtonManager.UnregisterBackButtonAction(HideBubble);
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(HideBubble, popActionOnBackButtonPressed: true);
        InvokeUtils.ProtectedInvoke(MessageDisplayedEventListeners, this);
        AudioManager.Instance.PlaySound("event:/sfx/store/store_info_bubble");
    }

    /// <summary>
    /// Can also be called while nothing is shown, as when another bubble opens. The hide animation
    /// is skipped then, but the rest still runs.
    /// </summary>
    public void HideBubble()
    {
        AndroidBackButtonManager.UnregisterBackButtonAction(HideBubble);
        StopTimer();
        if (IsOpen)
            m_Animator.Play(Hiding);
        if (BubblePool != null)
            BubblePool.PutBubbleBackInPool(this);
    }

    protected override void Enabled()
    {
        MessageDisplayedEvent += OnMessageDisplayedEventFunc;
        MessageBubbleDisplayed.OnBubbleDisplayed += OnBubbleDisplayedFunc;
    }

    protected override void Disabled()
    {
        MessageDisplayedEvent -= OnMessageDisplayedEventFunc;
        MessageBubbleDisplayed.OnBubbleDisplayed -= OnBubbleDisplayedFunc;
        AndroidBackButtonManager.UnregisterBackButtonAction(HideBubble);
        // A disabled bubble must not be hidden later by a timer from before.
        StopTimer();
    }

    private void OnMessageDisplayedEventFunc(MessageBubble bubble)
    {
        // The event also reaches its sender, which would otherwise hide its own new message.
        if (bubble != this)
            HideBubble();
    }

    private void OnBubbleDisplayedFunc(Animator animator)
    {
        // The event is shared by all bubbles, so reports from other animators are ignored.
        if (animator != m_Animator)
            return;
        StopTimer();
        m_HideBubbleAfterDelay = StartRoutine(HideAfterDelay(m_DisplayTime));
    }

    private IEnumerator<Wait> HideAfterDelay(float delay)
    {
        yield return Wait.Seconds(delay);
        // HideBubble stops this very routine, which does no harm because nothing follows the call.
        HideBubble();
    }

    /// <summary>Stops the old timer, which would otherwise hide the next message.</summary>
    private void StopTimer()
    {
        m_HideBubbleAfterDelay?.Stop();
        m_HideBubbleAfterDelay = null;
    }
}
