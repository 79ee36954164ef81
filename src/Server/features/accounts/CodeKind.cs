namespace Marrowick.Server;

/// <summary>Codes that somebody could try to guess.</summary>
internal enum CodeKind
{
    /// <summary>Leads to a town: see <see cref="SyncCodes"/>.</summary>
    Town,

    /// <summary>Names the friend who has invited a player.</summary>
    Invitation,

    /// <summary>Word that is worth a reward.</summary>
    Reward,

    /// <summary>Number that proves an e-mail address.</summary>
    Address,
}
