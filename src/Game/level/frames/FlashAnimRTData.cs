using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Frame animation for the world.</summary>
public sealed class FlashAnimRTData : AFlashAnimData
{
    [Authored] private Mesh[] m_Meshes = [];

    /// <summary>One per frame.</summary>
    public Mesh[] Meshes { get => m_Meshes; set => m_Meshes = value; }
}
