using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tells which level is being played.</summary>
public sealed class LevelNumberText : Component
{
    [Authored] internal Label? m_Text;

    /// <summary>Empty in a kitchen, whose levels have no numbers.</summary>
    public static string GetText() =>
        LevelSelectionController.Instance.SelectedLevel is { } level && !CookingUtils.IsInCookingLevel()
            ? StringManager.Instance.GetString("PauseMenu:Level:Info", [level.id.ToString()])
            : "";

    protected override void Started()
    {
        if (m_Text != null)
            m_Text.Text = GetText();
    }
}
