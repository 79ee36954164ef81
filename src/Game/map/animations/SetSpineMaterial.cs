/*
 * Overrides the figure's materials at the start and again whenever its MapStreamingNode reports
 * loaded data.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Replaces the material of a whole figure.</summary>
public sealed class SetSpineMaterial : Component
{
    [Authored] internal Material m_Material;

    private MapStreamingNode? m_Node;

    public void SetMaterial()
    {
        var figure = GetComponent<SkeletonRenderer>();
        if (figure == null || figure.Data == null)
            return;
        // Overrides are keyed by the material they replace, so each one in the data needs its own
        // entry.
        foreach (var material in figure.Data.Materials)
            figure.MaterialOverrides[material] = m_Material;
    }

    protected override void Started()
    {
        m_Node = GetComponent<MapStreamingNode>();
        if (m_Node != null)
            m_Node.OnDataLoaded += OnDataLoaded;
        // Covers a figure whose data is already there; without data the call does nothing.
        SetMaterial();
    }

    protected override void Destroyed()
    {
        if (m_Node != null)
            m_Node.OnDataLoaded -= OnDataLoaded;
    }

    private void OnDataLoaded(MapStreamingNode node) => SetMaterial();
}
