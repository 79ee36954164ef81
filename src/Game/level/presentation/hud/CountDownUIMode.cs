/*
 * Selects the sprites, animation label and ticking of CountDownTimerUI.
 */
namespace Marrowick.Game;

public enum CountDownUIMode
{
    DEFAULT = 0,
    URGENT = 1,
}
