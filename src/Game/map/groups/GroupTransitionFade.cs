/*
 * Chains two FadeInOut components: the first fades the active state out and calls ShowNewState,
 * which switches the states and lets the second fade the new one in. Without an active old state,
 * the first step is skipped. EndNowAndDelete serves as regular end, as interruption and as exit
 * for an unknown name, so the caller's callback runs in each of these cases.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Fades the old state out, then the new one in.</summary>
public sealed class GroupTransitionFade : GroupTransition
{
    /// <summary>
    /// Seconds for each of the two fades; a change with both takes about 1 second.
    /// </summary>
    private const float TransitionTime = 0.5f;

    private string m_NewStateName = "";
    private SceneObject? m_NewState;
    private string m_ChangeSfx = "";
    private Action? m_OnComplete;
    private FadeInOut? m_OldStateFade;
    private FadeInOut? m_NewStateFade;

    public override void SelectState(string stateName, Action? onComplete, string changeSfx)
    {
        (m_NewStateName, m_OnComplete, m_ChangeSfx) = (stateName, onComplete, changeSfx);
        m_NewState = SceneObject.Children.LastOrDefault(child => child.Name == stateName);
        if (m_NewState == null)
        {
            DebugUtils.LogError("unknown new state", maxRepetitions: 1);
            EndNowAndDelete();
            return;
        }
        var selector = GetComponent<GroupSelector>();
        var oldName = selector == null ? "" : selector.StateName;
        var oldState = SceneObject.Children.LastOrDefault(child => child.Name == oldName);
        if (oldState == null || !oldState.IsActive)
        {
            ShowNewState();
            return;
        }
        m_OldStateFade = oldState.AddComponent<FadeInOut>();
        m_OldStateFade.Init(false, TransitionTime, true, ShowNewState);
    }

    public override void EndNowAndDelete()
    {
        // Either may be null, since there may have been no old state or the new one may not have
        // started to fade in.
        foreach (var fade in new[] { m_OldStateFade, m_NewStateFade })
        {
            if (fade == null)
                continue;
            fade.InstantChage(true, true);
            fade.DestroySelf();
        }
        DeleteThen(m_OnComplete);
    }

    private void ShowNewState()
    {
        // A fade that reports back after the transition was destroyed must not switch the states
        // any more.
        if (this == null || m_NewState == null)
            return;
        m_NewStateFade = m_NewState.AddComponent<FadeInOut>();
        GroupSelector.InstantSelectState(SceneObject, m_NewStateName, m_ChangeSfx, hideOthers: true);
        GroupSelector.PlayFXForState(SceneObject, m_NewStateName);
        m_NewStateFade.Init(true, TransitionTime, true, EndNowAndDelete);
    }
}
