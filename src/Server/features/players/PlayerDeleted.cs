namespace Marrowick.Server;

/// <summary>
/// News: the player's account is deleted. The player's own state is deleted automatically; features remove the id from
/// shared state.
/// </summary>
internal sealed record PlayerDeleted;
