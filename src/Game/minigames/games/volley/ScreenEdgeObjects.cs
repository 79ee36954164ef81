namespace Marrowick.Game;

/// <summary>What stands at the middle of one edge.</summary>
public struct ScreenEdgeObjects
{
    public ScreenEdge screenEdge;
    public ScreenEdgeObjectWithOffset[] objects;
}
