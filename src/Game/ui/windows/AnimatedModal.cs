using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A screen that plays a clip as it comes and one before it goes. Each calls back here at its end.</summary>
public class AnimatedModal : Component
{
    [Authored] internal ModalScenePath m_ModalScenePath;
    [Authored] internal bool m_CanRemoveScenePathDuringTransition = true;

    /// <summary>The modal takes its scene along, or without one its object.</summary>
    [Authored] internal bool m_RemoveOnceHidden;

    [Authored] internal bool m_AutoShow = true;

    /// <summary>Without a clip, or an animator, it is there at once.</summary>
    [Authored] internal string m_ShowAnimName = "";

    [Authored] internal string m_HideAnimName = "";

    /// <summary>None: the one on the same object.</summary>
    [Authored] internal Animator? m_Animator;

    public event Action? OnShown;

    /// <summary>Also its scene is gone then.</summary>
    public event Action? onHidden;

    public bool IsAnimating { get; private set; }

    public virtual void Show()
    {
        if (!Play(m_ShowAnimName, restarts: true))
            OnShowAnimFinished();
    }

    public virtual void Hide()
    {
        if (!Play(m_HideAnimName, restarts: false))
            OnHideAnimFinished();
    }

    public virtual void OnShowAnimFinished()
    {
        IsAnimating = false;
        InvokeUtils.ProtectedInvoke(OnShown);
    }

    public virtual void OnHideAnimFinished()
    {
        IsAnimating = false;
        if (m_RemoveOnceHidden && m_ModalScenePath.IsValid)
        {
            SceneManager.Instance.PopScene(
                new AssetPath(m_ModalScenePath.m_BundleName, m_ModalScenePath.m_SceneName),
                m_CanRemoveScenePathDuringTransition,
                _ => InvokeUtils.ProtectedInvoke(onHidden));
            return;
        }
        InvokeUtils.ProtectedInvoke(onHidden);
        if (m_RemoveOnceHidden)
            SceneObject.Destroy();
    }

    protected override void Created()
    {
        if (m_AutoShow)
            Show();
    }

    private bool Play(string state, bool restarts)
    {
        if (m_Animator == null)
            m_Animator = GetComponent<Animator>();
        if (m_Animator == null || state.Length == 0)
            return false;
        m_Animator.Play(state, restarts: restarts);
        IsAnimating = true;
        return true;
    }

    public struct ModalScenePath
    {
        public string? m_SceneName;
        public string? m_BundleName;

        public readonly bool IsValid => !string.IsNullOrEmpty(m_SceneName);
    }
}
