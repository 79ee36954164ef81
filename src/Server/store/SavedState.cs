namespace Marrowick.Server;

/// <summary>Saved state of one feature for one player.</summary>
/// <param name="PlayerId">Empty for shared state.</param>
/// <param name="Text">JSON.</param>
internal sealed record SavedState(string PlayerId, string Feature, string Text);
