namespace Marrowick.Server;

/// <summary>A player who has logged in, and the last call that he got an answer to.</summary>
/// <param name="Call">Its signature, which no other call has.</param>
internal sealed record Session(string Id, string PlayerId, int Sequence, string Call, byte[] Answer);
