using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Base of views that follow the state of their station from their start to their destruction.</summary>
public abstract class AStationStateListener : Component, IStationStateListener
{
    private int m_StationId = -1;

    /// <summary>Last state received.</summary>
    public StationState StationState { get; private set; }

    /// <summary>Null when there is no station, or when it has been destroyed.</summary>
    protected GameEntity? Station => Contexts.sharedInstance.game.GetEntityWithId(m_StationId);

    /// <summary>Whether the initial state counts as a change.</summary>
    protected virtual bool ShowsFirstState => true;

    public void OnStationState(GameEntity entity, StationState value)
    {
        StationState = value;
        Show(value, entity);
    }

    protected abstract void Show(StationState state, GameEntity station);

    /// <summary>Finds the station. If a template has no state of its own, the one above it is used.</summary>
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
