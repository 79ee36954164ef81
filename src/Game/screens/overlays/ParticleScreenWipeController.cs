using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Fades the whole screen to a colour and back, behind something that flies.</summary>
public sealed class ParticleScreenWipeController : ASingleton<ParticleScreenWipeController>
{
    private ParticleScreenWipe? screenWipe;

    public bool isBusy => screenWipe != null && screenWipe.IsBusy;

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
        if (screenWipe == null)
            screenWipe = FullScreenCanvas.MakeInTown<ParticleScreenWipe>(nameof(ParticleScreenWipeController));
        screenWipe.StartWipe(on, fadeColor, fadeDelay, fadeLength, fxPrefab, text, textDelay);
        AudioManager.Instance.PlaySound(on ? ScreenWipeController.IntroSound : ScreenWipeController.OutroSound);
    }
}
