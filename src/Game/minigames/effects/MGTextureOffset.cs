using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets a texture stream while the game is played.</summary>
public sealed class MGTextureOffset : Component, IMiniGameplayEventsReceiver, IMiniGameParamsReceiver
{
    /// <summary>In widths and heights of the texture a second.</summary>
    [Authored] internal Vector2 m_OffsetSpeed = new(0.5f, 0);

    /// <summary>None: the one on the same object.</summary>
    [Authored] internal Renderer? m_Renderer;

    private Material? m_Material;
    private bool m_IsStreaming;

    public void ApplyMiniGameParams(IMiniGameParamsHelper? paramsHelper)
    {
        if (paramsHelper is not null)
            m_OffsetSpeed = paramsHelper.GetParameterValueFor<Vector2>(ParameterName.Waterspeed);
    }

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
        if (m_IsStreaming && MiniGameplayManager.IsPlaying && m_Material != null)
            m_Material.TextureOffset += m_OffsetSpeed * Runtime.Clock.FrameTime;
    }
}
