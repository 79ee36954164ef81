using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Asks for consent to personalised offers. Changes nothing unless saved.</summary>
public sealed class ConsentForm : PlainWindow
{
    [Authored] internal UICheckbox m_Switch;

    private Action<bool>? m_OnSaved;

    /// <param name="onSaved">Receives the player's choice when saved.</param>
    public void Populate(bool isOn, Action<bool> onSaved)
    {
        m_OnSaved = onSaved;
        m_Switch.SetChecked(isOn);
    }

    public void OnSavePressed()
    {
        var isOn = m_Switch.IsChecked();
        Leave(() => m_OnSaved?.Invoke(isOn));
    }
}
