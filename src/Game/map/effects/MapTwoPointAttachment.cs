/*
 * Started records how the object lies relative to the line between the anchors, and LateFrame
 * rebuilds position, rotation and scale from that record and the current line. The work is done in
 * X and Y; the object's own Z position is kept.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Stretches an object, such as a rope, between two moving objects.</summary>
public sealed class MapTwoPointAttachment : Component
{
    /// <summary>
    /// Keeps the initial distance above zero, because later steps divide by it.
    /// </summary>
    private const float MinLength = 0.00001f;

    [Authored] internal Transform anchor1;
    [Authored] internal Transform anchor2;

    /// <summary>
    /// Dependence of the size on the distance. Negative values make the object thinner as the distance grows.
    /// </summary>
    [Authored] internal float xStretch = 1;

    [Authored] internal float yStretch = -1;

    /// <summary>Position relative to the line between the anchors, along it and across it.</summary>
    private Vector2 m_Offset;

    private float m_InitialAnchorRotZ;
    private float m_InitialAnchorDist;
    private Vector3 m_InitialSelfRot;
    private Vector3 m_InitialScale;
    private bool m_IsTied;

    /// <summary>
    /// At scale 2, a factor of 1 gives 2, a factor of -1 gives 0.5 and a factor of 0 gives 1. At
    /// scale 1 the result is 1 for each factor.
    /// </summary>
    public static float CalcSquishSquashScale(float scale, float squishSquash) => squishSquash switch
    {
        > 0 => (scale - 1) * squishSquash + 1,
        < 0 => 1 - (1 / scale - 1) * squishSquash,
        _ => 1,
    };

    protected override void Started()
    {
        var (way, here) = (Way(anchor1, anchor2), (Transform.Position - anchor1.Position).AsVector2());
        m_InitialAnchorDist = Math.Max(way.Length(), MinLength);
        var along = way / m_InitialAnchorDist;
        // Stored as shares of the initial distance. With anchors 4 apart, a point 2 along and 1
        // across gives (0.5, 0.25); at distance 8 it lies 4 along and 2 across.
        m_Offset = new Vector2(Vector2.Dot(here, along), Vector2.Dot(here, Across(along))) / m_InitialAnchorDist;
        m_InitialAnchorRotZ = AngleOf(way);
        (m_InitialSelfRot, m_InitialScale, m_IsTied) = (Transform.Angles, Transform.LocalScale, true);
    }

    protected override void LateFrame()
    {
        if (!m_IsTied)
            return;
        var way = Way(anchor1, anchor2);
        var place = anchor1.Position.AsVector2() + m_Offset.X * way + m_Offset.Y * Across(way);
        Transform.Position = new Vector3(place, Transform.Position.Z);
        // Adds only the change of the line's angle, so the rotation set in the scene is preserved.
        Transform.Angles = m_InitialSelfRot + new Vector3(0, 0, AngleOf(way) - m_InitialAnchorRotZ);
        var stretch = way.Length() / m_InitialAnchorDist;
        Transform.LocalScale = m_InitialScale * new Vector3(
            CalcSquishSquashScale(stretch, xStretch), CalcSquishSquashScale(stretch, yStretch), 1);
    }

    private static Vector2 Way(Transform from, Transform to) => (to.Position - from.Position).AsVector2();

    /// <summary>
    /// A quarter turn clockwise with the length unchanged: (1, 0) becomes (0, -1).
    /// </summary>
    private static Vector2 Across(Vector2 way) => new(way.Y, -way.X);

    private static float AngleOf(Vector2 way) => float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
}
