/*
 * Keeps a text field in step with the player's balance of one currency. RefreshDisplay reads the
 * balance and remembers it, and an entered total is turned into a difference from that remembered
 * amount. Both the field and the button end in TryToChangePlayerCurrency, which leaves the balance
 * as it is.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the balance of a currency. Changing it is not implemented.</summary>
public sealed class CheatAwardCurrency : Component
{
    [Authored] internal int currencyType;
    [Authored] internal int currencyAmountToAdd = 10000;
    [Authored] internal Button addCurrencyButton;

    private InputField? m_TextField;
    private int m_CurCurrencyAmount;

    public Currency? GetCurrency() => StaticConfigController.Instance.GetCurrencyById(currencyType);

    public void SetCurrencyId(int currencyId)
    {
        currencyType = currencyId;
        RefreshDisplay();
    }

    public void RefreshDisplay()
    {
        // An unknown currency id shows 0 and is not looked up in the player data.
        m_CurCurrencyAmount = GetCurrency() is null ? 0 : PlayerDataUtils.GetOwnedCurrencyAmount(currencyType);
        ChangePlayerCurrencyEvent.Post();
        if (m_TextField != null)
            m_TextField.Text = $"{m_CurCurrencyAmount}";
    }

    public void FinishedEnteringText(string text)
    {
        // The player enters a total, not an increase: with a balance of 300, entering 500 asks for
        // 200. Text that is not a whole number is ignored.
        if (int.TryParse(text, out var amount))
            TryToChangePlayerCurrency(amount - m_CurCurrencyAmount);
    }

    public void OnAddCurrencyButtonTapped() => TryToChangePlayerCurrency(currencyAmountToAdd);

    /// <summary>Not implemented: the server has no such request.</summary>
    public void TryToChangePlayerCurrency(int amount) { }

    public void OnChangeCurrency(bool hasPlayerCurrencyChanged, SaveResponse? response, string text)
    {
        if (hasPlayerCurrencyChanged)
            RefreshDisplay();
    }

    protected override void Started()
    {
        // Found before the refresh below, which skips the text while there is no field. The field
        // is optional, but the button is not.
        m_TextField = SceneObject.FindBelow<InputField>(withInactive: true);
        if (m_TextField != null)
            m_TextField.EditEnded.Add(FinishedEnteringText);
        addCurrencyButton.Clicked.Add(OnAddCurrencyButtonTapped);
        RefreshDisplay();
    }
}
