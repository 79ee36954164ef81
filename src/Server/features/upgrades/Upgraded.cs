namespace Marrowick.Server;

/// <summary>News: the player has upgraded a dish or station.</summary>
/// <param name="Level">New level.</param>
internal sealed record Upgraded(UpgradeKind Kind, int Id, int Level);
