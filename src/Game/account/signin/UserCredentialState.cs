namespace Marrowick.Game;

/// <summary>Whether somebody still signs in with an account.</summary>
public enum UserCredentialState
{
    /// <summary>Not any more, or not in this town.</summary>
    Revoked = 0,
    Authorized = 1,

    /// <summary>There is no such account.</summary>
    NotFound = 2,
}
