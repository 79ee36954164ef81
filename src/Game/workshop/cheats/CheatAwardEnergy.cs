/*
 * Keeps a text field in step with the player's energy of one type. Each refresh stores the amount
 * it shows, since entered text is compared with it. Edits and button taps both lead to
 * TryToChangePlayerEnergy, which has no effect.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the player's energy. Changing it is not implemented.</summary>
public sealed class CheatAwardEnergy : Component
{
    [Authored] internal EnergyType energyType;
    [Authored] internal int energyAmountToAdd = 100;
    [Authored] internal Button addEnergyButton;

    private InputField? m_TextField;
    private int m_CurEnergyAmount;

    public void RefreshDisplay()
    {
        // Asks for the predicted balance to be updated as well, before other displays are told
        // through the event.
        m_CurEnergyAmount = PlayerDataController.Instance.GetEnergyAmount(energyType, updatePredictedBalance: true);
        ChangePlayerCurrencyEvent.Post();
        if (m_TextField != null)
            m_TextField.Text = $"{m_CurEnergyAmount}";
    }

    public void FinishedEnteringText(string text)
    {
        // With 5 shown, entering 20 is passed on as 15, and entering 0 as −5.
        if (int.TryParse(text, out var amount))
            TryToChangePlayerEnergy(amount - m_CurEnergyAmount);
    }

    public void OnAddEnergyButtonTapped() => TryToChangePlayerEnergy(energyAmountToAdd);

    /// <summary>Not implemented: the server has no such request.</summary>
    public void TryToChangePlayerEnergy(int amount) { }

    public void OnChangeCurrency(bool hasPlayerEnergyChanged, SaveResponse? response, string text)
    {
        if (hasPlayerEnergyChanged)
            RefreshDisplay();
    }

    protected override void Started()
    {
        // Inactive objects are searched too, so a hidden field is also kept up to date. The search
        // must precede the refresh, or the field would start without the amount.
        m_TextField = SceneObject.FindBelow<InputField>(withInactive: true);
        RefreshDisplay();
        if (m_TextField != null)
            m_TextField.EditEnded.Add(FinishedEnteringText);
        addEnergyButton.Clicked.Add(OnAddEnergyButtonTapped);
    }
}
