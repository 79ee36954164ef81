/*
 * Direction or jump that an AxisData carries; AxisInputDetector sends nothing for None.
 */
namespace Marrowick.Game;

public enum MiniGameAxis
{
    None = 0,
    Left = 1,
    Right = 2,
    Up = 3,
    Down = 4,
    Jump = 5,
}
