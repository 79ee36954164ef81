using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows which story progress is required, and leads to the next story level.</summary>
public sealed class VVENotEnoughProgressModal : Component
{
    [Authored] internal WindowMotion m_Window = null!;
    [Authored] internal Label m_TitleText;
    [Authored] internal Label m_BodyText;
    [Authored] internal Label m_ActionButtonText;

    private Action? m_OnDoneAction;

    /// <param name="onDone">Called when the player wants to go on, not when they close the window.</param>
    public static void Show(string locTitle, string bodyText, string playButtonText, Action? onDone) =>
        SceneUtils.PushAndFill<VVENotEnoughProgressModal>(
            ScenePaths.kVVENotEnoughProgressModal,
            modal =>
            {
                modal.m_TitleText.Text = locTitle;
                modal.m_BodyText.Text = bodyText;
                modal.m_ActionButtonText.Text = playButtonText;
                modal.m_OnDoneAction = onDone;
            },
            () => InvokeUtils.ProtectedInvoke(onDone));

    public void OnActionButtonPressed()
    {
        if (!m_Window.IsClosing)
            m_Window.Leave(() => InvokeUtils.ProtectedInvoke(m_OnDoneAction));
    }

    /// <summary>Called by the close button and the back key.</summary>
    public void OnCloseButtonPressed()
    {
        if (m_Window.IsClosing)
            return;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss");
        m_Window.Leave();
    }

    protected override void Enabled() => AndroidBackButtonManager.Instance.RegisterBackButtonAction(
        OnCloseButtonPressed, popActionOnBackButtonPressed: false);

    protected override void Started() => AudioManager.Instance.PlaySound("event:/sfx/store/piggy_bank_sequence_intro");

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButtonPressed);
}
