namespace Marrowick.Game;

/// <summary>Objects at the centre of one screen edge.</summary>
public struct ScreenEdgeObjects
{
    public ScreenEdge screenEdge;
    public ScreenEdgeObjectWithOffset[] objects;
}
