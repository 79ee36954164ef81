using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A square with one thing on it, which its look tells about.</summary>
public sealed class Tile : Component
{
    [Authored] internal Image? m_Paper;

    /// <summary>One for each look, in their order.</summary>
    [Authored] internal Sprite[] m_Papers = [];

    [Authored] internal SceneObject? m_Thing;

    /// <summary>Lies there instead of the thing.</summary>
    [Authored] internal SceneObject? m_Lock;

    [Authored] internal SceneObject? m_Tick;
    [Authored] private TileLook m_Look;

    public TileLook Look
    {
        get => m_Look;
        set
        {
            m_Look = value;
            if (m_Paper == null || m_Thing == null || m_Lock == null || m_Tick == null)
                return;
            m_Paper.Sprite = m_Papers[(int)value];
            m_Thing.IsActive = value != TileLook.Locked;
            m_Lock.IsActive = value == TileLook.Locked;
            m_Tick.IsActive = value is TileLook.Selected or TileLook.Owned;
        }
    }
}
