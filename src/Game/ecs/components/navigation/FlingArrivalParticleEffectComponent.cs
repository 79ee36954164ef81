/*
 * Names the asset of the particle effect for the arrival of a flung object.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class FlingArrivalParticleEffectComponent : Cloneable, IComponent
{
    public AssetPath effectPath;
}
