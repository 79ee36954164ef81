/*
 * Opens the screens behind the settings buttons and keeps the notification controls in step with
 * NotificationManager. Button handlers that lead to a screen go through Open, which plays the tap
 * sound and then pushes the scene. ShowNotifications copies the manager's state into the checkbox
 * and the reminder button, once on enabling and again each frame. Presses on other checkboxes are
 * passed to the base class.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Settings for sound, music and notifications, with links to the languages and to information about the game.
/// </summary>
public sealed partial class SettingsMenu : AudioOptionsModal
{
    [Authored] internal AssetRequirementSet m_CreditsAssets;
    [Authored] internal BundleProgressInstantiator m_CreditsProgress;

    [Authored] internal UICheckbox m_NotificationsCheckbox;

    /// <summary>Enables notifications; shown while the player has turned them off.</summary>
    [Authored] internal SceneObject m_RemindMeButton;

    protected override string CloseSound => "event:/sfx/general_ui/modal_generic_dismiss_2";

    public void OnLanguagePressed() => Open(ScenePaths.kLanguagesMenu);

    public void OnHowToPlayPressed() => Open(ScenePaths.kHowToPlayModal);

    public void OnHelpPressed()
    {
        AudioManager.Instance.PlaySound(TapSound);
        HelpshiftManager.Instance.ShowFaq("");
    }

    public void OnLegalPressed() => Open(ScenePaths.kLegalMenu);

    public void OnPrivacyPressed() => Open(ScenePaths.kGDPRAgeGateMenu);

    public void OnRemindMePressed() => Open(ScenePaths.kPushNotificationModal);

    public void OnCreditsPressed()
    {
        if (AssetRequirementSet.VerifyLoaded(m_CreditsAssets))
        {
            Open(ScenePaths.kCreditsMenu);
            return;
        }
        // Shown before the push, since the credits' assets are still missing. The callback ignores
        // its flag, so the progress display is hidden whether or not the push succeeded.
        SceneNodeView.SetActive(m_CreditsProgress.m_ProgressParent, true);
        BundleProgressInstantiator.WaitForSetByComponent(m_CreditsProgress, m_CreditsAssets);
        Open(ScenePaths.kCreditsMenu, _ => SceneNodeView.SetActive(m_CreditsProgress.m_ProgressParent, false));
    }

    protected override void Enabled()
    {
        base.Enabled();
        ShowNotifications();
    }

    /// <summary>Runs each frame because the operating system's setting may change.</summary>
    protected override void Frame() => ShowNotifications();

    protected override void OnCheckboxPressed(UICheckbox pressed)
    {
        if (pressed != m_NotificationsCheckbox)
        {
            base.OnCheckboxPressed(pressed);
            return;
        }
        AudioManager.Instance.PlaySound(TapSound);
        var notifications = NotificationManager.Instance;
        // Unticking is passed on regardless of the device, but ticking needs the device's
        // permission. If the box is ticked while the device blocks notifications, nothing is
        // stored, the popup explains why, and the next ShowNotifications resets the box.
        if (!pressed.IsChecked() || notifications.DeviceNotificationsAllowed)
        {
            notifications.SetNotificationsEnabled(pressed.IsChecked());
            return;
        }
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_negative_1");
        SceneUtils.DisplayGenericLocalizedMessagePopup(
            "SettingsMenu:Notifications:DeviceDisabledTitle", "SettingsMenu:Notifications:DeviceDisabledDesc");
    }

    private void ShowNotifications()
    {
        var areOn = NotificationManager.Instance.NotificationsAllowedAndEnabled;
        // Compared first because this runs each frame; the box is written only when it differs.
        if (m_NotificationsCheckbox.IsChecked() != areOn)
            m_NotificationsCheckbox.SetChecked(areOn);
        // Stays hidden while the device itself blocks notifications, even though they are off.
        SceneNodeView.SetActive(m_RemindMeButton, !areOn && NotificationManager.Instance.DeviceNotificationsAllowed);
    }

    private static void Open(AssetPath screen, Action<bool>? onComplete = null)
    {
        AudioManager.Instance.PlaySound(TapSound);
        SceneManager.Instance.TryPushScene(screen, onComplete);
    }
}
