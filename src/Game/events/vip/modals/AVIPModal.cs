using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Window about the VIP levels. It drops in and darkens the screen below.</summary>
public abstract class AVIPModal : Component
{
    /// <summary>Moving part of the window.</summary>
    [Authored] internal CanvasGroup m_ModalGroup = null!;

    /// <summary>Darkens the screen behind the window.</summary>
    [Authored] internal Image m_Fade;
    [Authored] internal float m_FadeAlphaTarget = 0.75f;

    /// <summary>In seconds, like all durations here.</summary>
    [Authored] internal float m_FadeAlphaTime = 0.25f;

    /// <summary>Starting offset of the window.</summary>
    [Authored] internal Vector3 m_IntroModalGroupOffset = new(0, 750, 0);
    [Authored] internal float m_IntroTime = 1;
    [Authored] internal Ease m_IntroEase = Ease.OutBounce;

    /// <summary>Called once when the window is gone.</summary>
    private Action? m_OnCloseCallback;

    private protected bool m_Dismissing { get; private set; }

    public void Populate(Action? onClose)
    {
        m_OnCloseCallback = onClose;
        Fill();
    }

    /// <summary>Called by the close button and the back key. Repeated calls are ignored.</summary>
    public void DismissModal()
    {
        if (m_Dismissing)
            return;
        m_Dismissing = true;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        PlayOutro(End);
    }

    /// <param name="onComplete">
    /// Called with false when the window cannot be shown, and with true when it has closed.
    /// </param>
    private protected static void Open<TModal>(AssetPath path, Action<bool>? onComplete, string sound = "")
        where TModal : AVIPModal =>
        SceneUtils.PushAndFill<TModal>(
            path,
            modal =>
            {
                modal.Populate(() => InvokeUtils.ProtectedInvoke(onComplete, true));
                if (sound.Length > 0)
                    AudioManager.Instance.PlaySound(sound);
            },
            () => InvokeUtils.ProtectedInvoke(onComplete, false));

    private protected virtual void Fill() { }

    private protected virtual void PlayIntro()
    {
        Drop(m_ModalGroup, m_IntroModalGroupOffset);
        m_Fade.Colour = m_Fade.Colour.WithAlpha(0);
        m_Fade.TweenAlpha(m_FadeAlphaTarget, m_FadeAlphaTime).InRealTime();
    }

    /// <param name="whenGone">Called when nothing is visible any more.</param>
    private protected virtual void PlayOutro(Action whenGone)
    {
        var all = GetComponent<CanvasGroup>();
        if (all == null)
            whenGone();
        else
            all.TweenAlpha(0, m_FadeAlphaTime).InRealTime().OnEnd(whenGone);
    }

    private protected void Drop(CanvasGroup? group, Vector3 offset)
    {
        if (group == null)
            return;
        var place = group.SceneObject.Transform;
        place.LocalPosition = offset;
        // A click on a falling button counts as soon as the window rests.
        var raycaster = SceneObject.FindAbove<UIRaycaster>()!;
        raycaster.PushDisable();
        place.TweenLocalPosition(Vector3.Zero, m_IntroTime).WithEase(m_IntroEase).OnEnd(raycaster.PopDisable);
    }

    private protected virtual void End() => LeaveScene(Tell);

    /// <param name="then">Called with whether the scene is gone.</param>
    private protected void LeaveScene(Action<bool> then) =>
        SceneManager.Instance.PopScene(SceneObject.Scene, true, _ => then(true), () => then(false));

    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(DismissModal, popActionOnBackButtonPressed: false);

    protected override void Started() => PlayIntro();

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(DismissModal);

    private void Tell(bool isGone)
    {
        var callback = m_OnCloseCallback;
        m_OnCloseCallback = null;
        InvokeUtils.ProtectedInvoke(callback);
    }
}
