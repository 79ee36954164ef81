using System.Numerics;

namespace Marrowick.Game;

/// <summary>A place on a point of a <see cref="NavGrid"/>, or on the edge between two neighbours.</summary>
/// <param name="positionEdgeTime">The share of the way from the first point to the second.</param>
public readonly record struct NavGridPos(
    Vector3 position, NavGridCoord edgePt1Coord, NavGridCoord edgePt2Coord, float positionEdgeTime)
{
    /// <summary>On the point itself.</summary>
    public NavGridPos(Vector2 position, NavGridCoord coord) : this(new Vector3(position, 0), coord, coord, 0) { }

    public Vector2 Position2d => position.AsVector2();
}
