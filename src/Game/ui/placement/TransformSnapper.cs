using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Puts objects on a grid, for scenes that are laid out by hand.</summary>
public sealed class TransformSnapper : Component
{
    /// <summary>Its own position, angles and scale are the steps; 0 leaves an axis alone.</summary>
    [Authored] internal Transform? m_SnappingThreshold;

    [Authored] internal Transform[] m_RootsToSnap = [];

    public bool ConfiguredTransforms => m_SnappingThreshold != null && m_RootsToSnap.Length > 0;

    /// <summary>The roots with all below them.</summary>
    public void SnapChildren() => TransformUtils.SnapChildrenToThreshold(m_RootsToSnap, m_SnappingThreshold);
}
