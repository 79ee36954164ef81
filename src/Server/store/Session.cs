namespace Marrowick.Server;

/// <summary>A player who has logged in, and the last call that he got an answer to.</summary>
/// <param name="Call">See <see cref="ApiRequest.Id"/>. Empty at the login itself.</param>
internal sealed record Session(string Id, string PlayerId, int Sequence, string Call, byte[] Answer);
