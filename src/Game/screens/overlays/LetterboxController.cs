namespace Marrowick.Game;

/// <summary>Shows black bars at the top and bottom while the player only watches.</summary>
public sealed class LetterboxController : ASingleton<LetterboxController>
{
    private Letterbox? m_Letterbox;

    /// <summary>Whether the bars are there, or on their way.</summary>
    public bool IsOn { get; private set; }

    public bool IsBusy => m_Letterbox != null && m_Letterbox.IsBusy;

    /// <param name="percentScreenCovered">Share of the screen that both bars cover together, from 0 to 1.</param>
    public void SetLetterboxTarget(float percentScreenCovered, bool animate)
    {
        if (m_Letterbox == null)
            m_Letterbox = FullScreenCanvas.Make<Letterbox>(nameof(LetterboxController));
        m_Letterbox.SetTarget(percentScreenCovered, animate);
        IsOn = percentScreenCovered > 0;
    }
}
