namespace Marrowick.Game;

/// <summary>Supply flying from one station to another.</summary>
public struct Flight
{
    public GameEntity? origin;
    public GameEntity flyer;
    public GameEntity? destination;
}
