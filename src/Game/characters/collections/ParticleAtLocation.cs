/*
 * Keeps a pool of emitters that grows only when all of them are still playing: three overlapping
 * bursts make three copies, and a later one restarts a finished copy.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays particle bursts at a point, and reuses finished ones.</summary>
public sealed class ParticleAtLocation : Component
{
    [Authored] internal SceneObject mParticlePrefab;
    [Authored] internal SceneObject mParentObject;
    [Authored] internal Vector3 mScale = Vector3.One;

    private readonly List<ParticleEmitter> m_Particles = [];

    /// <summary>In the parent's coordinates.</summary>
    public void PlayParticleAt(float x, float y)
    {
        var idle = m_Particles.Find(static particles => !particles.IsPlaying);
        if (idle != null)
        {
            // Only the position changes on reuse; the scale was set when copying.
            idle.Transform.LocalPosition = new Vector3(x, y, 0);
            idle.Restart();
            return;
        }
        var made = mParticlePrefab.CopyUnder(mParentObject);
        (made.Transform.LocalScale, made.Transform.LocalPosition) = (mScale, new Vector3(x, y, 0));
        var particles = made.GetComponent<ParticleEmitter>();
        // A copy without an emitter could never be found again for reuse, so it is destroyed.
        if (particles == null)
            made.DestroyNow();
        else
            m_Particles.Add(particles);
    }
}
