/*
 * Moves the object to the particle at the chosen index in each frame; while there are too few
 * particles, it stays put.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Follows one of the particles.</summary>
public sealed class ParticleFollower : Component
{
    [Authored] internal ParticleEmitter targetParticleSystem;
    [Authored] internal int targetParticleIndex;

    protected override void Frame()
    {
        if (targetParticleIndex < targetParticleSystem.Count)
            Transform.Position = targetParticleSystem.PlaceOf(targetParticleIndex);
    }
}
