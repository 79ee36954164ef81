using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A frame animation for canvases.</summary>
public sealed class CanvasFlashAnimRTData : AFlashAnimData
{
    [Authored] private CanvasMeshData[] m_Meshes = [];

    /// <summary>One a frame.</summary>
    public CanvasMeshData[] Meshes { get => m_Meshes; set => m_Meshes = value; }
}
