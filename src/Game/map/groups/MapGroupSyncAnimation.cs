/*
 * Restarts the listed figures together so that they play in step. This happens when the component
 * is enabled, when a figure's streaming node has loaded its data, and when the design selection
 * for its place opens or closes. The place's name comes from the GroupSelector above.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Synchronizes the figures of a place, so that its designs can be compared.</summary>
public sealed class MapGroupSyncAnimation : Component
{
    [Authored] internal List<SkeletonAnimation> spineAnimationsToSync = [];

    private string m_MapGroupName = "";

    /// <summary>
    /// Evaluated anew at each use, leaving out destroyed figures and those without a streaming
    /// node.
    /// </summary>
    private IEnumerable<MapStreamingNode> Nodes => spineAnimationsToSync
        .Where(static figure => figure != null)
        .Select(static figure => figure.GetComponent<MapStreamingNode>())
        .OfType<MapStreamingNode>();

    public void Sync(string targetGroupName)
    {
        // Without a selector above, the name stays empty and selection events are ignored.
        if (m_MapGroupName.Length > 0 && m_MapGroupName == targetGroupName)
            Sync();
    }

    public void Sync()
    {
        foreach (var figure in spineAnimationsToSync)
        {
            // Figures without a skeleton yet are passed over; OnStreamedIn restarts all of them
            // when a node's data arrives.
            if (figure != null && figure.Skeleton is not null && figure.SceneObject.IsActiveInTree)
                SkeletonUtils.ResetPlay(figure);
        }
    }

    public void OnStreamedIn(MapStreamingNode streamingNode) => Sync();

    protected override void Enabled()
    {
        var manager = MapGroupManager.Instance;
        if (manager != null)
        {
            manager.OnMapGroupSelectUIPopUp += Sync;
            manager.OnMapGroupSelectUIDismiss += Sync;
        }
        foreach (var node in Nodes)
            node.OnDataLoaded += OnStreamedIn;
        var selector = SceneObject.FindAbove<GroupSelector>();
        if (selector != null)
            m_MapGroupName = selector.GroupName;
        Sync();
    }

    protected override void Disabled()
    {
        if (MapGroupManager.InstanceExists)
        {
            MapGroupManager.Instance!.OnMapGroupSelectUIPopUp -= Sync;
            MapGroupManager.Instance!.OnMapGroupSelectUIDismiss -= Sync;
        }
        foreach (var node in Nodes)
            node.OnDataLoaded -= OnStreamedIn;
    }
}
