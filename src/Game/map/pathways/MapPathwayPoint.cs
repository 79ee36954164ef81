using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A point of a pathway. Its handles bend the way, and turn with its object.</summary>
public sealed class MapPathwayPoint : Component
{
    [Authored] internal Vector2 controlPointOffsetIn;
    [Authored] internal Vector2 controlPointOffsetOut;

    /// <summary>Of whoever comes by, as a share of his own speed.</summary>
    [Authored] internal float speedScale = 1;

    /// <summary>How the speed changes on the way here.</summary>
    [Authored] internal ValueTween.Type speedTween = ValueTween.Type.Quad_EaseInOut;

    /// <summary>How closely the way from here is measured: points for each unit of the world.</summary>
    [Authored] internal float pointCacheCountScale = 1;

    public Vector2 Point => Transform.Position.AsVector2();

    public Vector2 ControlPointOut => Place(controlPointOffsetOut);

    public Vector2 ControlPointIn => Place(controlPointOffsetIn);

    private Vector2 Place(Vector2 offset) => Transform.ToWorld(new Vector3(offset, 0)).AsVector2();
}
