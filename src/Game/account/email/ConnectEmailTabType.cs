namespace Marrowick.Game;

/// <summary>What the window about the player's address shows.</summary>
public enum ConnectEmailTabType
{
    None,
    EmailEntry,
    EnterVerificationCode,
    EmailAdded,
    UpdateEmailEntry,
    ContinueFromUnverifiedEmail,
}
