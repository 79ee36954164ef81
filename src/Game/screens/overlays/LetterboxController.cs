using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows black bars above and below the picture, as long as the player only watches.</summary>
public sealed class LetterboxController : ASingleton<LetterboxController>
{
    private Letterbox? letterbox;

    public bool IsBusy => letterbox != null && letterbox.IsBusy;

    /// <param name="percentScreenCovered">0 to 1, by both bars together.</param>
    public void SetLetterboxTarget(float percentScreenCovered, bool animate)
    {
        if (letterbox == null)
            letterbox = FullScreenCanvas.Make<Letterbox>(nameof(LetterboxController));
        letterbox.SetTarget(percentScreenCovered, animate);
    }
}
