/*
 * Holds a slow motion factor, 0 until set; a value of 0.5 prints as SlowMotion(0.50).
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class SlowMotionComponent : IComponent
{
    public float multiplier;

    public override string ToString() => $"SlowMotion({multiplier:N2})";
}
