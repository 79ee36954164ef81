namespace Marrowick.Server;

/// <param name="ForceSyncId">Not 0: the player has chosen the town to which the code leads.</param>
internal sealed record LoginRequest(string PlayerId, LoginRequest.Device? ClientInfo = null, int ForceSyncId = 0)
{
    /// <summary>What tells the device from all others, and nobody else knows.</summary>
    public string Key => ClientInfo?.RevId ?? "";

    /// <summary>Leads to another town; empty for an ordinary login.</summary>
    public string Code => ClientInfo?.SyncId.Trim() ?? "";

    internal sealed record Device(string RevId = "", string SyncId = "", string Language = "");
}
