/*
 * States of a touch; Touch.IsDown counts only the first three as pressed.
 */
namespace Marrowick.Engine;

public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,
    Cancelled,
}
