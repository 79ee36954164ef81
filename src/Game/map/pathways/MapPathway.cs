using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Closed path along which vehicles drive in town. Its children are the points in order, with actions between them.
/// </summary>
public sealed class MapPathway : Component
{
    private PathwayData? m_PathwayData;

    /// <summary>Parsed on first use. Null when there are fewer than two points.</summary>
    public PathwayData? pathwayData => m_PathwayData ??= PathwayData.ParsePathwayData(this);

    /// <summary>Discards the parsed data after points have moved.</summary>
    public void RebuildPathwayData() => m_PathwayData = null;
}
