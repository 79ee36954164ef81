/*
 * Leaves both the decision and the opening to PushNotificationModalController, and asks it at the
 * moment of Consume, so a turn that comes after the answer has changed is refused.
 */
namespace Marrowick.Game;

/// <summary>Asks whether the player wants to receive notifications.</summary>
public sealed class MapQContent_PushNotificationModal()
    : AMapQContentScreen(ContentType.PushNotificationModal, ScenePaths.kPushNotificationModal)
{
    public static bool ShouldShowModal() => PushNotificationModalController.Instance.CanAutoPopPushNotificationModal();

    public override bool Consume()
    {
        if (!ShouldShowModal())
            return false;
        PushNotificationModalController.Instance.ShowPushNotificationModal();
        return true;
    }
}
