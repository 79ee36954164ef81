using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Configuration of the station at the player's upgrade level.</summary>
public sealed class StationConfigComponent : IComponent
{
    public Station? config;
    public StationLevel? level;
    public Supply? recipeOutput;

    public override string ToString() => $"StationConfig({config}: level: {level}, recipeOutput: {recipeOutput})";
}
