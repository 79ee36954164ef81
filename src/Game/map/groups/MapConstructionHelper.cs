/*
 * Polls the remaining build time of the listed groups and, when less than 1 ms is left, removes
 * the group and shows its current state. Adding to an empty list starts the service, and an update
 * that leaves the list empty stops it.
 */
namespace Marrowick.Game;

/// <summary>Detects finished constructions in town and updates the scene.</summary>
public sealed class MapConstructionHelper : AService<MapConstructionHelper>
{
    private readonly List<int> m_ConstructionGroups = [];

    public void AddGroupUnderConstruction(string groupName)
    {
        if (m_ConstructionGroups.Count == 0)
            ServicesManager.Instance.StartService(this);
        var groupId = MapManager.GetMapItemGroupIdFromName(groupName);
        // Ids below 1 are not kept. If the list is still empty, the next update stops the service
        // again.
        if (groupId >= 1 && !m_ConstructionGroups.Contains(groupId))
            m_ConstructionGroups.Add(groupId);
    }

    public void DeleteGroupUnderConstruction(int groupId) => m_ConstructionGroups.Remove(groupId);

    public override void ServiceUpdate()
    {
        // Runs backwards so that RemoveAt does not shift entries that are still to be visited.
        for (var i = m_ConstructionGroups.Count - 1; i >= 0; i--)
        {
            var groupId = m_ConstructionGroups[i];
            if (MapManager.GetGroupBuildTimeLeftInMS(groupId) >= 1)
                continue;
            m_ConstructionGroups.RemoveAt(i);
            var item = MapManager.GetMapItemFromId(groupId, MapManager.GetCurrentStateIdForGroup(groupId));
            if (item?.mapItemGroup is { } group)
                MapSceneManager.Instance.SetGroupState(group.name, item.name, GroupTransition.TransitionSpeed.Full);
        }
        if (m_ConstructionGroups.Count == 0)
            ServicesManager.Instance.StopService(this);
    }
}
