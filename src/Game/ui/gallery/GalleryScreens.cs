/*
 * Runs every effect through the same routine: switch on, wait until it stands still, rest, switch
 * off and wait again. The public methods supply only how their effect is switched and how to tell
 * that it moves. IsBusy is shared by them all, and a request made while it is true is dropped, not
 * queued.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows full-screen effects and removes them again, one at a time.</summary>
public sealed class GalleryScreens : Component
{
    private const float Rest = 0.6f;
    private const float Splashing = 1.4f;
    private const float CoveredByBars = 0.3f;
    private const float FadeLength = 0.5f;

    /// <summary>Template of the particles before a fade.</summary>
    [Authored] internal SceneObject m_FadeEffect;
    [Authored] internal SplatScreenDemo m_Splash;
    [Authored] internal CameraCapturer m_Capturer;
    [Authored] internal ReplacementShaderListener m_Recolouring;

    /// <summary>Objects that are recoloured.</summary>
    [Authored] internal Transform[] m_Stage = [];

    /// <summary>True while an effect is visible.</summary>
    public bool IsBusy { get; private set; }

    public void ShowLetterbox() => Show(
        on => LetterboxController.Instance.SetLetterboxTarget(on ? CoveredByBars : 0, animate: true),
        static () => LetterboxController.Instance.IsBusy);

    /// <summary>
    /// The fill direction follows the same flag as the wipe itself, so it turns clockwise on the
    /// way in and the other way on the way out.
    /// </summary>
    public void ShowWipe() => Show(
        static on => ScreenWipeController.Instance.DoWipe(
            on, ImageMode.Radial, Side.Top, fillClockwise: on, "Two hours later", animate: true),
        static () => ScreenWipeController.Instance.isBusy);

    public void ShowFade() => Show(
        on => ParticleScreenWipeController.Instance.DoWipe(
            on, Colour.White, 0, FadeLength, m_FadeEffect, "", textDelay: 0),
        static () => ParticleScreenWipeController.Instance.isBusy);

    /// <summary>
    /// The splash reports no movement, so its whole running time has to fit into the rest, which is
    /// 1.4 here instead of 0.6.
    /// </summary>
    public void ShowSplash() => Show(
        on =>
        {
            if (on)
                m_Splash.Play();
            // The manager is needed only for the end, and may be missing then.
            var manager = SplatScreenManager.Instance;
            if (!on && manager != null)
                manager.TryDisableSplatScreen();
        },
        static () => false,
        Splashing);

    public void ShowOneColour() => Show(
        on => m_Recolouring.view.SetEnabled(on, m_Stage, [], includingAllRootsInActiveScene: false),
        static () => false);

    /// <summary>
    /// Switches at once, so the test returns false and the rest alone decides how long the still is
    /// seen.
    /// </summary>
    public void ShowStill() => Show(on => m_Capturer.Applying = on, static () => false);

    /// <param name="change">Starts (true) or ends (false) the effect.</param>
    private void Show(Action<bool> change, Func<bool> isMoving, float rest = Rest)
    {
        if (!IsBusy)
            StartRoutine(Run());

        IEnumerator<Wait> Run()
        {
            IsBusy = true;
            change(true);
            // The rest is counted from the moment the effect has arrived, not from its start.
            yield return Wait.Until(() => !isMoving());
            yield return Wait.Seconds(rest);
            change(false);
            yield return Wait.Until(() => !isMoving());
            // Finished effects are removed in the next frame.
            yield return Wait.NextFrame;
            yield return Wait.NextFrame;
            // Cleared last, so a new effect cannot start before the old one is gone.
            IsBusy = false;
        }
    }
}
