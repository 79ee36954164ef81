using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A frame animation for the world.</summary>
public sealed class FlashAnimRTData : AFlashAnimData
{
    [Authored] private Mesh[] m_Meshes = [];

    /// <summary>One a frame.</summary>
    public Mesh[] Meshes { get => m_Meshes; set => m_Meshes = value; }
}
