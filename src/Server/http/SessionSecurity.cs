namespace Marrowick.Server;

/// <summary>What a call says about its sender, and an answer about how to go on.</summary>
/// <param name="SyncSeq">Grows by one with each answer.</param>
internal sealed record SessionSecurity(string PlayerId, string SessionId, int SyncSeq);
