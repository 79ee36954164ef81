/*
 * Lets a tester pick a currency, enter a reward id, open a sample mystery box and draw a totem
 * boost. FillCurrencies puts the configured currencies into an array and into the dropdown in the
 * same order, so a dropdown index is also an array index. OnGenericCurrencySelectionChanged passes
 * that index on to Select, which keeps the field, the dropdown and the award component on one
 * currency. The button handlers do not use that state: they report through Tell or leave through
 * Close.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed partial class CheatsView
{
    /// <summary>
    /// Exclusive limit: 99 is accepted and 100 is refused.
    /// </summary>
    private const int MostRewards = 100;

    /// <summary>Possible contents of the mystery box.</summary>
    private static readonly (StaticConfig.CurrencyType Currency, int Quantity, StaticConfig.QualityType Quality)[]
        s_BoxItems =
        [
            (StaticConfig.CurrencyType.kCoins, 1000, StaticConfig.QualityType.kCommon),
            (StaticConfig.CurrencyType.kTickets1, 1, StaticConfig.QualityType.kCommon),
            (StaticConfig.CurrencyType.kTickets2, 1, StaticConfig.QualityType.kUncommon),
            (StaticConfig.CurrencyType.kTickets3, 1, StaticConfig.QualityType.kRare),
            (StaticConfig.CurrencyType.kTickets4, 1, StaticConfig.QualityType.kEpic),
            (StaticConfig.CurrencyType.kGold, 35, StaticConfig.QualityType.kEpic),
        ];

    [Authored] internal InputField giveRewardRewardID = null!;
    [Authored] internal InputField giveRewardAmount = null!;
    [Authored] internal Dropdown genericCurrencyDropdown;
    [Authored] internal CheatAwardCurrency genericCurrencyCheatAward = null!;

    /// <summary>In dropdown order.</summary>
    private Currency[] m_GenericCurrencies = [];
    /// <summary>
    /// Null when there are no currencies or the dropdown index lies outside the array.
    /// </summary>
    private Currency? m_CurGernicCurrency;

    /// <summary>Survives closing the menu.</summary>
    private static Deck<int> s_TotemBoostRewardIdDeck => GameState.Of<TotemBoosts>().Deck;

    public void OnGenericCurrencySelectionChanged(int index) => Select(m_GenericCurrencies.ElementAtOrDefault(index));

    /// <summary>Only parses the input, because the server has no such request.</summary>
    public void OnGiveRewardIDButtonPressed()
    {
        if (!int.TryParse(giveRewardRewardID.Text, out var id) || id < 1)
        {
            Tell("Invalid reward id!", "You must enter a valid reward id to use the 'give reward' cheat!");
            return;
        }
        var isNumber = int.TryParse(giveRewardAmount.Text, out var amount);
        if (isNumber && amount is > 0 and < MostRewards)
            return;
        // 100 or more gets the first text. Zero, negative numbers and text that is not an int get
        // the second, and so does 3000000000, because it overflows int and fails to parse.
        Tell(
            "Invalid reward amount!",
            isNumber && amount >= MostRewards
                ? "Please enter a value lower than 100 times - large values will slow the server a lot!"
                : "You must enter a valid amount for the number of times to give the reward when using the "
                    + "'give reward' cheat!");
    }

    public void OnUnlockCookingEventButtonClicked()
    {
        if (CookingUtils.IsFeatureUnlocked())
        {
            Tell(
                "Cooking feature already unlocked!",
                "The Cooking Event feature has already been unlocked - nothing to do.");
        }
    }

    /// <summary>Shows an animation with sample contents. The player receives nothing.</summary>
    public void OnMysteryBoxButton()
    {
        // The upper bound is exclusive, so the current list gives one to six items. Each is drawn
        // independently, so the same entry can appear twice.
        var rewards = new ItemQuantity[Runtime.Random.Range(1, s_BoxItems.Length + 1)];
        for (var i = 0; i < rewards.Length; i++)
        {
            var (currency, quantity, quality) = s_BoxItems[Runtime.Random.Range(0, s_BoxItems.Length)];
            rewards[i] = new ItemQuantity(AwardableItemType.Currency, (int)currency, quantity) { quality = quality };
        }
        // The modal opens from the pop callback, so it comes up once the menu is gone.
        Close(() => SceneUtils.DisplayMysteryBoxModal(null, rewards, null));
    }

    /// <summary>Draws a boost without using it.</summary>
    public void OnGetShuffledTotemBoostButton()
    {
        s_TotemBoostRewardIdDeck.NextCard();
        Close(null);
    }

    private static void Tell(string title, string text) => SceneUtils.DisplaySystemGenericMessagePopup(title, text);

    private void FillCurrencies()
    {
        // Without a config the array stays empty and no handler is added.
        if (StaticConfigController.Instance.Config is not { } config)
            return;
        m_GenericCurrencies = [.. config.currencies.Values];
        genericCurrencyDropdown.ClearOptions();
        genericCurrencyDropdown.AddOptions(m_GenericCurrencies.Select(static currency =>
            $"{currency.id}: {StringManager.Instance.GetString(currency.locIdNamePlural, [""]).Trim()}"));
        // Selected before the handler is added, so filling the menu does not run it.
        Select(m_GenericCurrencies.FirstOrDefault());
        genericCurrencyDropdown.Changed.Add(OnGenericCurrencySelectionChanged);
    }

    /// <summary>
    /// Null clears the selection: no id matches, so FindIndex gives -1, and the award component
    /// gets id 0. The index is set without notifying, because this method also runs from the
    /// dropdown's own change handler.
    /// </summary>
    private void Select(Currency? currency)
    {
        m_CurGernicCurrency = currency;
        genericCurrencyDropdown.SetIndexWithoutNotify(
            Array.FindIndex(m_GenericCurrencies, other => other.id == m_CurGernicCurrency?.id));
        genericCurrencyCheatAward.SetCurrencyId(currency?.id ?? 0);
    }

    private sealed class TotemBoosts
    {
        public readonly Deck<int> Deck = new([4000, 4001, 4002, 9992], 1);
    }
}
