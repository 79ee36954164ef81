/*
 * Scales the decay of happiness; the default of 1 leaves a multiplied rate unchanged.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class HappinessDecayMultiplierComponent : IComponent
{
    public float value = 1;
}
