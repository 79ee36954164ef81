/*
 * Switches a list of scene objects on or off when the station's state changes, as a
 * StationStateActiveMap decides.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Activates and deactivates objects according to the state of its station.</summary>
public sealed class StationStateActivator : AStationStateListener
{
    [Authored] internal StationStateActiveMap m_ActiveMap;
    [Authored] internal SceneObject[] m_ActivatedObjects = [];

    protected override bool ShowsFirstState => false;

    public void Activate(StationState state)
    {
        // A state missing from the map leaves the objects unchanged, so hiding them needs an entry
        // whose value is false.
        if (m_ActiveMap.TryGetValue(state, out var isActive))
            SceneNodeView.SetActive(m_ActivatedObjects, isActive);
    }

    protected override void Show(StationState state, GameEntity station) => Activate(state);
}
