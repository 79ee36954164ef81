/*
 * Looks up notifications in the loaded configuration and builds ids for them; sub ids stay apart
 * only from 0 to 99, as EnergyFull (1) with 3 gives 103.
 */
namespace Marrowick.Game;

public static class LocalNotificationDataUtils
{
    public static QMXLocalNotification? GetLocalNotificationByType(LocalNotificationType type) =>
        StaticConfigController.Instance.GetLocalNotificationByType(type);

    public static QMXLocalNotification? GetLocalNotificationById(int notificationId) =>
        StaticConfigController.Instance.GetLocalNotificationById(notificationId);

    /// <summary>
    /// Gives null when the notification, its data or the key is missing.
    /// </summary>
    public static string? QueryNotificationCustomData(QMXLocalNotification? notificationData, string key) =>
        notificationData?.userData?.GetValueOrDefault(key);

    /// <summary>Distinguishes several notifications of one type.</summary>
    public static int GetSubNotificationId(LocalNotificationType type, int subId) => (int)type * 100 + subId;
}
