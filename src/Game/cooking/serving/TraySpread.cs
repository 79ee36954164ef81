/*
 * Collects, late in each frame, the children whose entity has a supply and is not flying, and
 * slides them towards evenly spaced places centred on m_Middle. The places depend on the order and
 * number of these children, so a dish that lands or leaves shifts the others.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Moves dishes on a tray apart to make room for the next one.</summary>
public sealed class TraySpread : Component
{
    private const float Distance = 0.95f;

    /// <summary>Units per second.</summary>
    private const float Speed = 3;

    [Authored] internal Transform m_Middle = null!;

    private readonly List<SceneObject> m_Resting = [];

    protected override void LateFrame()
    {
        m_Resting.Clear();
        for (var i = 0; i < SceneObject.Children.Count; i++)
        {
            if (GameEntityLink.GetLinkedEntity(SceneObject.Children[i]) is { hasSupply: true, hasFlyTo: false })
                m_Resting.Add(SceneObject.Children[i]);
        }
        for (var i = 0; i < m_Resting.Count; i++)
        {
            var dish = m_Resting[i];
            // Three dishes get offsets of -0.95, 0 and 0.95, two get -0.475 and 0.475.
            var place = m_Middle.LocalPosition + new Vector3(Distance * (i - (m_Resting.Count - 1) / 2f), 0, 0);
            var way = place - dish.Transform.LocalPosition;
            var step = Speed * Runtime.Clock.FrameTime;
            // Snapping within the last step prevents overshooting and keeps a zero vector out of
            // Normalize.
            dish.Transform.LocalPosition = way.Length() <= step
                ? place
                : dish.Transform.LocalPosition + Vector3.Normalize(way) * step;
        }
    }
}
