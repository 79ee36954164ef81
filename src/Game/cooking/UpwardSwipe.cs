namespace Marrowick.Game;

/// <summary>The stroke of a rolling pin.</summary>
public sealed class UpwardSwipe
{
    public GameEntity? ModStationEntity { get; set; }
}
