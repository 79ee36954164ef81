namespace Marrowick.Game;

/// <summary>Possible prize.</summary>
/// <param name="Share">Probability from 0 to 1.</param>
/// <param name="Note">Shown instead of the probability.</param>
public sealed record Chance(string Name, AssetInfo? Icon, float Share, string? Note = null);
