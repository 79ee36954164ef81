namespace Marrowick.Game;

/// <summary>The address at which the player can be reached. No mail is sent from here.</summary>
[Unbuilt("accounts")]
public sealed class ConnectEmailController : ASingleton<ConnectEmailController>
{
    /// <summary>Empty when none waits to be confirmed.</summary>
    public string UnverifiedEmailAddress { get; set; } = "";
}
