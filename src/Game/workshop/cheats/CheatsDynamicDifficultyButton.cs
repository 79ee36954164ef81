using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Button for a difficulty level. Hidden, because the server does not support choosing one.</summary>
public sealed class CheatsDynamicDifficultyButton : Component
{
    [Authored] internal Button m_Button;

    /// <summary>Star whose goal is adjusted.</summary>
    [Authored] internal int m_Star = 1;
    [Authored] internal bool m_IsSuperCasual;
    [Authored] internal bool m_IsGlobalEnableButton;

    private bool m_IsActive;

    public void SetActive(bool active)
    {
        m_IsActive = active;
        var face = m_Button.SceneObject.FindBelow<Image>(withInactive: true);
        if (face != null)
            face.Colour = m_IsActive ? new Colour(0, 1, 0) : Colour.White;
    }

    public void OnButtonPressed()
    {
        SceneNodeView.SetActive(m_Button, false);
        if (m_IsSuperCasual)
            m_Star = 0;
    }
}
