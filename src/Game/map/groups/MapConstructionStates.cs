/*
 * Drives the figure, balloons and sound loop of a construction through its stages. ShowIntro and
 * ShowReveal store a callback and start an animation; its end arrives in OnIntroComplete or
 * OnRevealComplete, either from SkeletonUtils or through OnLabelEnded. Those methods take the
 * callback out of its field before running it, so it runs once. Disabled runs callbacks that are
 * still waiting, so that callers are not left hanging.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Stages of a construction in town: intro, progress, ready and reveal.</summary>
public sealed class MapConstructionStates : Component
{
    private const float LoopFadeTime = 1;

    [Authored] internal string constructionAudioLoop = "";
    [Authored] internal SceneObject constructionRoot;

    /// <summary>Parent of the objects that show the construction is ready.</summary>
    [Authored] internal SceneObject balloonRoot;

    [Authored] internal SkeletonAnimation constructionState;

    // Animation names.
    [Authored] internal string constructionLabel = "";
    [Authored] internal string constructionRevealLabel = "";
    [Authored] internal string balloonLabel = "";
    [Authored] internal string balloonReleaseLabel = "";

    private Action? m_OnIntroComplete;
    private Action? m_OnRevealComplete;
    private AudioEventInstance? m_ConstructionAudioInstance;

    /// <summary>
    /// Without a construction label, intro, idle and ready show nothing. ShowReveal does not check
    /// this, because it depends on its own label.
    /// </summary>
    private bool IsValid => constructionLabel.Length > 0;

    /// <param name="onComplete">Called after the animation has played once.</param>
    public void ShowIntro(Action? onComplete)
    {
        if (!IsValid)
        {
            InvokeUtils.ProtectedInvoke(onComplete);
            return;
        }
        m_OnIntroComplete = onComplete;
        constructionRoot.IsActive = true;
        StartConstructionAudioLoop();
        // When Play returns false, no end of animation is awaited and the callback runs right
        // away.
        if (!SkeletonUtils.Play(constructionState, constructionLabel, OnIntroComplete))
            OnIntroComplete("");
    }

    public void ShowIdle()
    {
        if (!IsValid)
            return;
        constructionRoot.IsActive = true;
        SkeletonUtils.Play(constructionState, constructionLabel, null);
        StartConstructionAudioLoop();
    }

    public void ShowReady()
    {
        if (!IsValid)
            return;
        constructionRoot.IsActive = true;
        SkeletonUtils.Play(constructionState, constructionLabel, null);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_3");
        PlayBalloons(balloonLabel);
        StopConstructionAudioLoop();
    }

    /// <param name="onComplete">Called when the construction has disappeared.</param>
    public void ShowReveal(Action? onComplete)
    {
        PlayBalloons(balloonReleaseLabel);
        StopConstructionAudioLoop();
        // Added rather than assigned, so a second reveal keeps the callback of the first and both
        // run at the end. ShowIntro, in contrast, replaces its callback.
        m_OnRevealComplete += onComplete;
        if (constructionRevealLabel.Length > 0)
        {
            constructionRoot.IsActive = true;
            AudioManager.Instance.PlaySound("event:/sfx/map/common_ui/map_object_construction_finish");
            if (SkeletonUtils.Play(constructionState, constructionRevealLabel, OnRevealComplete))
                return;
        }
        // Reached when there is no reveal label or Play returned false. The object is then hidden
        // and the callback runs immediately.
        OnRevealComplete("");
    }

    public void OnIntroComplete(string animationName)
    {
        // The field is cleared before the call, so a callback that starts another intro can store
        // a new one without losing it.
        var onComplete = m_OnIntroComplete;
        m_OnIntroComplete = null;
        InvokeUtils.ProtectedInvoke(onComplete);
    }

    public void OnRevealComplete(string animationName)
    {
        // Must be cleared before the object is deactivated, because Disabled runs whatever is
        // still stored and would call it a second time.
        var onComplete = m_OnRevealComplete;
        m_OnRevealComplete = null;
        SceneObject.IsActive = false;
        InvokeUtils.ProtectedInvoke(onComplete);
    }

    /// <summary>Handles the end of frame animations.</summary>
    public void OnLabelEnded(FlashAnimController controller, string labelName)
    {
        if (labelName == constructionLabel)
            OnIntroComplete(labelName);
        else if (labelName == constructionRevealLabel)
            OnRevealComplete(labelName);
    }

    public void StartConstructionAudioLoop()
    {
        // The comparison with true covers both a missing and a finished instance. ShowIdle after
        // ShowIntro therefore does not put a second loop over the first.
        if (constructionAudioLoop.Length > 0 && m_ConstructionAudioInstance?.IsPlaying() != true)
            m_ConstructionAudioInstance = AudioManager.Instance.PlaySound(constructionAudioLoop, obj: constructionRoot);
    }

    public void StopConstructionAudioLoop()
    {
        m_ConstructionAudioInstance?.Stop(LoopFadeTime);
        // Dropped without waiting for the fade, so a new loop can start while the old one fades
        // out.
        m_ConstructionAudioInstance = null;
    }

    /// <summary>Calls pending callbacks when the component is disabled.</summary>
    protected override void Disabled()
    {
        StopConstructionAudioLoop();
        // Joins both callbacks, intro first, before the fields are emptied.
        var onComplete = m_OnIntroComplete + m_OnRevealComplete;
        (m_OnIntroComplete, m_OnRevealComplete) = (null, null);
        InvokeUtils.ProtectedInvoke(onComplete);
    }

    private void PlayBalloons(string label)
    {
        // An empty label leaves the balloons as they are, without activating their parent.
        if (label.Length == 0)
            return;
        balloonRoot.IsActive = true;
        SkeletonUtils.TryPlay(balloonRoot.FindAllBelow<SkeletonAnimation>(), label, looping: true);
    }
}
