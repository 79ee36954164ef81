using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Point of a path with the control points of the curve that ends there, which are null for the first point.
/// </summary>
public sealed record WayPoint(Transform wayPt, Transform? ctrlPt1, Transform? ctrlPt2);
