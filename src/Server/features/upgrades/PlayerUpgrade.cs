namespace Marrowick.Server;

/// <summary>Level of a dish or station, as sent to the game.</summary>
/// <param name="Unlock">Level that has to be unlocked first. Null for upgrades that are already bought.</param>
internal sealed record PlayerUpgrade(int Id, int Level, LevelPath? Unlock = null);
