using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the id of the current shift, by which the server knows it.</summary>
public sealed class CopyableLevelInstanceId : Component
{
    [Authored] internal Label? m_ReadOnlyInputField;

    protected override void Enabled()
    {
        if (m_ReadOnlyInputField != null)
            m_ReadOnlyInputField.Text = PlayerDataController.Instance.StatsController.Stats.InstanceId;
    }
}
