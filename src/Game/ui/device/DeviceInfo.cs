using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows developers information about the device, and lets them preview screens for another one.</summary>
public sealed class DeviceInfo : Component
{
    [Authored] internal Label m_InfoText;
    [Authored] internal Dropdown m_DeviceModels;
    [Authored] internal DeviceRectOffsetter m_ApplyToOffsetter;
    [Authored] internal DeviceLocalPositioner m_ApplyToPositioner;

    protected override void Enabled()
    {
        Refresh();
        m_DeviceModels.ClearOptions();
        m_DeviceModels.AddOptions(DeviceUtils.GetModels());
        m_DeviceModels.Changed.Add(OnModelChosen);
    }

    protected override void Disabled() => m_DeviceModels.Changed.Remove(OnModelChosen);

    private void OnModelChosen(int index)
    {
        DeviceUtils.SetModel(m_DeviceModels.Options[index]);
        Refresh();
        // Revert first, as active instances would ignore another selection.
        m_ApplyToOffsetter.RevertAll();
        m_ApplyToOffsetter.ApplyAll();
        m_ApplyToPositioner.RevertAll();
        m_ApplyToPositioner.ApplyAll();
    }

    private void Refresh() => m_InfoText.Text = DeviceUtils.GetInfo();
}
