/*
 * Chooses whether a scrollable layout runs from minimum to maximum or back.
 */
namespace Marrowick.Game;

public enum HudScrollableLayoutDir
{
    MinToMax,
    MaxToMin,
}
