using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Which level is selected when it comes up, and what it asks for.</summary>
public sealed class SelectedLevelCheatText : Component
{
    [Authored] internal Label? m_SelectedLevelText;

    protected override void Enabled()
    {
        if (m_SelectedLevelText != null)
            m_SelectedLevelText.Text = $"{LevelSelectionController.Instance.SelectedLevel}";
    }
}
