/*
 * Pauses and resumes particle emitters one by one.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class PauseParticleView : APauseAnimator<ParticleEmitter>
{
    protected override bool Pause(ParticleEmitter controller)
    {
        if (!controller.IsPlaying)
            return false;
        // Leaves out emitters below, which are found and judged on their own, so that stopped ones
        // stay stopped.
        controller.Pause(withBelow: false);
        return true;
    }

    protected override bool Resume(ParticleEmitter controller)
    {
        if (!controller.IsPaused)
            return false;
        controller.Play(withBelow: false);
        return true;
    }
}
