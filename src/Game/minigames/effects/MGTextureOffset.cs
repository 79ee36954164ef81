/*
 * Shifts the texture of one renderer a little in each frame, once the game has started and while
 * it is being played. The speed comes from the scene unless the game's parameters replace it.
 * Started fetches the material, and Frame checks all it needs, so the start event may come before
 * or after that.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Scrolls a texture while the game is being played.</summary>
public sealed class MGTextureOffset : Component, IMiniGameplayEventsReceiver, IMiniGameParamsReceiver
{
    /// <summary>Texture sizes per second.</summary>
    [Authored] internal Vector2 m_OffsetSpeed = new(0.5f, 0);

    /// <summary>Null uses the one on the same object.</summary>
    [Authored] internal Renderer? m_Renderer;

    /// <summary>
    /// Stays null when no renderer is found, and then nothing scrolls.
    /// </summary>
    private Material? m_Material;
    private bool m_IsStreaming;

    public void ApplyMiniGameParams(IMiniGameParamsHelper? paramsHelper)
    {
        if (paramsHelper is not null)
            m_OffsetSpeed = paramsHelper.GetParameterValueFor<Vector2>(ParameterName.Waterspeed);
    }

    /// <summary>
    /// Stays set from then on; later interruptions are left to IsPlaying.
    /// </summary>
    public void GameStartEvent() => m_IsStreaming = true;

    protected override void Started()
    {
        if (m_Renderer == null)
            m_Renderer = GetComponent<Renderer>();
        if (m_Renderer != null)
            m_Material = m_Renderer.OwnMaterial;
    }

    protected override void Frame()
    {
        // Scaling by frame time keeps the speed independent of the frame rate: 0.5 shifts half a
        // texture per second. The offset is kept while play is interrupted, so scrolling resumes
        // without a jump.
        if (m_IsStreaming && MiniGameplayManager.IsPlaying && m_Material != null)
            m_Material.TextureOffset += m_OffsetSpeed * Runtime.Clock.FrameTime;
    }
}
