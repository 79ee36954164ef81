using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lies a little before or behind a canvas, wherever that goes.</summary>
public sealed class CanvasSortOrderRef : Component
{
    [Authored] internal Canvas? m_CanvasRef;
    [Authored] internal int m_SortOrderOffset;

    public string CurrentSortLayerName => m_CanvasRef == null ? "" : m_CanvasRef.SortingLayer.Name;

    public int CurrentSortOrder => m_CanvasRef == null ? 0 : m_CanvasRef.SortingOrder + m_SortOrderOffset;
}
