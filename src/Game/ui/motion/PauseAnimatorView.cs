/*
 * Pauses animators by disabling them, which leaves their speed untouched, so nothing has to be
 * saved.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class PauseAnimatorView : APauseAnimator<Animator>
{
    protected override bool Pause(Animator controller)
    {
        if (!controller.IsEnabled || MathUtils.Approximately(controller.Speed, 0))
            return false;
        controller.IsEnabled = false;
        return true;
    }

    protected override bool Resume(Animator controller)
    {
        // Something else has enabled it during the pause.
        if (controller.IsEnabled)
            return false;
        controller.IsEnabled = true;
        return true;
    }
}
