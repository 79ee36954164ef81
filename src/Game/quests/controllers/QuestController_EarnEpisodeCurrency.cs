/*
 * Handles quests to earn episode currency by comparing the player's balance with the amount
 * derived from the quest's config. The button opens the currency info modal.
 */
namespace Marrowick.Game;

public sealed class QuestController_EarnEpisodeCurrency : AQuestController_Go
{
    public override string GetDeepLinkText(Quest quest) => GetLabel(quest, "QuestModal:Slot:EarnEpisodeCurrencyActionButton");

    public override bool ShouldShowCTANotification(Quest quest, DateTime now)
    {
        var goal = QuestUtils.DetermineEarnQuestCurrencyAmount(quest.config);
        // The badge counts the quest once the balance covers the goal, which is also when
        // GetCostToComplete reaches zero.
        return IsQuestStartedAndActive(quest, now)
            && PlayerDataController.Instance.GetCurrencyBalance(goal.CurrencyId) >= goal.amount;
    }

    public override ItemQuantity[] GetCostToComplete(Quest quest) =>
        [QuestControllerUtils.GetWhatIsMissing(QuestUtils.DetermineEarnQuestCurrencyAmount(quest.config))];

    protected override void Go(Quest quest) => QuestControllerUtils.EarnEpisodeCurrency();
}
