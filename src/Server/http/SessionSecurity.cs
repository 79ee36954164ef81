namespace Marrowick.Server;

/// <summary>Session data of a call and its answer.</summary>
/// <param name="SyncSeq">Sequence number, incremented by each answer.</param>
internal sealed record SessionSecurity(string PlayerId, string SessionId, int SyncSeq);
