using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Fades the whole screen to a colour and back, behind particles.</summary>
public sealed class ParticleScreenWipeController : ASingleton<ParticleScreenWipeController>
{
    private ParticleScreenWipe? m_ScreenWipe;

    public bool isBusy => m_ScreenWipe != null && m_ScreenWipe.IsBusy;

    /// <summary>True while the screen is closing or closed, and shows no text.</summary>
    public bool IsDark => m_ScreenWipe != null && m_ScreenWipe.IsDark;

    /// <summary>True while the screen is closed and shows no text, so the player only waits for it to open.</summary>
    public bool IsClosed => m_ScreenWipe != null && m_ScreenWipe.IsClosed;

    /// <param name="on">True to close the screen, false to open it.</param>
    /// <param name="fadeDelay">Seconds, like the other times. Nobody waits for a fade behind the loading screen.</param>
    /// <param name="fxPrefab">Template with particles.</param>
    /// <param name="textDelay">Delay before the text appears or disappears.</param>
    public void DoWipe(
        bool on,
        Colour fadeColor,
        float fadeDelay,
        float fadeLength,
        SceneObject? fxPrefab,
        string text,
        float textDelay)
    {
        if (!SceneTransitionUI.IsComplete)
            (fadeDelay, fadeLength) = (0, 0);
        if (m_ScreenWipe == null)
            m_ScreenWipe = FullScreenCanvas.MakeInTown<ParticleScreenWipe>(nameof(ParticleScreenWipeController));
        m_ScreenWipe.StartWipe(on, fadeColor, fadeDelay, fadeLength, fxPrefab, text, textDelay);
        AudioManager.Instance.PlaySound(on ? ScreenWipeController.IntroSound : ScreenWipeController.OutroSound);
    }
}
