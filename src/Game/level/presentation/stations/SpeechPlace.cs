using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Places a guest's speech bubble where it covers no order and no mood: over the cloth of the own table, or else above
/// the order. Its tail stays with the guest.
/// </summary>
public sealed class SpeechPlace : Component
{
    /// <summary>Height above that in line, for places that have no table. In world units, like all of these.</summary>
    [Authored] internal float m_RiseAboveOrder;

    /// <summary>Height above a table's foot. The bubble hangs below this point.</summary>
    [Authored] internal float m_HeightAtTable;

    /// <summary>The same above the threshold of a hotel room, where numbers stand on the blanket.</summary>
    [Authored] internal float m_HeightInRoom;

    /// <summary>Additional height for guests whose coin meter stands below it.</summary>
    [Authored] internal float m_RiseOverCoinMeter;

    /// <summary>Horizontal distance from the tip of the tail to the centre of the bubble.</summary>
    [Authored] internal float m_Tail;

    [Authored] internal float m_HalfWidth;

    private Vector3 m_InLine;

    protected override void Created() => m_InLine = Transform.LocalPosition;

    protected override void LateFrame()
    {
        var party = GameNodeUtils.FindLinkedSceneParent(SceneObject, static entity => entity.hasCustomerState);
        Transform.LocalPosition = m_InLine;
        if (party is null || CustomerUtils.IsInLineState(party))
            return;
        var context = Contexts.sharedInstance.game;
        var station = GameNodeUtils.FindInParents(party, context, static entity => entity.hasSpeechBubbleAnchor);
        var table = GameEntityLink.GetLinkedGameObject(station);
        // Guests who have paid stay at their table for a moment.
        if (table == null && !CustomerUtils.IsInSeatedState(party))
            return;
        var (origin, scale) = (SceneObject.Parent!.Transform.Position, SceneObject.Parent.Transform.Scale.X);
        var place = m_InLine + new Vector3(0, m_RiseAboveOrder, 0);
        if (table != null)
            place.Y = table.Transform.Position.Y - origin.Y
                + (station!.isRoomStyleStation ? m_HeightInRoom : m_HeightAtTable)
                + (party.hasCoinMeterTarget ? m_RiseOverCoinMeter : 0);
        var speaker = GameNodeUtils.FindFirst(party, context, CustomerUtils.HasSkeletalAnim);
        var (figure, camera) = (speaker?.skeleton.animation, Runtime.Drawing.MainCamera);
        if (figure != null && camera != null)
        {
            // Places with larger figures have larger bubbles.
            var edge = camera.Transform.Position.X + camera.Aspect * camera.HalfHeight - m_HalfWidth * scale;
            // Beside a small table stands the next one, whose sign stays visible.
            if (table != null && CustomerStationUtils.MaxCustomerCapacity(station!, context) == 1)
                edge = Math.Min(edge, table.Transform.Position.X + 2 * m_Tail * scale);
            place.X = (Math.Min(figure.Transform.Position.X + m_Tail * scale, edge) - origin.X) / scale;
        }
        Transform.LocalPosition = place;
    }
}
