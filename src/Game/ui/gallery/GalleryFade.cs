/*
 * Starts a fade once and repeats an effect for as long as its routine runs. Either may be left
 * unassigned.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Triggers transitions that are normally started by the town.</summary>
public sealed class GalleryFade : Component
{
    [Authored] internal FadeInOut? m_Fade;
    [Authored] internal MapItemEnableFx? m_Effect;

    protected override void Started()
    {
        if (m_Fade != null)
        {
            // Called before Play, so that the fade has its components.
            m_Fade.FindComponents();
            m_Fade.Play();
        }
        if (m_Effect != null)
            StartRoutine(PlayAgain(m_Effect));
    }

    /// <summary>
    /// Plays at once, then every two seconds without end.
    /// </summary>
    private static IEnumerator<Wait> PlayAgain(MapItemEnableFx effect)
    {
        while (true)
        {
            effect.Play();
            yield return Wait.Seconds(2);
        }
    }
}
