namespace Marrowick.Server;

/// <summary>What one feature keeps for one player.</summary>
/// <param name="PlayerId">Empty for what belongs to all players together.</param>
/// <param name="Text">JSON.</param>
internal sealed record SavedState(string PlayerId, string Feature, string Text);
