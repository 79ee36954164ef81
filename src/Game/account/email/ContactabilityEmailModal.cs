namespace Marrowick.Game;

/// <summary>Asks whether the player wants to connect an email address.</summary>
public sealed class ContactabilityEmailModal : PlainWindow
{
    public void OnOkButtonPressed() => Leave(static () =>
        ConnectEmailController.Instance.ShowModal(ConnectEmailController.Instance.FirstTab));
}
