using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Selected level and its goals, read when it is shown.</summary>
public sealed class SelectedLevelCheatText : Component
{
    [Authored] internal Label m_SelectedLevelText;

    protected override void Enabled() =>
        m_SelectedLevelText.Text = $"{LevelSelectionController.Instance.SelectedLevel}";
}
