using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Snaps objects to a grid, for scenes that are arranged by hand.</summary>
public sealed class TransformSnapper : Component
{
    /// <summary>Its own position, angles and scale define the steps; 0 ignores an axis.</summary>
    [Authored] internal Transform m_SnappingThreshold;

    [Authored] internal Transform[] m_RootsToSnap = [];

    public bool ConfiguredTransforms => m_RootsToSnap.Length > 0;

    /// <summary>Includes the roots and all their descendants.</summary>
    public void SnapChildren() => TransformUtils.SnapChildrenToThreshold(m_RootsToSnap, m_SnappingThreshold);
}
