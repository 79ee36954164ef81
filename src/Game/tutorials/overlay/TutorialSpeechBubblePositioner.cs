using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Design tool: shows the bubble at a given position with a sample text while no tutorial is running.
/// </summary>
public sealed class TutorialSpeechBubblePositioner : Component
{
    [Authored] internal TutorialSpeechBubble m_Bubble;
    [Authored] internal Vector2 m_SpeechBubbleAnchor = new(0.5f);

    /// <summary>Position on the screen, from 0 to 1.</summary>
    [Authored] internal Vector2 m_ScreenPosPct = new(0.5f, 0.25f);

    [Authored] internal string m_SpeechText =
        "Tutorial speech bubble text can vary in width, which modifies the width of the bubble.";

    public void OverrideLayout() =>
        m_Bubble.Show(m_SpeechText, "", hasNextButton: false, m_SpeechBubbleAnchor, m_ScreenPosPct, onComplete: null);
}
