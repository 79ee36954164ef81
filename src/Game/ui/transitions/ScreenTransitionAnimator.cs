using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Animates a screen when it appears, and on request when it leaves.</summary>
public sealed class ScreenTransitionAnimator : Component
{
    [Authored] internal Animator m_Animator;
    [Authored] internal SequenceType m_IntroSequence;

    /// <summary>Skips the animation while another scene covers this one.</summary>
    [Authored] internal bool m_OnlyPlayWhenTopOfSceneStack = true;

    private Action? m_OnTransitionT0Complete;
    private Action? m_OnTransitionT1Complete;

    public enum SequenceType
    {
        SlideTop,
        SlideBottom,
        Fade,
        None,
        SlideLeft,
        SlideRight,
    }

    public Animator Animator => m_Animator;

    /// <param name="reCheckAfterOneTick">If covered, checks again in the next frame.</param>
    public void PerformIntro(bool reCheckAfterOneTick)
    {
        if (!m_OnlyPlayWhenTopOfSceneStack || !IsCovered())
            DoPerformIntro(m_IntroSequence, null);
        else if (reCheckAfterOneTick)
            DelayedCallbackExecutor.Instance.Add(RecheckIntro, 0f);
    }

    public void DoPerformIntro(SequenceType sequence, Action? onComplete)
    {
        m_OnTransitionT1Complete = onComplete;
        Play(sequence switch
        {
            SequenceType.SlideTop => "EnterScreenTop",
            SequenceType.SlideBottom => "EnterScreenBottom",
            SequenceType.Fade => "FadeIn",
            SequenceType.SlideLeft => "EnterScreenRight",
            SequenceType.SlideRight => "EnterScreenLeft",
            _ => null,
        });
    }

    /// <summary>
    /// Only sideways slides have an outro. For others nothing happens, and the callback is not called.
    /// </summary>
    public void DoPerformOutro(SequenceType sequence, Action? onComplete)
    {
        m_OnTransitionT0Complete = onComplete;
        Play(sequence switch
        {
            SequenceType.SlideLeft => "ExitScreenLeft",
            SequenceType.SlideRight => "ExitScreenRight",
            _ => null,
        });
    }

    /// <summary>Called by outro animations.</summary>
    public void OnAnimationT0() => Complete(ref m_OnTransitionT0Complete);

    /// <summary>Called by intro animations.</summary>
    public void OnAnimationT1() => Complete(ref m_OnTransitionT1Complete);

    protected override void Enabled()
    {
        var setter = SceneObject.FindAbove<ScreenTransitionTypeSetter>();
        if (setter != null)
            m_IntroSequence = setter.m_TransitionType;
        PerformIntro(reCheckAfterOneTick: true);
    }

    private static void Complete(ref Action? callback)
    {
        var completed = callback;
        callback = null;
        completed?.Invoke();
    }

    private void RecheckIntro()
    {
        if (this != null && IsOn)
            PerformIntro(reCheckAfterOneTick: false);
    }

    /// <summary>Returns whether another scene lies on top.</summary>
    private bool IsCovered() => Runtime.Scenes.All.SkipLast(1).Contains(SceneObject.Scene);

    private void Play(string? state)
    {
        if (state is not null)
            m_Animator.Play(state);
    }
}
