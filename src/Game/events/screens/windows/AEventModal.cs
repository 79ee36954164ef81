/*
 * Holds what the event windows share: opening, filling, closing and the back key. A derived class
 * calls Show, whose fill callback passes the run and texts to Fill once the scene is there. From
 * then on Frame watches IsOutdated and closes the window when it turns true. Buttons, back key and
 * Frame all end in BeginClosing, which lets only the first of them through.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Window about one run of an event: picture, text, remaining time and a button.</summary>
public abstract class AEventModal : Component
{
    [Authored] internal WindowMotion m_Window = null!;
    [Authored] internal Label m_TitleText;
    [Authored] internal Label m_BodyText;
    [Authored] internal Label m_ActionButtonText;
    [Authored] internal MarrowickUITimer m_Timer;
    [Authored] internal AsyncImageLAF m_EventImage;

    /// <summary>
    /// Null until Fill runs; Frame checks for that before it asks IsOutdated.
    /// </summary>
    private protected LTEventInstance? m_EventInstance { get; private set; }

    private protected static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    public abstract void OnActionButtonPressed();

    /// <summary>Called by the close button and the back key.</summary>
    public virtual void OnCloseButtonPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss");
        BeginClosing(null);
    }

    /// <param name="onDone">Called when the window is open or has failed to open.</param>
    private protected static void Show<TModal>(
        AssetPath scene, LTEventInstance? instance, Action<TModal, LTEventInstance> fill, Action? onDone)
        where TModal : AEventModal
    {
        // Each way out of this method has to reach Finish, because the caller waits for onDone
        // whether or not a window opened.
        if (!LTEventInstance.IsValid(instance))
        {
            Finish();
            return;
        }
        if (MapSceneManager.InstanceOrNull?.IsCutsceneInProgress == true)
        {
            DebugUtils.LogError("Can't open the event intro/outro modal if a cutscene is in progress!");
            Finish();
            return;
        }
        SceneUtils.PushAndFill<TModal>(
            scene,
            modal =>
            {
                // The finally reports completion even if fill throws, so a caller waiting on
                // onDone is not left hanging.
                try
                {
                    fill(modal, instance!);
                }
                finally
                {
                    Finish();
                }
            },
            Finish);

        void Finish() => InvokeUtils.ProtectedInvoke(onDone);
    }

    /// <param name="secondsLeft">0 hides the timer.</param>
    private protected void Fill(
        LTEventInstance instance, string bodyId, string buttonId, AssetInfo? image, double secondsLeft)
    {
        m_EventInstance = instance;
        m_TitleText.Localize(instance.ltEvent!.locIdTitle);
        m_BodyText.Localize(bodyId);
        m_ActionButtonText.Localize(buttonId);
        m_EventImage.SetSpriteAsync(image);
        if (secondsLeft > 0)
            m_Timer.PopulateDurationInSeconds(secondsLeft);
    }

    /// <param name="then">Called when the window is gone.</param>
    private protected void BeginClosing(Action? then)
    {
        // Frame calls this again on each frame while the window is outdated, so repeats must do
        // nothing. The callback of a repeated call is dropped: only the first one's runs.
        if (m_Window.IsClosing)
            return;
        LevelSelectionController.Instance.OnVenueClosed();
        m_Window.Leave(then);
    }

    /// <summary>True when the event ended before the player has answered.</summary>
    private protected virtual bool IsOutdated => LTEventUtils.IsEventEnded(m_EventInstance, Now);

    /// <summary>
    /// The action stays registered after a press, since popActionOnBackButtonPressed is false, and
    /// Disabled removes it by passing the same method. An override of OnCloseButtonPressed is what
    /// the key runs.
    /// </summary>
    protected override void Enabled() => AndroidBackButtonManager.Instance.RegisterBackButtonAction(
        OnCloseButtonPressed, popActionOnBackButtonPressed: false);

    protected override void Started() => AudioManager.Instance.PlaySound("event:/sfx/store/piggy_bank_sequence_intro");

    protected override void Frame()
    {
        if (m_EventInstance is not null && IsOutdated)
            BeginClosing(null);
    }

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButtonPressed);
}
