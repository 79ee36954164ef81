namespace Marrowick.Server;

/// <summary>A level of a dish or station, as the game reads it.</summary>
/// <param name="Unlock">The level that has to be open for it. Only what can still be bought has one.</param>
internal sealed record PlayerUpgrade(int Id, int Level, LevelPath? Unlock = null);
