/*
 * Pays the price of a quest, or leads the player to where the missing currency can be earned or
 * bought. PerformDeepLink first handles chapters with levels still to win, then compares the
 * balance with the quest's amount and takes the sufficient or the insufficient path. Payment ends
 * in DoSpendForQuest, directly or after a question; stars may go through a modal instead. The
 * amount comes from AmountOf, so text, cost and checks agree. The static methods work without a
 * controller instance, with the modal choice passed as an argument.
 */
namespace Marrowick.Game;

/// <summary>Controller for quests that are completed by spending something.</summary>
/// <param name="forceSpendStarsModal">Always asks for confirmation before spending stars.</param>
public sealed class QuestController_Spend(bool forceSpendStarsModal) : AQuestController
{
    private const int Keys = 4;

    private readonly bool m_ForceSpendStarsModal = forceSpendStarsModal;

    public static bool CanSpendCurrencyAmount(CurrencyAmount amount) =>
        amount.IsValid && PlayerDataController.Instance.GetCurrencyBalance(amount.CurrencyId) >= amount.amount;

    public static bool HaveEnoughToSpendOnQuest(Quest quest) => CanSpendCurrencyAmount(AmountOf(quest));

    public static bool IsQuestToSpendStars(Quest quest) =>
        AmountOf(quest).currency is { } currency && currency.IsNeighborhoodStarCurrency();

    public static bool IsQuestToSpendCoins(Quest quest) =>
        AmountOf(quest).CurrencyId == (int)StaticConfig.CurrencyType.kCoins;

    public static bool IsQuestToSpendKeys(Quest quest) => AmountOf(quest).CurrencyId == Keys;

    /// <summary>
    /// Holds exactly one entry, or is null for an invalid amount. GetDeepLinkText takes the first
    /// entry and therefore checks the amount beforehand.
    /// </summary>
    public static ItemQuantity[]? GetCostToCompleteStatic(Quest quest) =>
        AmountOf(quest) is { IsValid: true } amount
            ? [new ItemQuantity(AwardableItemType.Currency, amount.CurrencyId, amount.amount)]
            : null;

    public override bool HasDeepLink(Quest quest) => true;

    public override ItemQuantity[]? PerformDeepLink(Quest quest)
    {
        // This test comes before the balance, so that a player with enough currency still has to
        // win the levels first.
        if (quest.ShouldOverrideUnlockChapterQuestBecauseNotAllLevelsComplete)
        {
            DoNotAllLevelsCompleteDeepLink(quest);
            return null;
        }
        if (HaveEnoughToSpendOnQuest(quest))
            return DoSufficientCurrencyActionForQuest(quest, m_ForceSpendStarsModal);
        DoInsufficientCurrencyActionForQuest(quest);
        return null;
    }

    public override string GetDeepLinkText(Quest quest)
    {
        var amount = AmountOf(quest);
        if (!amount.IsValid)
            return "";
        // With a price of 50, a balance of 50 gives EnoughCurrency; with 49, the Earn text appears
        // for venue currencies and the plain one for others.
        var id = CanSpendCurrencyAmount(amount) ? "EnoughCurrency"
            : amount.currency!.IsVenueCurrency() ? "InsufficientCurrency:Earn" : "InsufficientCurrency";
        var price = IconUtils.FormatItemQuantityWithInlineIconTag(GetCostToCompleteStatic(quest)![0]);
        return DoDeepLinkTextManualOverrides(
            quest, StringManager.Instance.GetString($"QuestModal:Slot:SpendActionButton:{id}", [price]));
    }

    /// <summary>Names the last level of the chapter while some have to be won first.</summary>
    public override string GetQuestDynamicStr1(Quest quest) =>
        quest.ShouldOverrideUnlockChapterQuestBecauseNotAllLevelsComplete
        && StaticConfigController.Instance.GetChapterByIds(quest.config!.venueId, quest.config.chapterId)?.levels.Values
            .Where(VenueProgressUtils.StoryLevelsOnlyFilter).MaxBy(static level => level.Path) is { } last
            ? LevelNames.GetNameInSentence(last.Path)
            : "";

    public override bool ShouldShowCTANotification(Quest quest, DateTime now) =>
        IsQuestStartedAndActive(quest, now) && HaveEnoughToSpendOnQuest(quest);

    public override bool RequiresUpdateFromServer(Quest quest) => false;

    public override ItemQuantity[]? GetCostToComplete(Quest quest) => GetCostToCompleteStatic(quest);

    /// <returns>Amounts that were spent immediately.</returns>
    public static ItemQuantity[]? DoSufficientCurrencyActionForQuest(Quest quest, bool forceSpendStarsModal)
    {
        // Coins are spent only after the player agrees. The answer arrives in the callback, so
        // null is returned here and the spent amounts are not reported to the caller.
        if (IsQuestToSpendCoins(quest))
        {
            StoreUIUtils.AskBeforePaying("QuestModal:SpendQuestion", GetCostToCompleteStatic(quest)!, isAgreed =>
            {
                if (isAgreed)
                    DoSpendForQuest(quest);
            }, quest.GetLocalizedName());
            return null;
        }
        // Only stars can lead to the modal: when the quest has a map item group, or when the
        // caller forces it. Without either, the spending is requested at once.
        if (!IsPlanShownFirst(quest) && !(forceSpendStarsModal && IsQuestToSpendStars(quest)))
            return DoSpendForQuest(quest);
        ShowSpendStarsModalForQuest(quest);
        return null;
    }

    public static void ShowSpendStarsModalForQuest(Quest quest) =>
        DeepLinkHelper.NavigateToMapAndRemovePopups(isOnMap =>
        {
            if (isOnMap)
                SpendStarsModal.PushModal(quest);
        });

    public static ItemQuantity[]? DoSpendForQuest(Quest quest)
    {
        // While a spend request is pending, another one is not sent, so a second tap during that
        // time does nothing.
        if (!quest.IsValid || QuestManager.Instance.IsQuestSpendRequested)
            return null;
        QuestManager.Instance.DoQuestSpend(quest.id);
        // Negated because it describes a change to the balance: a price of 30 is returned as -30.
        return ItemQuantity.NegateQuantities(GetCostToCompleteStatic(quest));
    }

    /// <summary>
    /// Stars, coins and keys have their own routes and are tested first; another currency leads to
    /// the event that awards it if one is current, and to the store otherwise.
    /// </summary>
    public static void DoInsufficientCurrencyActionForQuest(Quest quest)
    {
        if (IsQuestToSpendStars(quest))
            DoInsufficientStarsDeepLink(quest);
        else if (IsQuestToSpendCoins(quest))
            DoInsufficientCoinsDeepLink();
        else if (IsQuestToSpendKeys(quest))
            DoInsufficientKeysDeepLink(quest);
        else if (GetLTEventInstanceWhereSpendCurrencyCanBeEarned(quest) is { } instance)
            OpenLTEventLevelSelect(instance);
        else
            OpenGlobalStore();
    }

    public static void DoInsufficientStarsDeepLink(Quest quest)
    {
        // Without a level that can be opened nothing happens, not even the logging.
        if (DetermineLevelToEarnStarsIn(quest) is not { } level)
            return;
        if (TutorialManager.Instance.InTutorialMode)
            DeepLinkHelper.NavigateFromMapToVenue(level);
        else
            NotEnoughStarsModal.PushModal(QuestControllerUtils.GetWhatIsMissing(AmountOf(quest)).quantity, level);
        QuestControllerUtils.LogAnalyticsEventOnEarnStarsButton(level.path);
    }

    public static void DoInsufficientCoinsDeepLink() => QuestControllerUtils.GotoAnyNonCookingLevel();

    public static void DoInsufficientKeysDeepLink(Quest quest)
    {
        if (quest.config is { } config)
        {
            var icon = config.GetIcon() is { } asset ? AssetInBundleUtils.GetSprite(asset.bundle, asset.name) : null;
            // The callback resumes the payment if the player can pay after all. A result other
            // than None means that the flow has taken over; with None the global store opens
            // instead, as it does for a quest without a config.
            var result = StoreUIUtils.OpenInsufficientCurrencyIfNeeded(
                GetCostToCompleteStatic(quest), $"questId_{quest.id}", icon, (canPay, _) =>
                {
                    if (canPay)
                        DoSufficientCurrencyActionForQuest(quest, forceSpendStarsModal: false);
                });
            if (result != StoreUIUtils.OpenICFlowResult.None)
                return;
        }
        OpenGlobalStore();
    }

    /// <summary>Opens a level without stars.</summary>
    public static void DoNotAllLevelsCompleteDeepLink(Quest quest)
    {
        if (DetermineNextLevelInChapterWithNoStars(quest) is { } level)
            DeepLinkHelper.NavigateFromMapToVenue(level);
    }

    public static LTEventInstance? GetLTEventInstanceWhereSpendCurrencyCanBeEarned(Quest quest) =>
        AmountOf(quest) is { IsValid: true } amount
            ? StaticConfigController.Instance.FindLTEventForCurrencyWithId(amount.CurrencyId)?.GetCurrentInstance()
            : null;

    public static void OpenLTEventLevelSelect(LTEventInstance instance) =>
        DeepLinkHelper.NavigateToEventLevelSelectAndRemovePopups(
            instance, LTEventUtils.GetLTLevelWithLowestStarToEarn(instance)?.Path ?? LevelPath.Undefined);

    public static void OpenGlobalStore() => QuestControllerUtils.GotoGlobalStore();

    /// <summary>
    /// A level counts as having no stars when none of its win conditions is met. The search covers
    /// story levels of the quest's own chapter; without a config the result is null.
    /// </summary>
    public static LevelSelection? DetermineNextLevelInChapterWithNoStars(Quest quest) => quest.config is { } config
        ? IfOpen(VenueProgressUtils.FindLevelToEarnStars(
            venue => venue.id == config.venueId,
            chapter => chapter.id == config.chapterId,
            static level => VenueProgressUtils.StoryLevelsOnlyFilter(level)
                && WinConditionUtils.GetNumMet(level.winConditions, level) == 0))
        : null;

    /// <summary>
    /// For stars only; other currencies give null. Quick play takes precedence if it can earn the
    /// currency, and its current selection is returned without the IfOpen check. Otherwise the
    /// search is limited to story levels in the neighborhood that the currency belongs to.
    /// </summary>
    public static LevelSelection? DetermineLevelToEarnStarsIn(Quest quest)
    {
        var amount = AmountOf(quest);
        if (amount.currency is not { } currency || !currency.IsNeighborhoodStarCurrency())
            return null;
        if (InfiniteQuickPlayLevelSelector.CanEarnCurrency(currency.id))
            return InfiniteQuickPlayCache.Instance.GetStatus().levelOverride.currentLevelSelection;
        var neighborhood = StaticConfigController.Instance.FindNeighborhoodForCurrencyWithId(currency.id);
        return IfOpen(VenueProgressUtils.FindLevelToEarnStars(
            venue => venue.neighborhoodId == neighborhood?.id,
            VenueProgressUtils.StoryChaptersOnlyFilter,
            VenueProgressUtils.StoryLevelsOnlyFilter));
    }

    private static bool IsPlanShownFirst(Quest quest) =>
        IsQuestToSpendStars(quest) && QuestUtils.GetAssociatedMapItemGroupForSpendQuest(quest) is not null;

    private static CurrencyAmount AmountOf(Quest quest) => QuestUtils.DetermineSpendQuestCurrencyAmount(quest.config);

    /// <summary>
    /// Turns a level that cannot be navigated to into null, which callers take as nothing to open.
    /// </summary>
    private static LevelSelection? IfOpen(LevelInfo? level) =>
        level != null && DeepLinkHelper.CanNavigateToFiniteLevel(level.venueId, level.chapterId, level.levelId)
            ? level.Selection
            : null;
}
