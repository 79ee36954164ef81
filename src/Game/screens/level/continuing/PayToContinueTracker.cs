/*
 * Decides whether an ended level may be continued, names the kind of offer, and supplies the
 * progress figures for it. OnVenueLevelLoaded has to run for each level, as it clears the early
 * finish and reads the stars from earlier attempts. CanPayToContinue then rules out levels that
 * cannot be continued, picks the kind of offer from the progress including remaining guests, and
 * checks with the certain progress alone that the target is in reach. The kind stays in
 * ContinueOfferType, where the window reads it. Loot and guests are counted from entity groups at
 * the time of the call, so results change as guests pay.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Decides at the end of a level whether to offer a continue, which requires that the next star is near.
/// </summary>
public sealed class PayToContinueTracker
{
    private readonly Group<GameEntity> m_InventoryItemGroup =
        Contexts.sharedInstance.game.GetGroup(GameMatcher.InventoryItem);

    private readonly Group<GameEntity> m_CustomerGroup =
        Contexts.sharedInstance.game.GetGroup(GameMatcher.CustomerState);

    /// <summary>Conditions met in earlier attempts at the level.</summary>
    private int m_PreviousWinConditionsMet;

    /// <summary>
    /// Stays true until the next level is loaded.
    /// </summary>
    private bool m_HasFinishedEarly;

    public enum PayToContinueOfferType
    {
        /// <summary>
        /// The next star is near, but this shift has not passed the number of stars from earlier
        /// attempts.
        /// </summary>
        ContinueNoNewStarEarned,
        ContinueNewStarEarned,
        /// <summary>
        /// Used when the player can beat an earlier score with all stars earned, and for cooking
        /// levels.
        /// </summary>
        ContinueForHighScore,
        NoOffer,
    }

    /// <summary>Result of the last check.</summary>
    public PayToContinueOfferType ContinueOfferType { get; private set; } = PayToContinueOfferType.NoOffer;

    private static GameContext Game => Contexts.sharedInstance.game;

    private static LevelOutroController Outro => LevelOutroController.Instance;

    private static Constants? Constants => StaticConfigController.Instance.GetConstants();

    public void OnVenueLevelLoaded()
    {
        m_HasFinishedEarly = false;
        var level = LevelSelectionController.Instance.SelectedLevel;
        // VIP levels start from 0, so stars from earlier attempts do not move the next target
        // there.
        m_PreviousWinConditionsMet =
            VIPUtils.IsVIPLevel(level) ? 0 : PlayerDataController.Instance.GetNumWinConditionsMet(level);
    }

    /// <summary>Offers nothing more in this level, because the player has ended it before its time was over.</summary>
    public void OnFinishedEarly() => m_HasFinishedEarly = true;

    /// <summary>
    /// Go by the returned value, not by ContinueOfferType alone: the early exits leave the type
    /// untouched, and a cooking level sets it before the checks.
    /// </summary>
    public bool CanPayToContinue(bool didQuitLevel)
    {
        var isCooking = CookingUtils.IsInCookingLevel();
        if (isCooking)
            ContinueOfferType = PayToContinueOfferType.ContinueForHighScore;
        if (didQuitLevel || m_HasFinishedEarly
            || !FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.PayToContinue)
            || !Outro.PTCController.PayToContinueStore.ContinueAvailable)
            return false;
        if (isCooking)
            return CanContinueCooking(Outro.PTCController.PayToContinueStore);
        if (Outro is not { WinCondition: { } goals, LevelStats: { } stats })
            return false;

        var met = WinConditionTracker.GetCurrentWinConditionsMet(stats, goals);
        var all = goals.winConditionsForStar.Length;
        var best = Outro.PrevBaseWinPointsEarned;
        // With no earlier score to beat and all stars earned, now or before, nothing is left to
        // aim for. VIP levels are exempt.
        if (best <= 0 && (met == all || m_PreviousWinConditionsMet == all) && !VIPUtils.IsInVIPLevel())
            return false;
        var progress = GetTotalProgressTowardWinCondition(stats, goals);
        ContinueOfferType = GetOfferTypeForProgress(progress, goals, best);
        if (ContinueOfferType == PayToContinueOfferType.NoOffer)
            return false;
        // A high score must be beaten, not equalled, so 500 gives a target of 501. For stars,
        // progress includes the remaining guests, so a star that they would bring anyway is not
        // the target.
        var target = ContinueOfferType == PayToContinueOfferType.ContinueForHighScore
            ? best + 1
            : FindNextTarget(progress, goals.winConditionsForStar);
        // Uses the certain progress, because the pace of the shift should not include points that
        // guests have yet to bring.
        if (!IsInReach(GetCertainProgress(stats, goals), target))
            ContinueOfferType = PayToContinueOfferType.NoOffer;
        return ContinueOfferType != PayToContinueOfferType.NoOffer;
    }

    /// <summary>Returns the progress as if all remaining guests had been served and had paid.</summary>
    public int GetTotalProgressTowardWinCondition(LevelStatsComponent stats, WinConditionComponent goals)
    {
        switch (goals.conditionType)
        {
            case Level.WinConditionType.Hearts: return GetTotalHeartsProgress(stats);
            case Level.WinConditionType.Customers: return GetTotalCustomersProgress(stats);
            case Level.WinConditionType.Coins: return GetTotalCoinProgress(stats);
            case Level.WinConditionType.ProjectPoints: return GetTotalProjectPointsProgress(stats);
            default:
                DebugUtils.LogError(
                    "Unrecognized win condition type in PayToContinueTracker.GetTotalProgressTowardWinCondition");
                // An unknown type counts as no progress, after the error has been logged.
                return 0;
        }
    }

    /// <summary>Returns the points already earned, with those still on the tables or in flight.</summary>
    public int GetCertainProgress(LevelStatsComponent stats, WinConditionComponent goals) =>
        WinConditionTracker.GetPointsForWinCondition(stats, goals) + goals.conditionType switch
        {
            Level.WinConditionType.Hearts => CountLoot(static item => item.type == InventoryType.Heart),
            Level.WinConditionType.Customers => CountLoot(static item => item.type == InventoryType.CustomerToken),
            Level.WinConditionType.Coins => CountLoot(IsCoins),
            Level.WinConditionType.ProjectPoints => CountLoot(static item => item.type == InventoryType.ProjectPoints),
            _ => 0,
        };

    /// <summary>
    /// Adds hearts only for guests who are finishing their last request, unlike the coin total,
    /// which includes everyone in the group.
    /// </summary>
    public int GetTotalHeartsProgress(LevelStatsComponent stats) =>
        WinConditionTracker.GetPointsForWinCondition(stats, Level.WinConditionType.Hearts)
        + CountLoot(static item => item.type == InventoryType.Heart)
        + CountCustomers(CustomerUtils.IsFinishingLastRequest, static customer =>
            CustomerUtils.GetTotalHeartsForCustomer(customer, Game));

    /// <summary>
    /// Counts the members of each finishing party, not the parties.
    /// </summary>
    public int GetTotalCustomersProgress(LevelStatsComponent stats) =>
        WinConditionTracker.GetPointsForWinCondition(stats, Level.WinConditionType.Customers)
        + CountLoot(static item => item.type == InventoryType.CustomerToken)
        + CountCustomers(CustomerUtils.IsFinishingLastRequest, CustomerUtils.CountMembers);

    /// <summary>
    /// Takes in guests at any stage, with the coins predicted for each of them.
    /// </summary>
    public int GetTotalCoinProgress(LevelStatsComponent stats) =>
        WinConditionTracker.GetPointsForWinCondition(stats, Level.WinConditionType.Coins)
        + CountLoot(IsCoins)
        + CountCustomers(static _ => true, static customer => CustomerUtils.PredictCoins(customer, Game));

    public int GetTotalProjectPointsProgress(LevelStatsComponent stats) =>
        WinConditionTracker.GetPointsForWinCondition(stats, Level.WinConditionType.ProjectPoints)
        + CountLoot(static item => item.type == InventoryType.ProjectPoints)
        + CountCustomers(static _ => true, static customer => CustomerUtils.PredictProjectPoints(customer, Game));

    public PayToContinueOfferType GetOfferTypeForProgress(int progress, WinConditionComponent goals, int prevHighScore)
    {
        var stars = goals.winConditionsForStar;
        // Turns the percentage into a share, so 80 becomes 0.8. Without constants it is 0, and
        // then no progress is too low.
        var near = (Constants?.continuePercentTowardNextStar ?? 0) / 100f;
        // Applies once all stars were earned before. With a share of 0.8 and an earlier score of
        // 500, progress from 400 to 500 gets the offer, while 501 has already beaten it.
        if (prevHighScore > 0 && m_PreviousWinConditionsMet == stars.Length)
            return progress >= MathUtils.RoundFloat(near * prevHighScore) && progress <= prevHighScore
                ? PayToContinueOfferType.ContinueForHighScore
                : PayToContinueOfferType.NoOffer;

        var reached = stars.Count(star => star.target <= progress);
        // A next target of 0 means that no star is left. With targets 100, 200 and 300, a progress
        // of 150 and 2 stars from before, the next target is 300, and a share of 0.8 requires 240,
        // so there is no offer.
        if (FindNextTarget(progress, stars) is not (> 0 and var next) || progress < MathUtils.RoundFloat(near * next))
            return PayToContinueOfferType.NoOffer;
        // Reaching only as many stars as before is no new star. One more takes the path below,
        // which needs a setting to be on.
        if (reached <= m_PreviousWinConditionsMet)
            return PayToContinueOfferType.ContinueNoNewStarEarned;
        return Constants is { continuesEnabledWhenNewStarsEarned: true }
            ? PayToContinueOfferType.ContinueNewStarEarned
            : PayToContinueOfferType.NoOffer;
    }

    /// <summary>
    /// Returns a copy of the level report that includes loot still on the tables. The actual report is not changed.
    /// </summary>
    public LevelFinishStats GetStatsAtTimeOfContinue()
    {
        var pending = PlayerDataController.Instance.StatsController.Stats;
        var report = new LevelFinishStats { InstanceId = pending.InstanceId };
        // Without statistics the report carries the instance id alone.
        if (Outro.LevelStats is not { } stats)
            return report;
        report.LinkLevelStats(stats);
        report.TrySerializeLinkedLevelStats(isQuittingLevel: false);
        // Hearts are summed per character first, so that several items on the tables become one
        // entry each.
        var hearts = new Dictionary<int, int>();
        foreach (var entity in m_InventoryItemGroup.GetEntities())
        {
            if (entity.inventoryItem is { type: InventoryType.Heart } item)
                IncreaseLevelStatsOnLootCollectedSystem.CollectHeartsForPartyId(item.id, item.quantity, hearts);
        }
        foreach (var (character, quantity) in hearts)
            report.AddHeartsEntry(character, quantity);
        // Written after the link and serialization, so that the figure includes coins not yet
        // picked up: 120 collected and 15 on the tables give 135.
        report.SetCoinsEntry(stats.coinsCollected + CountLoot(IsCoins));
        report.SetPartiesServedEntry(
            stats.customersServed + CountLoot(static item => item.type == InventoryType.CustomerToken));
        return report;
    }

    /// <summary>
    /// Returns whether the player can get that far in the additional time, or with the additional guests, at the pace of
    /// this shift.
    /// </summary>
    private static bool IsInReach(int progress, int target)
    {
        var level = LevelSelectionController.Instance.SelectedLevel;
        var (length, extra) = (EndConditionUtils.GetEndConditionTargetForLevel(level),
            EndConditionUtils.GetEndConditionTypeForLevel(level) == Level.EndConditionType.customers
                ? Constants?.continueAwardCustomersAdded
                : Constants?.continueAwardSecondsAdded);
        // Compares by multiplication to avoid rounding, and in long to avoid overflow. With 150
        // points in 120 seconds and 30 extra, 150 * 150 = 22500 covers a target of 187 (22440) but
        // not 188 (22560). If no extra is configured, the target must already be reached.
        return (long)progress * (length + (extra ?? 0)) >= (long)target * length;
    }

    private static bool CanContinueCooking(PayToContinueStore store)
    {
        // An available ad is enough, whatever the gem settings say.
        if (store.AdContinueAvailable && PayToContinueStore.IsAdAllowed)
            return true;
        return Constants is { cookingGemContinuesEnabled: true } constants
            && (store.CanAffordContinue || constants.continueICFlowEnabled);
    }

    /// <summary>
    /// The type covers other currencies too, so the id has to match as well.
    /// </summary>
    private static bool IsCoins(InventoryItemComponent item) =>
        item.type == InventoryType.Currency && item.id == InventoryFilterUtils.CoinFilter.id;

    /// <summary>Returns the points for the next star that is new to the player, or 0 if there is none.</summary>
    private int FindNextTarget(int progress, Level.WinCondition[] stars) => stars
        .Select(static star => star.target)
        .Order()
        .ElementAtOrDefault(Math.Max(stars.Count(star => star.target <= progress), m_PreviousWinConditionsMet));

    /// <summary>
    /// Adds up quantities, not items, so one item with a quantity of 5 counts as 5.
    /// </summary>
    private int CountLoot(Predicate<InventoryItemComponent> counts) => m_InventoryItemGroup.GetEntities()
        .Select(static entity => entity.inventoryItem)
        .Where(item => counts(item))
        .Sum(static item => item.quantity);

    /// <summary>
    /// The predicate picks the guests and pointsOf values each of them. An empty group gives 0.
    /// </summary>
    private int CountCustomers(Predicate<GameEntity> counts, Func<GameEntity, int> pointsOf) =>
        m_CustomerGroup.GetEntities().Where(customer => counts(customer)).Sum(pointsOf);
}
