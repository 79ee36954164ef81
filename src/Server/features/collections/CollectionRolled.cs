namespace Marrowick.Server;

/// <summary>Sent to listeners when the player has drawn something from a collection.</summary>
internal sealed record CollectionRolled(int CollectionId);
