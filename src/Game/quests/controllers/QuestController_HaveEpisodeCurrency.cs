/*
 * Handles quests to own episode currency: the badge and the remaining cost both compare the
 * current balance with the amount that DetermineHaveQuestCurrencyAmount reads from the config, and
 * the button opens the currency info modal.
 */
namespace Marrowick.Game;

/// <summary>Controller for quests to own an amount of episode currency.</summary>
public sealed class QuestController_HaveEpisodeCurrency : AQuestController_Go
{
    public override string GetDeepLinkText(Quest quest) => GetLabel(quest, "QuestModal:Slot:HaveEpisodeCurrencyActionButton");

    public override bool ShouldShowCTANotification(Quest quest, DateTime now)
    {
        var goal = QuestUtils.DetermineHaveQuestCurrencyAmount(quest.config);
        // A balance equal to the goal is enough, but only while the quest is started and active.
        return IsQuestStartedAndActive(quest, now)
            && PlayerDataController.Instance.GetCurrencyBalance(goal.CurrencyId) >= goal.amount;
    }

    public override ItemQuantity[] GetCostToComplete(Quest quest) =>
        [QuestControllerUtils.GetWhatIsMissing(QuestUtils.DetermineHaveQuestCurrencyAmount(quest.config))];

    protected override void Go(Quest quest) => QuestControllerUtils.EarnEpisodeCurrency();
}
