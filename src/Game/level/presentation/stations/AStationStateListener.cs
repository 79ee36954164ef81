using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A view that follows the state of the station it belongs to, from its start until it is destroyed.</summary>
public abstract class AStationStateListener : Component, IStationStateListener
{
    private int m_StationId = -1;

    /// <summary>The last one that it has heard of.</summary>
    public StationState StationState { get; private set; }

    /// <summary>Null when there is none, or none any more.</summary>
    protected GameEntity? Station => Contexts.sharedInstance.game.GetEntityWithId(m_StationId);

    /// <summary>Whether the state that it finds at its start counts as a change.</summary>
    protected virtual bool ShowsFirstState => true;

    public void OnStationState(GameEntity entity, StationState value)
    {
        StationState = value;
        Show(value, entity);
    }

    protected abstract void Show(StationState state, GameEntity station);

    /// <summary>A template without a state of its own shows that of the place where it stands.</summary>
    protected virtual GameEntity? FindStation()
    {
        var station = StationUtils.FindParentStation(SceneObject);
        var context = Contexts.sharedInstance.game;
        return GameNodeUtils.FindInParents(station, context, static entity => entity.hasStationState) ?? station;
    }

    protected override void Started()
    {
        if (FindStation() is not { } station)
            return;
        m_StationId = station.id.value;
        station.AddStationStateListener(this);
        if (ShowsFirstState && station.hasStationState && station.stationState.value != StationState)
            OnStationState(station, station.stationState.value);
    }

    protected override void Destroyed()
    {
        if (Station is { hasStationStateListener: true } station)
            station.RemoveStationStateListener(this);
    }
}
