using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Helping hand. It stays at a lantern until that is no longer one to click, and hides while there is none.</summary>
public sealed class MG6Hint : Component
{
    [Authored] internal MG6ColorTile[] m_Tiles = [];

    /// <summary>Where the hand points at each tile.</summary>
    [Authored] internal Transform[] m_Places = [];

    private int m_Target;

    protected override void Frame()
    {
        if (!m_Tiles[m_Target].IsSought && Array.FindIndex(m_Tiles, static tile => tile.IsSought) is >= 0 and var next)
            m_Target = next;
        Transform.LocalScale = m_Tiles[m_Target].IsSought ? Vector3.One : Vector3.Zero;
        Transform.Position = m_Places[m_Target].Position;
    }
}
