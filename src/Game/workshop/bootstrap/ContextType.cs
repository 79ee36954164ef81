namespace Marrowick.Game;

/// <summary>The sets of entities.</summary>
public enum ContextType
{
    None,
    Game,
    Input,
    Meta,
}
