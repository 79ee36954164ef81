namespace Marrowick.Game;

/// <summary>A supply on its way from one station to another.</summary>
public struct Flight
{
    public GameEntity? origin;
    public GameEntity flyer;
    public GameEntity? destination;
}
