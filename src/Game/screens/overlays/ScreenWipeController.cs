using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Covers the whole screen with black and reveals it again.</summary>
public sealed class ScreenWipeController : ASingleton<ScreenWipeController>
{
    internal const string IntroSound = "event:/sfx/map/common_cutscene/screen_wipe_intro";
    internal const string OutroSound = "event:/sfx/map/common_cutscene/screen_wipe_outro";

    private ScreenWipe? m_ScreenWipe;

    public bool isBusy => m_ScreenWipe != null && m_ScreenWipe.IsBusy;

    /// <param name="on">True to close the screen, false to open it.</param>
    /// <param name="fillMethod">Linear or radial.</param>
    /// <param name="text">Shown once the screen is closed.</param>
    public void DoWipe(bool on, ImageMode fillMethod, Side fillOrigin, bool fillClockwise, string text, bool animate)
    {
        if (m_ScreenWipe == null)
            m_ScreenWipe = FullScreenCanvas.MakeInTown<ScreenWipe>(nameof(ScreenWipeController));
        m_ScreenWipe.SetTarget(on, fillMethod, fillOrigin, fillClockwise, text, animate);
        AudioManager.Instance.PlaySound(on ? IntroSound : OutroSound);
    }

    /// <summary>Reveals the screen again, unless the cover has already been destroyed.</summary>
    public void Reopen()
    {
        if (m_ScreenWipe != null)
            DoWipe(on: false, ImageMode.Radial, Side.Top, fillClockwise: false, "", animate: true);
    }
}
