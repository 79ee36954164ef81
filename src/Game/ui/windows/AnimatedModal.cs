/*
 * Takes a modal through showing and hiding, each by playing an Animator state or, if its name is
 * empty, by finishing at once. A played state must end by calling OnShowAnimFinished or
 * OnHideAnimFinished, as nothing else here does so; until then IsAnimating stays true and the
 * matching event is not raised. The end of hiding also removes the scene or the object if so
 * configured.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Screen with animations for showing and hiding, which must call back at their end.</summary>
public class AnimatedModal : Component
{
    [Authored] internal ModalScenePath m_ModalScenePath;
    [Authored] internal bool m_CanRemoveScenePathDuringTransition = true;

    /// <summary>Removes the scene once hidden, or the object if it has no scene.</summary>
    [Authored] internal bool m_RemoveOnceHidden;

    [Authored] internal bool m_AutoShow = true;

    /// <summary>Empty to appear at once.</summary>
    [Authored] internal string m_ShowAnimName = "";

    [Authored] internal string m_HideAnimName = "";
    [Authored] internal Animator m_Animator;

    public event Action? OnShown;

    /// <summary>Raised after its scene has been removed.</summary>
    public event Action? onHidden;

    public bool IsAnimating { get; private set; }

    public virtual void Show()
    {
        // They would lie over it.
        DismissAllMessageBubblesEvent.Post();
        if (!Play(m_ShowAnimName, restarts: true))
            OnShowAnimFinished();
    }

    public virtual void Hide()
    {
        // Unlike showing, this does not restart the state, so a repeated Hide lets a running exit
        // play on.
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
        // With a scene path the event waits for PopScene to call back. Otherwise it is raised
        // below, before Destroy, so that handlers still find the object.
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
        if (state.Length == 0)
            return false;
        m_Animator.Play(state, restarts: restarts);
        IsAnimating = true;
        return true;
    }

    public struct ModalScenePath
    {
        public string? m_SceneName;
        public string? m_BundleName;

        /// <summary>
        /// The scene name alone decides; the bundle name may be missing.
        /// </summary>
        public readonly bool IsValid => !string.IsNullOrEmpty(m_SceneName);
    }
}
