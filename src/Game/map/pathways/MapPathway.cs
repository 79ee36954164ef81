using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// A way through town along which things drive round and round. Below it lie its points, in their order, and between
/// them what happens there.
/// </summary>
public sealed class MapPathway : Component
{
    private PathwayData? m_PathwayData;

    /// <summary>Read when first asked for. None: it has no two points.</summary>
    public PathwayData? pathwayData => m_PathwayData ??= PathwayData.ParsePathwayData(this);

    /// <summary>Its points have moved.</summary>
    public void RebuildPathwayData() => m_PathwayData = null;
}
