namespace Marrowick.Server;

/// <summary>Kinds of codes that are protected against guessing.</summary>
internal enum CodeKind
{
    /// <summary>Gives access to a town: see <see cref="SyncCodes"/>.</summary>
    Town,

    /// <summary>Identifies the friend who has invited a player.</summary>
    Invitation,

    /// <summary>Redeems a reward.</summary>
    Reward,

    /// <summary>Verified an e-mail address. Only in older saves.</summary>
    Address,
}
