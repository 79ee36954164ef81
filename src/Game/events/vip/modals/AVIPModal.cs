using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A window around the VIP levels. It drops in, and darkens what lies below.</summary>
public abstract class AVIPModal : Component
{
    /// <summary>The window itself.</summary>
    [Authored] internal CanvasGroup m_ModalGroup = null!;

    /// <summary>Lies behind it.</summary>
    [Authored] internal Image? m_Fade;
    [Authored] internal float m_FadeAlphaTarget = 0.75f;

    /// <summary>Seconds, as all times.</summary>
    [Authored] internal float m_FadeAlphaTime = 0.25f;

    /// <summary>From where it comes.</summary>
    [Authored] internal Vector3 m_IntroModalGroupOffset = new(0, 750, 0);
    [Authored] internal float m_IntroTime = 1;
    [Authored] internal Ease m_IntroEase = Ease.OutBounce;

    /// <summary>Whoever has opened it hears once that it is gone.</summary>
    private Action? m_OnCloseCallback;

    private protected bool m_Dismissing { get; private set; }

    public void Populate(Action? onClose)
    {
        m_OnCloseCallback = onClose;
        Fill();
    }

    /// <summary>Also for the back key. Only the first time counts.</summary>
    public void DismissModal()
    {
        if (m_Dismissing)
            return;
        m_Dismissing = true;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        PlayOutro(End);
    }

    /// <param name="onComplete">False when it cannot be shown, true when it is gone again.</param>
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
        if (m_Fade == null)
            return;
        m_Fade.Colour = m_Fade.Colour.WithAlpha(0);
        m_Fade.TweenAlpha(m_FadeAlphaTarget, m_FadeAlphaTime).InRealTime();
    }

    /// <param name="whenGone">Nothing is seen any more.</param>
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
        place.TweenLocalPosition(Vector3.Zero, m_IntroTime).WithEase(m_IntroEase);
    }

    private protected virtual void End() => LeaveScene(Tell);

    /// <param name="then">Whether the scene is gone.</param>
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
