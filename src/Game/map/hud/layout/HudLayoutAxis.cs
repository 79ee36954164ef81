/*
 * Selects one of two axes, X or Y, for layout code.
 */
namespace Marrowick.Game;

public enum HudLayoutAxis
{
    X,
    Y,
}
