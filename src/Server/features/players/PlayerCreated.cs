namespace Marrowick.Server;

/// <summary>News: this is the player's first login. Features give him what he begins with.</summary>
internal sealed record PlayerCreated;
