namespace Marrowick.Server;

/// <summary>Session of a player, with the last answered call.</summary>
/// <param name="Call">See <see cref="ApiRequest.Id"/>. Empty directly after the login.</param>
internal sealed record Session(string Id, string PlayerId, int Sequence, string Call, byte[] Answer);
