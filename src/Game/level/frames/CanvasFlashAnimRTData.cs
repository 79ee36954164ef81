using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Frame animation for canvases.</summary>
public sealed class CanvasFlashAnimRTData : AFlashAnimData
{
    [Authored] private CanvasMeshData[] m_Meshes = [];

    /// <summary>One per frame.</summary>
    public CanvasMeshData[] Meshes { get => m_Meshes; set => m_Meshes = value; }
}
