namespace Marrowick.Server;

/// <summary>
/// News: the player wants to be forgotten. His own states go by themselves; features remove him from what belongs to
/// others.
/// </summary>
internal sealed record PlayerDeleted;
