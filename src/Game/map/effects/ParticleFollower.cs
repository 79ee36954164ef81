using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Goes where one of the particles goes.</summary>
public sealed class ParticleFollower : Component
{
    [Authored] internal ParticleEmitter? targetParticleSystem;
    [Authored] internal int targetParticleIndex;

    protected override void Frame()
    {
        if (targetParticleSystem != null && targetParticleIndex < targetParticleSystem.Count)
            Transform.Position = targetParticleSystem.PlaceOf(targetParticleIndex);
    }
}
