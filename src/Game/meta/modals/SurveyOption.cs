/*
 * Switches the right and wrong marks of one answer and plays the matching sound when its state
 * changes.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Answer of a survey or quiz. In a quiz it shows whether it is right.</summary>
public sealed class SurveyOption : Component
{
    [Authored] internal SceneObject? m_CorrectIndicator;
    [Authored] internal SceneObject? m_IncorrectIndicator;
    [Authored] internal string m_CorrectSfx = "";
    [Authored] internal string m_IncorrectSfx = "";

    private SurveyOptionState m_OptionState = SurveyOptionState.Neutral;

    public enum SurveyOptionState
    {
        None,
        Neutral,
        Correct,
        Incorrect,
    }

    public SurveyOptionState OptionState
    {
        get => m_OptionState;
        set
        {
            // Setting the same state again must not replay the sound.
            if (value == m_OptionState)
                return;
            m_OptionState = value;
            // Both marks are updated on each change: Correct shows the first and hides the second,
            // and Neutral hides both.
            Show(m_CorrectIndicator, value == SurveyOptionState.Correct, m_CorrectSfx);
            Show(m_IncorrectIndicator, value == SurveyOptionState.Incorrect, m_IncorrectSfx);
        }
    }

    private static void Show(SceneObject? indicator, bool isShown, string sound)
    {
        GameObjectUtils.LazySetActive(indicator, isShown);
        // Hiding a mark is silent, as is a mark without a sound.
        if (isShown && sound.Length > 0)
            AudioManager.Instance.PlaySound(sound);
    }
}
