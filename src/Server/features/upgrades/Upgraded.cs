namespace Marrowick.Server;

/// <summary>News: the player has improved a dish or a station.</summary>
/// <param name="Level">The new one.</param>
internal sealed record Upgraded(UpgradeKind Kind, int Id, int Level);
