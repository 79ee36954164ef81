using System.Numerics;

namespace Marrowick.Game;

/// <summary>Position on a point of a <see cref="NavGrid"/>, or on the edge between two neighbouring points.</summary>
/// <param name="positionEdgeTime">Relative position between the first point (0) and the second (1).</param>
public readonly record struct NavGridPos(
    Vector3 position, NavGridCoord edgePt1Coord, NavGridCoord edgePt2Coord, float positionEdgeTime)
{
    /// <summary>Creates a position exactly on a point.</summary>
    public NavGridPos(Vector2 position, NavGridCoord coord) : this(new Vector3(position, 0), coord, coord, 0) { }

    public Vector2 Position2d => position.AsVector2();
}
