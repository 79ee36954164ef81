using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows how long the selected level lasts, as a time or a number of guests.</summary>
public sealed class EndConditionView : Component
{
    [Authored] internal Label m_Target;

    protected override void Enabled()
    {
        if (LevelSelectionController.Instance.SelectedLevel is not { } level)
            return;
        var target = level.endConditionTarget;
        m_Target.Text = level.endConditionType == Level.EndConditionType.seconds
            ? $"{target / 60}:{target % 60:00}"
            : StringUtils.FormatNumber(target);
    }
}
