namespace Marrowick.Game;

/// <summary>Shows black bars above and below the picture, as long as the player only watches.</summary>
public sealed class LetterboxController : ASingleton<LetterboxController>
{
    private Letterbox? m_Letterbox;

    public bool IsBusy => m_Letterbox != null && m_Letterbox.IsBusy;

    /// <param name="percentScreenCovered">0 to 1, by both bars together.</param>
    public void SetLetterboxTarget(float percentScreenCovered, bool animate)
    {
        if (m_Letterbox == null)
            m_Letterbox = FullScreenCanvas.Make<Letterbox>(nameof(LetterboxController));
        m_Letterbox.SetTarget(percentScreenCovered, animate);
    }
}
