using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Asks whether offers may be chosen by what the player does. Without "Save" all stays as it was.</summary>
public sealed class ConsentForm : PlainWindow
{
    [Authored] internal UICheckbox? m_Switch;

    private Action<bool>? m_OnSaved;

    /// <param name="onSaved">What the player wants, when he has said so.</param>
    public void Populate(bool isOn, Action<bool> onSaved)
    {
        m_OnSaved = onSaved;
        if (m_Switch != null)
            m_Switch.SetChecked(isOn);
    }

    public void OnSavePressed()
    {
        var isOn = m_Switch != null && m_Switch.IsChecked();
        Leave(() => m_OnSaved?.Invoke(isOn));
    }
}
