namespace Marrowick.Game;

/// <summary>Keeps the level that the server has dealt.</summary>
public sealed class InfiniteLevelOverrideSelector
{
    public InfiniteLevelOverride CurrentServerLevelOverride { get; set; } = new();
}
