/*
 * Pauses flash animations that are playing, and on resuming skips those that are no longer paused,
 * such as after being restarted meanwhile.
 */
namespace Marrowick.Game;

public sealed class PauseFlashView : APauseAnimator<FlashAnimController>
{
    protected override bool Pause(FlashAnimController controller)
    {
        if (!controller.IsPlaying)
            return false;
        controller.Pause();
        return true;
    }

    protected override bool Resume(FlashAnimController controller)
    {
        if (!controller.IsPaused)
            return false;
        controller.Resume();
        return true;
    }
}
