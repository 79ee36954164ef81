using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Square with one item on it, whose look shows its state.</summary>
public sealed class Tile : Component
{
    [Authored] internal Image m_Paper;

    /// <summary>One background per look, in the order of the enum.</summary>
    [Authored] internal Sprite[] m_Papers = [];

    [Authored] internal SceneObject m_Thing;

    /// <summary>Shown instead of the item when locked.</summary>
    [Authored] internal SceneObject m_Lock;

    [Authored] internal SceneObject m_Tick;
    [Authored] private TileLook m_Look;

    public TileLook Look
    {
        get => m_Look;
        set
        {
            m_Look = value;
            m_Paper.Sprite = m_Papers[(int)value];
            m_Thing.IsActive = value != TileLook.Locked;
            m_Lock.IsActive = value == TileLook.Locked;
            m_Tick.IsActive = value is TileLook.Selected or TileLook.Owned;
        }
    }
}
