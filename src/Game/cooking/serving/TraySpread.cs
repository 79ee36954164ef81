using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What lies on a tray makes room for what comes.</summary>
public sealed class TraySpread : Component
{
    private const float Distance = 0.95f;

    /// <summary>Units a second.</summary>
    private const float Speed = 3;

    [Authored] internal Transform m_Middle = null!;

    protected override void LateFrame()
    {
        var resting = SceneObject.Children
            .Where(static child => GameEntityLink.GetLinkedEntity(child) is { hasSupply: true, hasFlyTo: false })
            .ToArray();
        foreach (var (i, dish) in resting.Index())
        {
            var place = m_Middle.LocalPosition + new Vector3(Distance * (i - (resting.Length - 1) / 2f), 0, 0);
            var way = place - dish.Transform.LocalPosition;
            var step = Speed * Runtime.Clock.FrameTime;
            dish.Transform.LocalPosition = way.Length() <= step
                ? place
                : dish.Transform.LocalPosition + Vector3.Normalize(way) * step;
        }
    }
}
