namespace Marrowick.Server;

/// <param name="ForceSyncId">Not 0 to open the game on the other device without asking whether to give up this one.</param>
internal sealed record LoginRequest(string PlayerId, LoginRequest.Device? ClientInfo = null, int ForceSyncId = 0)
{
    /// <summary>Secret key of the device.</summary>
    public string Key => ClientInfo?.RevId ?? "";

    /// <summary>Code for another town; empty for an ordinary login.</summary>
    public string Code => ClientInfo?.SyncId.Trim() ?? "";

    internal sealed record Device(string RevId = "", string SyncId = "", string Language = "");
}
