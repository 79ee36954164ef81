/*
 * Turns notifications on and checks after a fixed time whether the system allows them. If they are
 * allowed already, the OK button just closes the window. Otherwise it shows a spinner until
 * OnTimeout either closes the window or explains that the device has them disabled.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Asks the player to allow notifications.</summary>
public sealed class PushNotificationModal : Component
{
    /// <summary>Seconds to wait for the system's response.</summary>
    private const float TimeoutSeconds = 1.5f;

    [Authored] internal WindowMotion m_Window;

    /// <summary>Shown while waiting.</summary>
    [Authored] internal SceneObject m_SpinnerContainer;

    private static NotificationManager Notifications => NotificationManager.Instance;

    public void OnOkButtonPressed()
    {
        if (Notifications.NotificationsAllowedAndEnabled)
        {
            OnCloseButtonPressed();
            return;
        }
        Notifications.SetNotificationsEnabled(true);
        SceneNodeView.SetActive(m_SpinnerContainer, true);
        // The result is read only when the interval ends: permission given after 0.5 seconds still
        // closes the window at 1.5.
        new Sequence().AppendInterval(TimeoutSeconds).AppendCall(OnTimeout).BoundTo(this);
    }

    public void OnCloseButtonPressed() => m_Window.Leave();

    protected override void Created() => SceneNodeView.SetActive(m_SpinnerContainer, false);

    private void OnTimeout()
    {
        SceneNodeView.SetActive(m_SpinnerContainer, false);
        if (Notifications.NotificationsAllowedAndEnabled)
        {
            OnCloseButtonPressed();
            return;
        }
        // The window stays open below the message with its spinner hidden, so the player can press
        // OK again or close it.
        SceneUtils.DisplayGenericLocalizedMessagePopup(
            "SettingsMenu:Notifications:DeviceDisabledTitle", "SettingsMenu:Notifications:DeviceDisabledDesc");
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_negative_1");
    }
}
