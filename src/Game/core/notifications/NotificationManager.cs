/*
 * Decides whether notifications are on, and passes local scheduling to MobileNotificationWrapper.
 * A loaded configuration or a feature unlock leads to EnableNotificationsIfApplicable, which turns
 * notifications on through SetNotificationsEnabled after a first unlock or for a stored choice.
 * The choice and the marks of one-time events are kept in preferences, while NotificationsEnabled
 * and m_Initialized start as false in each run. A push token waits in m_UpdatedPushToken until the
 * player is logged in.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Keeps the player's notification setting and handles incoming notifications.</summary>
/// <remarks>
/// Desktops have no push service; a platform that has one passes its token and messages to the handlers.
/// </remarks>
public sealed partial class NotificationManager : Component
{
    private const string ChoiceKey = "NotificationEnabled";
    private const string UnlockedKey = "NotificationFeatureUnlocked";
    private const string EnabledEventSentKey = "PNEnabledEventSent";
    private const string PromptEventSentKey = "PNOptInPrompt";

    /// <summary>
    /// Turns true when notifications are first enabled and is not reset when they are disabled, so
    /// the wrapper's event is subscribed to once.
    /// </summary>
    private bool m_Initialized;
    private string m_UpdatedPushToken = "";

    public static NotificationManager Instance => Survivor.Get<NotificationManager>();

    public bool NotificationsEnabled { get; private set; }

    public bool DeviceNotificationsAllowed => MobileNotificationWrapper.Instance.NotificationsAllowed;

    /// <summary>
    /// The device permission is read anew each time, so this can turn false while the player's
    /// setting stays on.
    /// </summary>
    public bool NotificationsAllowedAndEnabled => NotificationsEnabled && DeviceNotificationsAllowed && m_Initialized;

    /// <summary>
    /// Enables notifications when the feature was just unlocked, or when the player enabled them in an earlier run.
    /// Called whenever the server has sent the player's record, and when feature unlocks are known.
    /// </summary>
    public void EnableNotificationsIfApplicable()
    {
        // Comes before the early return, so that a waiting token is sent even when notifications
        // are already enabled.
        UpdateFcmTokenIfApplicable();
        if (NotificationsEnabled || !SessionManager.Instance.IsLoggedIn)
            return;
        var preferences = Runtime.Preferences;
        // A missing unlock key marks the first unlock, which enables notifications whatever the
        // stored choice. Once the key is written, only a stored choice of 1 enables them, so a
        // player who turned them off keeps that setting in later runs.
        if (!preferences.Has(UnlockedKey)
            && FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.PushNotifications, true))
        {
            SetNotificationsEnabled(true);
            preferences.SetInteger(UnlockedKey, 1);
        }
        else if (DeviceNotificationsAllowed && preferences.GetInteger(ChoiceKey, -1) == 1)
        {
            SendOnce(EnabledEventSentKey, "PushNotification.Enabled");
            SetNotificationsEnabled(true);
        }
    }

    /// <summary>Sets the player's choice.</summary>
    public void SetNotificationsEnabled(bool enabled)
    {
        var wrapper = MobileNotificationWrapper.Instance;
        NotificationsEnabled = enabled;
        if (enabled)
        {
            if (!m_Initialized)
            {
                m_Initialized = true;
                SendOnce(PromptEventSentKey, "PushNotification.OptInPrompt");
                wrapper.OnNotificationClicked += OnNotificationClicked;
                Runtime.Preferences.SetInteger(ChoiceKey, 1);
            }
            // Repeated calls do not double the handler, since the wrapper removes it before adding
            // it.
            wrapper.SetNotificationEnable();
        }
        else if (wrapper.NotificationsAllowed)
        {
            wrapper.SetNotificationDisable();
            SceneUtils.DisplayGenericLocalizedMessagePopup(
                "SettingsMenu:Notifications:DeviceDisabledTitle", "SettingsMenu:Notifications:DeviceEnabledDesc");
            AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_negative_1");
        }
        // Only updates an existing choice, which the first enabling above creates. Turning
        // notifications off before that stores nothing, and EnableNotificationsIfApplicable then
        // reads the missing choice as -1.
        if (Runtime.Preferences.Has(ChoiceKey))
            Runtime.Preferences.SetInteger(ChoiceKey, enabled ? 1 : 0);
    }

    public void ScheduleLocalNotification(
        int delayBeforeShowingNotification, string title, string text, int notificationId) =>
        MobileNotificationWrapper.Instance.ScheduleNotification(
            delayBeforeShowingNotification, title, text, notificationId);

    /// <param name="dateToShowNotification">Local time.</param>
    public void ScheduleLocalNotification(
        DateTime dateToShowNotification, string title, string text, int notificationId) =>
        ScheduleLocalNotification(
            TimeUtils.ToSecondsFromNow(dateToShowNotification), title, text, notificationId);

    public void ScheduleLocalNotificationRepeating(
        int delayBeforeShowingNotification, int intervalSeconds, string title, string text, int notificationId) =>
        MobileNotificationWrapper.Instance.ScheduleNotificationRepeating(
            delayBeforeShowingNotification, intervalSeconds, title, text, notificationId);

    public void CancelLocalNotification(int notificationId) =>
        MobileNotificationWrapper.Instance.CancelNotification(notificationId);

    /// <summary>
    /// Clears the whole shared plan, including reminders that were scheduled directly through the
    /// wrapper.
    /// </summary>
    public void CancelAllLocalNotifications() => MobileNotificationWrapper.Instance.CancelAllNotifications();

    /// <summary>Opens the link of the notification.</summary>
    public void OnLocalNotificationClicked(ReceivedNotification notification)
    {
        // Without a "link" entry in the user data, nothing opens.
        if (notification.userData.TryGetValue("link", out var link))
            DeepLinkManager.HandleUrl(link);
    }

    public void QueryForCSResponse() => HelpshiftManager.Instance.RequestUnreadMessageCount();

    /// <summary>Stores the push token of this device. It is sent to the server once the player is logged in.</summary>
    public void OnFcmTokenUpdated(string token)
    {
        // A newer token replaces one that is still waiting, so only the latest is sent.
        m_UpdatedPushToken = token;
        UpdateFcmTokenIfApplicable();
    }

    /// <summary>Queues the message until the map can show it.</summary>
    public void OnPushNotificationReceived(PushMessage message)
    {
        MapContentQueue.TryEnqueue(new MapQContent_Notification(message.Text, "", 1));
        QueryForCSResponse();
    }

    public void UpdateFcmTokenIfApplicable()
    {
        if (m_UpdatedPushToken.Length == 0 || !SessionManager.Instance.IsLoggedIn)
            return;
        PushTokenHttpController.Instance.IssuePushTokenUpdateRequest(m_UpdatedPushToken);
        HelpshiftManager.Instance.RegisterDeviceToken(m_UpdatedPushToken);
        VeskaAppTrackingManager.Instance.RegisterDeviceToken(m_UpdatedPushToken);
        // Emptied so that later calls, such as the one at the start of
        // EnableNotificationsIfApplicable, do not send the same token again.
        m_UpdatedPushToken = "";
    }

    /// <summary>Subscribes to the configuration, because it may load after the login.</summary>
    protected override void Created()
    {
        StaticConfigController.Instance.OnLoaded += EnableNotificationsIfApplicable;
        GameEventManager.AddObserver<FeatureUnlockedEvent>(OnFeatureUnlocked);
        SceneManager.Instance.OnStackModified += OnStackModified;
    }

    protected override void Destroyed()
    {
        // The null checks skip a singleton that does not exist at this point, while the event
        // observer is removed in any case.
        if (StaticConfigController.InstanceOrNull is { } config)
            config.OnLoaded -= EnableNotificationsIfApplicable;
        if (SceneManager.InstanceOrNull is { } scenes)
            scenes.OnStackModified -= OnStackModified;
        GameEventManager.RemoveObserver<FeatureUnlockedEvent>(OnFeatureUnlocked);
    }

    private void OnFeatureUnlocked(GameEvent gameEvent) => EnableNotificationsIfApplicable();

    /// <summary>
    /// Only logs the notification. An id without a definition is ignored, because the log entry
    /// takes its first argument from the definition's group.
    /// </summary>
    private static void OnNotificationClicked(ReceivedNotification notification)
    {
        if (LocalNotificationDataUtils.GetLocalNotificationById(notification.id) is { } definition)
            VeskaAnalyticsManager.Instance.LogEvent(
                definition.group.ToString(),
                "MISC",
                "NOTIFICATION_CLICKED",
                data: new Dictionary<string, object?> { ["notification_id"] = notification.id });
    }

    /// <summary>
    /// The presence of the key, not its value, marks the event as sent. Preferences keep that mark
    /// between runs, so a restart does not repeat the event.
    /// </summary>
    private static void SendOnce(string key, string eventName)
    {
        if (Runtime.Preferences.Has(key))
            return;
        VudUDI.Instance.VeskaMarketing?.LogEvent(eventName);
        Runtime.Preferences.SetInteger(key, 1);
    }
}
