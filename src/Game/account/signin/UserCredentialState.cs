namespace Marrowick.Game;

/// <summary>Validity of a linked account.</summary>
public enum UserCredentialState
{
    /// <summary>No longer linked, or linked to another town.</summary>
    Revoked = 0,
    Authorized = 1,

    /// <summary>Unknown account.</summary>
    NotFound = 2,
}
