/*
 * Names the edge to which MG9SetObjectOnScreenEdge pins a group of objects.
 */
namespace Marrowick.Game;

public enum ScreenEdge
{
    Top = 0,
    Bottom = 1,
    Left = 2,
    Right = 3,
}
