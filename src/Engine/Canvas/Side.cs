/*
 * Lists the sides counterclockwise; RadialShape calculates with their numbers, so the order
 * matters.
 */
namespace Marrowick.Engine;

public enum Side
{
    Left,
    Bottom,
    Right,
    Top,
}
