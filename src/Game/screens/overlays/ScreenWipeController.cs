using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Closes the whole screen with black, and opens it again.</summary>
public sealed class ScreenWipeController : ASingleton<ScreenWipeController>
{
    internal const string IntroSound = "event:/sfx/map/common_cutscene/screen_wipe_intro";
    internal const string OutroSound = "event:/sfx/map/common_cutscene/screen_wipe_outro";

    private ScreenWipe? screenWipe;

    public bool isBusy => screenWipe != null && screenWipe.IsBusy;

    /// <param name="on">It closes.</param>
    /// <param name="fillMethod">In a straight line or round.</param>
    /// <param name="text">Seen once it is closed.</param>
    public void DoWipe(bool on, ImageMode fillMethod, Side fillOrigin, bool fillClockwise, string text, bool animate)
    {
        if (screenWipe == null)
            screenWipe = FullScreenCanvas.MakeInTown<ScreenWipe>(nameof(ScreenWipeController));
        screenWipe.SetTarget(on, fillMethod, fillOrigin, fillClockwise, text, animate);
        AudioManager.Instance.PlaySound(on ? IntroSound : OutroSound);
    }
}
