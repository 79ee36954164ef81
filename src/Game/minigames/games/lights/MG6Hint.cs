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
        if (!IsSought(m_Tiles[m_Target]) && Array.FindIndex(m_Tiles, IsSought) is >= 0 and var next)
            m_Target = next;
        Transform.LocalScale = IsSought(m_Tiles[m_Target]) ? Vector3.One : Vector3.Zero;
        Transform.Position = m_Places[m_Target].Position;
    }

    private static bool IsSought(MG6ColorTile tile) =>
        tile.CanClick && MG6Colors.AreSame(tile.Color, MG6Colors.Shared.CurrentColor);
}
