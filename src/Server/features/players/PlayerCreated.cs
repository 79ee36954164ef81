namespace Marrowick.Server;

/// <summary>Sent to listeners at a player's first login, so that features give starting items.</summary>
internal sealed record PlayerCreated;
