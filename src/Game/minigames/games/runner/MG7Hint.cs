using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Helping hand. It points at the lane of the nearest object to collect, if the boat has to change to it and no
/// danger lies in between.
/// </summary>
public sealed class MG7Hint : Component
{
    /// <summary>Distance at which there is still time to change lanes.</summary>
    private const float Ahead = 2.2f;

    private const float LaneWidth = 1;

    [Authored] internal Transform m_Boat = null!;

    /// <summary>Parents of the objects in each lane.</summary>
    [Authored] internal Transform[] m_Lanes = [];

    /// <summary>Where the hand points in each lane.</summary>
    [Authored] internal Transform[] m_Places = [];

    private SceneObject? m_Target;

    protected override void Frame()
    {
        if (!IsSafe(m_Target))
            m_Target = MG7Powers.Shared.All.Where(IsSafe).MinBy(static power => power.Transform.Position.Y);
        var isElsewhere = m_Target != null
            && MathF.Abs(m_Target.Transform.Position.X - m_Boat.Position.X) > LaneWidth;
        Transform.LocalScale = isElsewhere ? Vector3.One : Vector3.Zero;
        if (isElsewhere)
            Transform.Position = m_Places[Array.FindIndex(m_Lanes, lane => lane.SceneObject == m_Target!.Parent)].Position;
    }

    private bool IsSafe(SceneObject? power)
    {
        if (power == null || power.Tag != MG7Player.kFood)
            return false;
        var (place, boat) = (power.Transform.Position, m_Boat.Position);
        return place.Y > boat.Y + Ahead && !MG7Powers.Shared.All.Concat(MG7Powers.Shared.Stones).Any(other =>
            other.Tag != MG7Player.kFood && other.IsActiveInTree && IsInTheWay(other.Transform.Position));

        // In that lane, or beside the boat in one that it has to cross.
        bool IsInTheWay(Vector3 danger) => danger.Y > boat.Y - Ahead
            && (MathF.Abs(danger.X - place.X) < LaneWidth
                ? danger.Y < place.Y + LaneWidth
                : danger.Y < boat.Y + Ahead && (danger.X - place.X) * (danger.X - boat.X) < 0
                    && MathF.Abs(danger.X - boat.X) > LaneWidth);
    }
}
