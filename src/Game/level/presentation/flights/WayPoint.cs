using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A point of a path, with the control points of the curve that ends in it; the first has none.</summary>
public sealed record WayPoint(Transform wayPt, Transform? ctrlPt1, Transform? ctrlPt2);
