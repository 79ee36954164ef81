/*
 * Runs a card through INTRO, FULLY_SHOWING, OUTRO and DONE. Animation callbacks report the end of
 * the slide-in and slide-out, while Frame counts down the minimum display time and starts the
 * slide-out. Dismiss only records a request, so it may come at any time, even during the intro,
 * and waits until Frame finds both conditions met.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Card that slides in during a conversation. It destroys itself after sliding out.</summary>
public sealed class ConversationUIToaster : Component
{
    [Authored] internal AsyncImageLAF m_Icon;
    [Authored] internal Label m_Title;
    [Authored] internal Label m_Description;
    [Authored] internal Animator m_Animator;

    /// <summary>Seconds since its creation.</summary>
    [Authored] internal float m_MinDisplayTime = 1.25f;

    private bool m_DismissRequested;
    private float m_MinDisplayTimeLeft;
    private bool m_HasPlayedSfx;

    public enum State
    {
        INTRO = 0,
        FULLY_SHOWING = 1,
        OUTRO = 2,
        DONE = 3,
    }

    public State CurrentState { get; private set; }

    public void Populate(AssetPath iconPath, string titleText, string descriptionText)
    {
        m_Icon.SetSpriteAsync(iconPath);
        m_Title.Text = titleText;
        m_Description.Text = descriptionText;
    }

    /// <summary>Hides the card once it has slid in and its minimum display time is over.</summary>
    public void Dismiss() => m_DismissRequested = true;

    /// <summary>Called by the animation.</summary>
    public void OnIntroAnimComplete() => CurrentState = State.FULLY_SHOWING;

    /// <summary>Called by the animation.</summary>
    public void OnOutroAnimComplete()
    {
        CurrentState = State.DONE;
        SceneObject.Destroy();
    }

    protected override void Created() => m_MinDisplayTimeLeft = m_MinDisplayTime;

    protected override void Frame()
    {
        // Clamped so that the comparison with 0 below is exact: 0.01 left minus a frame of 0.016
        // gives 0, not -0.006.
        m_MinDisplayTimeLeft = Math.Max(m_MinDisplayTimeLeft - Runtime.Clock.FrameTime, 0);
        if (m_DismissRequested && m_MinDisplayTimeLeft == 0 && CurrentState == State.FULLY_SHOWING)
        {
            m_DismissRequested = false;
            // Leaving FULLY_SHOWING here keeps a further Dismiss from starting the slide-out
            // again.
            CurrentState = State.OUTRO;
            m_Animator.SetFlag("Outro", true);
        }
        // The sounds play once, in the first frame of the intro without a pending request. A card
        // dismissed before its first frame still slides in, but silently.
        if (m_HasPlayedSfx || m_DismissRequested || CurrentState != State.INTRO)
            return;
        m_HasPlayedSfx = true;
        AudioManager.Instance.PlaySound("event:/sfx/map/common_ui/new_task_slideout");
        AudioManager.Instance.PlaySound("event:/sfx/quest_stingers/new_quest_vocal");
    }
}
