namespace Marrowick.Game;

/// <summary>Asks for the player's email address.</summary>
public sealed class MapQContent_ContactibilityEmailModal()
    : AMapQContentScreen(ContentType.ContactibilityEmailModal, ScenePaths.kContactabilityEmailModal)
{
    public static bool ShouldShowModal() => ConnectEmailController.Instance.CanAutoPopContactibilityEmailModal();

    public override bool Consume()
    {
        if (!ShouldShowModal())
            return false;
        ConnectEmailController.Instance.ShowContactabilityEmailModal();
        return true;
    }
}
