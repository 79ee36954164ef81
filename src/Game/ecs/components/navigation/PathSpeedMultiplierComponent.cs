/*
 * Scales path speed; mult defaults to 0, not 1, so set it before multiplying.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class PathSpeedMultiplierComponent : IComponent
{
    public float mult;
}
