namespace Marrowick.Game;

/// <summary>The sets of entities that systems, views and utilities share.</summary>
public sealed class Contexts
{
    public static Contexts sharedInstance => GameState.Of<Contexts>();

    public GameContext game { get; } = new();
}
