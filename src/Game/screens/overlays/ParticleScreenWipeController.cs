using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Fades the whole screen to a colour and back, behind something that flies.</summary>
public sealed class ParticleScreenWipeController : ASingleton<ParticleScreenWipeController>
{
    private ParticleScreenWipe? m_ScreenWipe;

    public bool isBusy => m_ScreenWipe != null && m_ScreenWipe.IsBusy;

    /// <param name="on">It closes.</param>
    /// <param name="fadeDelay">Seconds, like the other times.</param>
    /// <param name="fxPrefab">A template with particles.</param>
    /// <param name="textDelay">After so long the text comes or goes.</param>
    public void DoWipe(
        bool on,
        Colour fadeColor,
        float fadeDelay,
        float fadeLength,
        SceneObject? fxPrefab,
        string text,
        float textDelay)
    {
        if (m_ScreenWipe == null)
            m_ScreenWipe = FullScreenCanvas.MakeInTown<ParticleScreenWipe>(nameof(ParticleScreenWipeController));
        m_ScreenWipe.StartWipe(on, fadeColor, fadeDelay, fadeLength, fxPrefab, text, textDelay);
        AudioManager.Instance.PlaySound(on ? ScreenWipeController.IntroSound : ScreenWipeController.OutroSound);
    }
}
