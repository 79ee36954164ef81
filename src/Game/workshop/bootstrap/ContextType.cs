/*
 * Chooses the context that TestCreateEntityContextPanel measures; it handles only None, Game and
 * Input.
 */
namespace Marrowick.Game;

/// <summary>Entity contexts.</summary>
public enum ContextType
{
    None,
    Game,
    Input,
    Meta,
}
