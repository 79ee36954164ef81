namespace Marrowick.Game;

/// <summary>The address at which the player can be reached. No mail is sent from here.</summary>
[Unbuilt("accounts")]
public sealed class ConnectEmailController : ASingleton<ConnectEmailController>
{
    /// <summary>Empty when none waits to be confirmed.</summary>
    public string UnverifiedEmailAddress { get; set; } = "";

    /// <summary>The player wants to be written to.</summary>
    public bool HasAcceptedEmailOffers { get; set; }

    public bool GetHasValidatedEmail() => false;

    /// <param name="pendingEmailAddress">Filled in already, and so is the code that was sent there.</param>
    public void ShowModal(
        ConnectEmailTabType startTab, string pendingEmailAddress = "", string pendingVerifyCode = "") { }
}
