/*
 * Hands the figure to the BoneFollower at once if its skeleton exists or it has no
 * MapStreamingNode, and otherwise when the node reports loaded data. Disabled withdraws a pending
 * subscription.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Attaches an object to a bone of a figure that may be loaded later.</summary>
public sealed class SetBoneFollowerSkeleton : Component
{
    [Authored] internal BoneFollower targetBoneFollower;
    [Authored] internal SkeletonRenderer sourceSkeletonRenderer;

    private MapStreamingNode? m_MapStreamingNode;

    public void Assign()
    {
        // Has no effect while the object is inactive in the tree; Enabled tries again later.
        if (SceneObject.IsActiveInTree)
            targetBoneFollower.Source = sourceSkeletonRenderer;
    }

    protected override void Enabled()
    {
        m_MapStreamingNode = sourceSkeletonRenderer.GetComponent<MapStreamingNode>();
        if (m_MapStreamingNode == null || sourceSkeletonRenderer.Skeleton is not null)
            Assign();
        else
            m_MapStreamingNode.OnDataLoaded += OnDataLoaded;
    }

    protected override void Disabled()
    {
        if (m_MapStreamingNode != null)
            m_MapStreamingNode.OnDataLoaded -= OnDataLoaded;
    }

    private void OnDataLoaded(MapStreamingNode node)
    {
        // One assignment is enough, so the handler removes itself.
        node.OnDataLoaded -= OnDataLoaded;
        Assign();
    }
}
