/*
 * Decides whether the notification prompt may appear by itself, and shows it. Both paths share one
 * AutoPop, so showing the prompt also counts for the next check.
 */
namespace Marrowick.Game;

/// <summary>Prompts the player to allow notifications.</summary>
public sealed class PushNotificationModalController : ASingleton<PushNotificationModalController>
{
    private const string kLastPopTimeKey = "PushNotif-lastPopTime";

    private readonly AutoPop m_AutoPop = new(kLastPopTimeKey);

    /// <summary>
    /// The checks run in this order so that constants are read after the config has loaded; until
    /// then the answer is false.
    /// </summary>
    public bool CanAutoPopPushNotificationModal() =>
        !NotificationManager.Instance.NotificationsAllowedAndEnabled
        && StaticConfigController.Instance is { IsConfigLoaded: true } config
        && config.GetConstants() is { } constants
        && m_AutoPop.IsDue(constants.pushNotificationAutopopVCL, constants.pushNotificationAutopopCooldownInDays);

    public void ShowPushNotificationModal()
    {
        m_AutoPop.MarkShown();
        SceneManager.Instance.PushScene(ScenePaths.kPushNotificationModal);
    }

    public override void ForgetPlayer() => m_AutoPop.Reset();
}
