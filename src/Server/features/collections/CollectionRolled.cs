namespace Marrowick.Server;

/// <summary>News: the player has drawn something from a collection.</summary>
internal sealed record CollectionRolled(int CollectionId);
