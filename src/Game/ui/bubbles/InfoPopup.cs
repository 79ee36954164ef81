/*
 * Scales a popup in, keeps it for a while and scales it out again. Show and Dismiss both go
 * through Change, which replaces the running tween and sets Intro or Outro at once; the end of the
 * tween then sets Showing or Hidden. Frame counts down only in Showing, so with the default times
 * the popup is visible for about 0.75 + 3 + 0.75 = 4.5 seconds. The back button dismisses it, too.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Small popup next to an object that closes by itself. Times are in seconds.</summary>
public sealed class InfoPopup : Component
{
    /// <summary>Object that is scaled when opening and closing.</summary>
    [Authored] internal Transform m_TransformRoot;

    [Authored] internal Transform m_ViewRoot;
    [Authored] internal float m_IntroTweenTime = 0.75f;
    [Authored] internal float m_OutroTweenTime = 0.75f;

    /// <summary>Negative to stay open.</summary>
    [Authored] internal float m_AutoDismissAfterDuration = 3;

    [Authored] internal Label m_text;
    [Authored] internal string m_ShowSound = "";
    [Authored] internal string m_DismissSound = "";

    private Tween? m_Tween;
    private float m_TimeTillAutoDismiss;

    public enum State
    {
        Hidden = 0,
        Intro = 1,
        Showing = 2,
        Outro = 3,
    }

    public State CurrentState { get; private set; }

    /// <param name="text">Empty to keep the current text.</param>
    /// <returns>False when it is already open.</returns>
    public bool Show(string text)
    {
        // A refused call leaves the text and the timer as they are. Outro is let through, so a
        // closing popup can be reopened.
        if (CurrentState is State.Intro or State.Showing)
            return false;
        if (text.Length > 0)
            m_text.Text = text;
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnBackButton, true);
        return Change(State.Intro, 1, m_IntroTweenTime, m_ShowSound, () =>
        {
            CurrentState = State.Showing;
            m_TimeTillAutoDismiss = m_AutoDismissAfterDuration;
        });
    }

    /// <returns>False when it is already closed or closing.</returns>
    public bool Dismiss()
    {
        // Done before the state is checked, so the back button action is removed even if the popup
        // is already closed or closing.
        AndroidBackButtonManager.UnregisterBackButtonAction(OnBackButton);
        // Change returns true, so the result depends on the state alone.
        return CurrentState is not (State.Hidden or State.Outro) && Change(State.Outro, 0, m_OutroTweenTime, m_DismissSound, () =>
        {
            CurrentState = State.Hidden;
            SceneNodeView.SetActive(m_ViewRoot, false);
        });
    }

    protected override void Created()
    {
        SceneNodeView.SetActive(m_ViewRoot, false);
        // The first intro grows from this scale. Z stays 1, as in SetScale.
        m_TransformRoot.LocalScale = new(0, 0, 1);
    }

    protected override void Frame()
    {
        if (CurrentState != State.Showing || m_AutoDismissAfterDuration < 0)
            return;
        m_TimeTillAutoDismiss = Math.Max(m_TimeTillAutoDismiss - Runtime.Clock.FrameTime, 0);
        // A duration of 0 closes the popup in the first frame of Showing.
        if (m_TimeTillAutoDismiss == 0)
            Dismiss();
    }

    protected override void Destroyed()
    {
        AndroidBackButtonManager.UnregisterBackButtonAction(OnBackButton);
        m_Tween?.Kill();
    }

    private void OnBackButton() => Dismiss();

    private bool Change(State state, float scale, float seconds, string sound, Action onEnd)
    {
        // An old tween left running would write the same scale, and its end would overwrite the
        // new state: that of an outro would hide the view during a new intro.
        m_Tween?.Kill();
        if (sound.Length > 0)
            AudioManager.Instance.PlaySound(sound);
        CurrentState = state;
        // Needed for the intro, since the view is inactive while Hidden. It is switched off only
        // after the outro has ended.
        SceneNodeView.SetActive(m_ViewRoot, true);
        var root = m_TransformRoot;
        m_Tween = Tween.Value(() => root.LocalScale.X, SetScale, scale, seconds).WithEase(Ease.InOutBack).OnEnd(onEnd);
        return true;

        // The easing curve overshoots below 0.
        void SetScale(float value) => root.LocalScale = new(Math.Max(value, 0), Math.Max(value, 0), 1);
    }
}
