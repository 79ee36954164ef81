namespace Marrowick.Game;

/// <summary>Steps of the email window.</summary>
public enum ConnectEmailTabType
{
    None,
    EmailEntry,
    EnterVerificationCode,
    EmailAdded,
    UpdateEmailEntry,
    ContinueFromUnverifiedEmail,
}
