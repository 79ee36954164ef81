using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Point of a pathway. Its handles shape the curve and rotate with the object.</summary>
public sealed class MapPathwayPoint : Component
{
    [Authored] internal Vector2 controlPointOffsetIn;
    [Authored] internal Vector2 controlPointOffsetOut;

    /// <summary>Factor for the speed of followers at this point.</summary>
    [Authored] internal float speedScale = 1;

    /// <summary>Easing of the speed change towards this point.</summary>
    [Authored] internal ValueTween.Type speedTween = ValueTween.Type.Quad_EaseInOut;

    /// <summary>Sampling density of the segment that starts here, in points per world unit.</summary>
    [Authored] internal float pointCacheCountScale = 1;

    public Vector2 Point => Transform.Position.AsVector2();

    public Vector2 ControlPointOut => Place(controlPointOffsetOut);

    public Vector2 ControlPointIn => Place(controlPointOffsetIn);

    private Vector2 Place(Vector2 offset) => Transform.ToWorld(new Vector3(offset, 0)).AsVector2();
}
