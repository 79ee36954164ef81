/*
 * Keeps the distance from the last breadcrumb of a flame trail, starting at 0.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class FlameTrailComponent : IComponent
{
    public float distanceFromLastBreadcrumb;
}
