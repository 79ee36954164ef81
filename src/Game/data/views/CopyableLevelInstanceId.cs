using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the server's id of the current play, which players can copy.</summary>
public sealed class CopyableLevelInstanceId : Component
{
    [Authored] internal InputField m_ReadOnlyInputField;

    protected override void Enabled()
    {
        m_ReadOnlyInputField.IsReadOnly = true;
        m_ReadOnlyInputField.Text = PlayerDataController.Instance.StatsController.Stats.InstanceId;
    }
}
