/*
 * Holds the game's tuning values in read-only fields, which their initializers fill from rows
 * while an instance is built. The name of a field is by default also the key of its row, so
 * renaming a field changes which row it reads. ParseFromList builds the base instance and reports
 * missing rows. ApplyOverrides lays other rows over a copy of the base rows, which m_Rows keeps
 * for this, and builds a second instance, leaving the first as it was. Two methods choose between
 * energy fields by energy type.
 */
namespace Marrowick.Game;

/// <summary>
/// Tuning values of the configuration. Each has a row with the name of its field, unless stated otherwise.
/// </summary>
public sealed partial class Constants(Constants.Rows rows)
{
    // Energy: units per minute, and cost ids.
    public readonly int energyRefillCostId = rows.Int();
    /// <summary>
    /// Without a fallback argument, a missing row gives 0.
    /// </summary>
    public readonly int energyRefillRewardedAdRewardId = rows.Int();
    /// <summary>
    /// The row lacks the nip prefix, so its name is passed. Overrides must use the name of the row,
    /// too.
    /// </summary>
    public readonly int nipEventEnergyRefillCostId = rows.Int(name: "eventEnergyRefillCostId");
    /// <summary>
    /// The fallback 102 serves only when the row is missing. A row with the value 0 gives 0.
    /// </summary>
    public readonly int rewardedAdEnergyRewardItemRefId = rows.Int(102);
    public readonly float energyRegenerationRatePerMin = rows.Float();
    /// <summary>
    /// The fallback of 0.5 units per minute is one unit every two minutes.
    /// </summary>
    public readonly float nipEventEnergyRegenerationRatePerMin = rows.Float(0.5f, "eventEnergyRegenerationRatePerMin");
    /// <summary>
    /// Optional gives the fallback without logging an error when the row is missing.
    /// </summary>
    public readonly float vveEventEnergyRegenerationRatePerMin = rows.Optional.Float(0.5f);

    // Happiness, in percent of the meter.
    public readonly int happinessChangeAcknowledgeRequest = rows.Int();
    /// <summary>
    /// Int rounds, so a fraction of a percent in the row is lost: 4.4 becomes 4.
    /// </summary>
    public readonly int happinessChangeColorMatch = rows.Int();
    public readonly int happinessChangeDeliveryComplete = rows.Int();
    public readonly int happinessChangeDeliveryPartial = rows.Int();
    public readonly int happinessChangeDeliveryInexact = rows.Int();
    public readonly int happinessChangeDeliveryUnrequested = rows.Int();
    public readonly int happinessChangeFastService = rows.Int();
    public readonly int happinessChangeOccupyStation = rows.Int();
    public readonly int happinessMeterOverflowPercent = rows.Int();

    // Brisko mode: points, seconds and speed factor.
    public readonly int frenzyPointsThreshold = rows.Int();
    public readonly int totemFrenzyPointsThreshold = rows.Int();
    /// <summary>
    /// Points can be fractions, while both thresholds are whole numbers.
    /// </summary>
    public readonly float frenzyPointsColorMatch = rows.Float();
    public readonly float frenzyPointsFastService = rows.Float();
    public readonly float frenzyPointsPerChainBonus = rows.Float();
    public readonly float frenzyBoostDuration = rows.Float();
    public readonly float frenzyBoostPimsySpeedMultiplier = rows.Float();
    /// <summary>
    /// Without a row this factor is 0, while cookingFrenzyBoostTimerSpeedMultiplier falls back to
    /// 1.
    /// </summary>
    public readonly float frenzyBoostTimerSpeedMultiplier = rows.Float();

    // Fast service, in seconds.
    public readonly float fastServiceSeatedTime = rows.Float();
    public readonly float fastServiceOrderedTime = rows.Float();
    public readonly float fastServiceServedTime = rows.Float();

    // Stations and tickets.
    public readonly int ticketQueueMinDurationInMilliseconds = rows.Int();
    public readonly float customerStationRepairSeconds = rows.Float();
    public readonly float stationTimerDecayRate = rows.Float(0.1f);

    // Additional loot by the number of stars already won.
    public readonly float winConditionLootBonus0 = rows.Float();
    public readonly float winConditionLootBonus1 = rows.Float();
    public readonly float winConditionLootBonus2 = rows.Float();
    public readonly float winConditionLootBonus3 = rows.Float();

    // Continuing a level after its end.
    public readonly int continuesAllowedPerLevel = rows.Int(3);
    public readonly int continueAwardCustomersAdded = rows.Int(3);
    public readonly int continueAwardSecondsAdded = rows.Int(20);
    /// <summary>
    /// A whole percentage, so the fallback is 70 and not 0.7.
    /// </summary>
    public readonly int continuePercentTowardNextStar = rows.Int(70);
    /// <summary>
    /// Off without a row, as Bool falls back to false. A row needs a value above 0 to switch it on.
    /// </summary>
    public readonly bool replayOnLevelFailEnabled = rows.Bool();
    public readonly bool replayOutOfEnergy = rows.Bool();
    /// <summary>
    /// On without a row. Switching it off takes a row with the value 0 or less.
    /// </summary>
    public readonly bool continuesEnabledWhenNewStarsEarned = rows.Bool(true);
    public readonly bool continueICFlowEnabled = rows.Bool(true);

    // Helpers and boosts, and reminders to use them.
    public readonly int helperBoostCooldownDurationInSeconds = rows.Int();
    /// <summary>
    /// In minutes, while the cooldown above is in seconds, so convert before comparing the two.
    /// </summary>
    public readonly int venueHelperBoostCooldownDurationInMinutes = rows.Int();
    public readonly int helperMicroboostReminderTicketCount = rows.Int(5);
    public readonly int cupcakeMicroboostReminderPercent = rows.Int(40);
    /// <summary>
    /// The microboost reminder times are in milliseconds: the fallback of 1000 is one second.
    /// </summary>
    public readonly int jetpackMicroboostReminderDelayMilliseconds = rows.Int(1000);
    public readonly int jetpackMicroboostReminderDurationMilliseconds = rows.Int(5000);
    public readonly int jetpackMicroboostReminderCooldownMilliseconds = rows.Int(5000);
    public readonly int helperMicroboostReminderDurationMilliseconds = rows.Int(5000);
    public readonly int helperMicroboostReminderCooldownMilliseconds = rows.Int(5000);
    /// <summary>
    /// Ten seconds, twice the fallback of the jetpack and helper reminder durations.
    /// </summary>
    public readonly int cupcakeMicroboostReminderDurationMilliseconds = rows.Int(10000);
    public readonly int cupcakeMicroboostReminderCooldownMilliseconds = rows.Int(5000);
    public readonly bool superHelperChefEnabled = rows.Bool();
    public readonly bool levelIntroAutoSelectBoosts = rows.Bool(true);

    // Cooking events.
    public readonly int cookingMinHappinessPercentToSpawnCustomer = rows.Int();
    /// <summary>
    /// One continue by default, against three in continuesAllowedPerLevel.
    /// </summary>
    public readonly int cookingContinuesAllowedPerLevel = rows.Int(1);
    public readonly int cookingCurrencyCap = rows.Int(999999);
    public readonly float cookingFrenzyPointsFastService = rows.Float();
    public readonly float cookingFrenzyPointsServeCompleteOrder = rows.Float();
    public readonly float cookingFrenzyPointsServePartialOrder = rows.Float();
    public readonly float cookingHappinessThresholdOverrideFIFO = rows.Float(100);
    public readonly float cookingFastServiceServedTime = rows.Float(1);
    /// <summary>
    /// A fallback of 1 is neutral for a multiplier, so a missing row leaves the payout unscaled.
    /// </summary>
    public readonly float cookingFrenzyBoostSupplyPayoutMultiplier = rows.Float(1);
    public readonly float cookingFrenzyBoostTimerSpeedMultiplier = rows.Float(1);
    public readonly bool cookingEventsEnabled = rows.Bool();
    public readonly bool dailyCookingGoalsEnabled = rows.Bool();
    public readonly bool cookingContinuesEnabled = rows.Bool();
    public readonly bool cookingAdContinuesEnabled = rows.Bool();
    public readonly bool cookingGemContinuesEnabled = rows.Bool();

    // Other events.
    public readonly int infinitePlayNeighborhoodId = rows.Int();
    public readonly int vveMilestoneUnlockCostId = rows.Int();
    public readonly int episodeLevelsRefreshLockMinutesFromEod = rows.Int();
    public readonly int episodeRefreshIncrementedCostSet = rows.Int();
    /// <summary>
    /// The two leaderboard times differ in unit: the fallbacks are 10 minutes here and 30 seconds
    /// below.
    /// </summary>
    public readonly int nipLeaderboardCacheMinutes = rows.Int(10, "eventLeaderboardCacheMinutes");
    public readonly int nipLeaderboardRefreshButtonTimeoutSeconds =
        rows.Int(30, "eventLeaderboardRefreshButtonTimeoutSeconds");
    /// <summary>
    /// The fallback of 600 seconds is ten minutes.
    /// </summary>
    public readonly int vipApiRefreshCooldownSeconds = rows.Int(600);
    public readonly int vaultEventAPIRefreshCooldownSeconds = rows.Int(600);
    public readonly int eventBonusStreakApiCooldown = rows.Int(600);
    /// <summary>
    /// The rows of these multipliers start with event, the fields with nipEvent. The names are
    /// passed explicitly because a lookup by field name would miss the rows and silently turn tuned
    /// values into fallbacks wherever missing rows are not reported.
    /// </summary>
    public readonly float nipEventPointMultiplierChainNumber = rows.Float(2, "eventPointMultiplierChainNumber");
    public readonly float nipEventPointMultiplierCoins = rows.Float(1, "eventPointMultiplierCoins");
    public readonly float nipEventPointMultiplierColorMatch = rows.Float(2, "eventPointMultiplierColorMatch");
    public readonly float nipEventPointMultiplierFastService = rows.Float(3, "eventPointMultiplierFastService");
    public readonly float nipEventPointMultiplierFrenzy = rows.Float(10, "eventPointMultiplierFrenzy");
    public readonly float nipEventPointMultiplierHearts = rows.Float(1, "eventPointMultiplierHearts");
    public readonly float nipEventPointMultiplierMaxHappiness = rows.Float(5, "eventPointMultiplierMaxHappiness");
    public readonly bool veskaTundrelEventsEnabled = rows.Bool();
    public readonly bool vaultEventsEnabled = rows.Bool();
    public readonly bool nipEventsEnabled = rows.Bool();
    /// <summary>
    /// Reads odalieVaultEventsEnabled. The row vaultEventsEnabled is a separate switch and belongs
    /// to the field of that name above.
    /// </summary>
    public readonly bool vveEventsEnabled = rows.Bool(name: "odalieVaultEventsEnabled");
    public readonly bool vipLevelsEnabled = rows.Bool();
    /// <summary>
    /// Row names are case-sensitive, so the capital B of the field would miss the row.
    /// </summary>
    public readonly bool BriskoDelightEnabled = rows.Bool(name: "briskoDelightEnabled");
    public readonly bool miniGamesEnabled = rows.Bool();
    public readonly bool miniGamesLeaderboardEnabled = rows.Bool();

    // Advertisements.
    public readonly int dailyInterstitialLimit = rows.Int();
    public readonly int mapRVALimitPerDay = rows.Int();
    /// <summary>
    /// Overrides spell the ending Rva. s_FieldsOfOverrides maps that name to this field.
    /// </summary>
    public readonly int maxGemCountToRewardCoinsThroughMapRVA = rows.Int();
    public readonly int questAdRewardId = rows.Int(100);
    public readonly int rewardedAdHcRewardItemRefId = rows.Int(100);
    public readonly int rewardedAdScRewardItemRefId = rows.Int(101);
    public readonly int rewardedAdContinueRewardItemRefId = rows.Int(6181);
    public readonly int rewardedAdDailyDealRewardItemRefId = rows.Int(100);
    public readonly int rewardedAdsGlobalStorePerDay = rows.Int(1);
    public readonly int rewardedAdsLevelEndPerDay = rows.Int(1);
    public readonly int rewardedAdsSuppliesRefillPerDay = rows.Int(1);
    public readonly int rewardedAdsCookingContinuePerDay = rows.Int(1);
    /// <summary>
    /// The three mailbox placement values are read through Optional, so a configuration without
    /// them logs no errors.
    /// </summary>
    public readonly int mailboxRVPlacementRewardId = rows.Optional.Int(10955);
    /// <summary>
    /// Hours can be fractions: 0.5 is half an hour.
    /// </summary>
    public readonly float interstitialCooldownDurationInHours = rows.Float();
    public readonly float mapRVACooldownDurationInHours = rows.Float();
    public readonly float rewardedAdsGlobalStoreCooldownInHours = rows.Float(12);
    public readonly float rewardedAdsLevelEndCooldownInHours = rows.Float(12);
    public readonly float rewardedAdsSuppliesRefillCooldownInHours = rows.Float(12);
    public readonly float rewardedAdsCookingContinueCooldownInHours = rows.Float(12);
    /// <summary>
    /// The fallback of 72 hours is three days.
    /// </summary>
    public readonly float mailboxRVPlacementCooldownInHours = rows.Optional.Float(72);
    public readonly bool episodeOfferwallEnabled = rows.Bool(true);
    public readonly bool mailboxRVPlacementEnabled = rows.Optional.Bool(true);
    /// <summary>
    /// A missing row hands an empty text to LevelPath.ParseFromCSV.
    /// </summary>
    public readonly LevelPath interstitialMinVCL = rows.Path();

    // Store and prices.
    public readonly int purchaseConfirmationHCThresholdStatic = rows.Int();
    public readonly int dailyDealsIntervalInMinutes = rows.Int();
    public readonly int dailyDealsPerDay = rows.Int();
    public readonly int amazonMomentsUSDPerInstall = rows.Int();
    public readonly int momentsExpiryTimeUTC = rows.Int();
    public readonly int changeDisplayNameCostId = rows.Int(1);
    public readonly int globalStoreApiCooldown = rows.Int(600);
    public readonly float premiumCurrencyToHCConversionRate = rows.Float();
    public readonly float hcToSCConversionRate = rows.Float();
    public readonly float purchaseConfirmationHCThresholdPercent = rows.Float();
    public readonly float chanceToUseVenueUpgradeFallbacks = rows.Float();
    /// <summary>
    /// Can hold a fraction of an hour, such as 4.5 for half past four.
    /// </summary>
    public readonly float dailyDealsRolloverHourOfDay = rows.Float();
    public readonly float secretMenuBonusEnergyCap = rows.Float();
    public readonly float secretMenuBonusNipEnergyCap = rows.Float();
    public readonly float secretMenuBonusEventShiftsPerDay = rows.Float();
    public readonly float secretMenuMTXCurrencyUnit = rows.Float(17.5f);
    public readonly bool redeemOffersAvailable = rows.Bool();
    public readonly bool merchandiseOffersAvailable = rows.Bool();
    public readonly bool amazonMomentsOffersAvailable = rows.Bool();
    /// <summary>
    /// The row has a quite different name, so searching the configuration for the field name does
    /// not find it.
    /// </summary>
    public readonly bool SMPDiscountEnabled = rows.Bool(name: "smFirstBuyDiscountFeatureEnabled");
    public readonly LevelPath upgradeRecThirdSlotMinVcl = rows.Path();

    // Weekly delivery and daily goals.
    public readonly int dailyDeliveryCollectAllCostId1 = rows.Int();
    public readonly int dailyDeliveryCollectAllCostId2 = rows.Int();
    public readonly int dailyDeliveryCollectAllCostId3 = rows.Int();
    public readonly int dailyDeliveryCollectAllCostId4 = rows.Int();
    public readonly int dailyDeliveryCollectAllCostId5 = rows.Int();
    public readonly int dailyDeliveryLateDeliveryCostId = rows.Int();
    public readonly bool dailyGoalsEnabled = rows.Bool();
    public readonly bool dailyDeliveryEnabled = rows.Bool();

    // Account, friends and reminders.
    public readonly int facebookConnectRewardId = rows.Int();
    public readonly int facebookMapHUDLoginNotificationCooldownSeconds = rows.Int();
    public readonly int loginReminderModalCooldownSeconds = rows.Int();
    public readonly int emailValidationCostId = rows.Int();
    public readonly int emailAcceptOffersCostId = rows.Int();
    public readonly int inviteAFriendInstallCountForEmailReminder = rows.Int();
    /// <summary>
    /// Overrides call this row connectEmailAutopopCooldown, without the unit. The push notification
    /// cooldown below is translated in the same way.
    /// </summary>
    public readonly float connectEmailAutopopCooldownInDays = rows.Float();
    public readonly float pushNotificationAutopopCooldownInDays = rows.Float();
    public readonly bool gdprConsentFlowEnabled = rows.Bool();
    public readonly bool inviteAFriendEnabled = rows.Bool();
    public readonly bool inviteAFriendAmazonRewardsEnabled = rows.Bool();
    /// <summary>
    /// Empty when the row is missing, never null.
    /// </summary>
    public readonly string localNotifQuietTimeStart = rows.Text();
    public readonly string localNotifQuietTimeEnd = rows.Text();
    public readonly string sweepstakesTermsAndConditionsUrl = rows.Text();
    public readonly LevelPath connectEmailAutopopVCL = rows.Path();
    public readonly LevelPath pushNotificationAutopopVCL = rows.Path();
    /// <summary>
    /// Holds one path per comma-separated entry. A missing row gives an empty array.
    /// </summary>
    public readonly LevelPath[] facebookMapHUDLoginNotificationMinLevel = rows.Paths();
    public readonly LevelPath[] loginReminderModalMinLevel = rows.Paths();
    /// <summary>
    /// A missing row gives 0 without an error, which looks the same as a row with the value 0.
    /// </summary>
    public readonly int emailValidationRewardId = rows.Optional.Int();
    public readonly int emailOfferSignupRewardId = rows.Optional.Int();

    /// <summary>Whether the first start asks for the player's age and consent to the privacy notice.</summary>
    public readonly bool ageGateAtLaunch = rows.Optional.Bool();

    /// <summary>Whether a code can bring a town from another device.</summary>
    public readonly bool linkDeviceEnabled = rows.Optional.Bool(true);

    // Tracking and metrics.
    public readonly int appTrackingQuestIdForMetric3Hours = rows.Int();
    public readonly int appTrackingQuestIdForMetric6Hours = rows.Int();
    public readonly int appTrackingQuestIdForMetric9Hours = rows.Int();
    public readonly int appTrackingTutorialIdForMetricFueComplete = rows.Int();
    /// <summary>
    /// Pieces that are not integers are dropped: 5,x,7 gives 5 and 7.
    /// </summary>
    public readonly int[] appTrackingQuestIdsToSendCompletionEvents = rows.Ints();
    /// <summary>
    /// Unlike in the quest ids above, an invalid entry stays as an undefined path, so the array has
    /// as many elements as the text has entries.
    /// </summary>
    public readonly LevelPath[] appTrackingLevelIdsToSendCompletionEvents = rows.Paths();

    // Map and miscellaneous.
    public readonly int collectionsAPIRefreshCooldownSeconds = rows.Int(600);
    public readonly int announcementsApiRefreshCooldownSeconds = rows.Int(600);
    public readonly float tutorialAbortTime = rows.Float();
    public readonly float mementoTeaseDays = rows.Float();
    public readonly bool systemModalEnabled = rows.Bool();
    public readonly bool mapCatalogEnabled = rows.Bool(true);
    public readonly string videoHudButtonDeepLink = rows.Text();
    public readonly string videoHudButtonTag = rows.Text();

    // Maintenance. The minimum date means that none is planned.
    public readonly DateTime maintenanceModelDisplayDateTime = rows.Date();
    /// <summary>
    /// Converted to UTC, so compare it with UTC times. An unreadable date logs an error and then
    /// looks like a missing one.
    /// </summary>
    public readonly DateTime maintenanceModelStartDateTime = rows.Date();
    public readonly DateTime maintenanceModelEndDateTime = rows.Date();

    // These rows have different names in overrides.
    private static readonly Dictionary<string, string> s_FieldsOfOverrides = new()
    {
        ["connectEmailAutopopCooldown"] = nameof(connectEmailAutopopCooldownInDays),
        ["pushNotificationAutopopCooldown"] = nameof(pushNotificationAutopopCooldownInDays),
        ["maxGemCountToRewardCoinsThroughMapRva"] = nameof(maxGemCountToRewardCoinsThroughMapRVA),
    };

    /// <summary>
    /// Keeps the complete rows, including those that no field reads, so that ApplyOverrides can
    /// fill all fields anew. The dictionary is shared with the reader, not copied, so it must not
    /// be changed.
    /// </summary>
    private readonly Dictionary<string, Constant> m_Rows = rows.byName;

    /// <summary>
    /// A null list throws FormatException. An empty one is accepted and gives every field its
    /// fallback, with an error for each field that is not read through Optional.
    /// </summary>
    public static Constants ParseFromList(List<object?>? list) => new(new Rows(
        ParseConstantsDictFromList(list) ?? throw new FormatException("The configuration has no constants."), true));

    /// <summary>
    /// A null list gives null, which ParseFromList treats as an error and ApplyOverrides as having
    /// nothing to apply.
    /// </summary>
    public static Dictionary<string, Constant>? ParseConstantsDictFromList(List<object?>? list)
    {
        if (list == null)
            return null;
        var rows = new Dictionary<string, Constant>();
        // One parser serves all rows, as SetDict points it at the next one.
        var parser = new DictParser(null, typeof(Constant));
        foreach (var row in list)
        {
            parser.SetDict((Dictionary<string, object?>?)row);
            // Assigning through the indexer lets a later row with the same id replace an earlier
            // one, where Add would throw. A row without a number gets 0, and one without text gets
            // null, which the readers tell apart from an empty text.
            rows[parser.GetString("id")] =
                new Constant(parser.GetOptDouble("value", 0), parser.GetOptString("stringValue", null));
        }
        return rows;
    }

    /// <summary>
    /// Without overrides the given instance itself is returned, not a copy.
    /// </summary>
    public static Constants ApplyOverrides(Constants constants, Dictionary<string, Constant>? overrides)
    {
        if (overrides == null)
            return constants;
        // Copied, because the given instance still holds its rows and may serve as the base of
        // another merge.
        var rows = new Dictionary<string, Constant>(constants.m_Rows);
        foreach (var (name, row) in overrides)
        {
            // The translated rows are accepted only under their override names. An override
            // connectEmailAutopopCooldown with the value 3 is stored as
            // connectEmailAutopopCooldownInDays, whereas one that already has the latter name is
            // ignored. Names outside the table pass unchanged.
            if (!s_FieldsOfOverrides.ContainsValue(name))
                rows[s_FieldsOfOverrides.GetValueOrDefault(name, name)] = row;
        }
        // Missing rows were reported when the base was parsed, so this second pass stays quiet.
        // That also turns off the check for texts in number rows.
        return new Constants(new Rows(rows, false));
    }

    /// <summary>
    /// Rows.ReportMissing calls this with the kind of reader as typeName: int, float, bool or
    /// string.
    /// </summary>
    public static string FormatMissingConfig(string name, string typeName) =>
        $"MISSING CONFIG: Missing {typeName} value '{name}' in 'Constants' config!\n"
        + "    Defaulting a value. Otherwise most of the game was untestable.";

    public float GetEnergyRegenRatePerMin(EnergyType energyType)
    {
        switch (energyType)
        {
            case EnergyType.Standard:
            // VVEEvent shares the rate of standard energy, so a change of that row affects both.
            case EnergyType.VVEEvent:
                return energyRegenerationRatePerMin;
            case EnergyType.NIPEvent:
                return nipEventEnergyRegenerationRatePerMin;
            default:
                LogEnergyType(energyType, "energy regen rate per minute");
                // Follows the logged error, so a caller that divides by the rate must check for 0
                // first.
                return 0;
        }
    }

    /// <summary>Venue events use standard energy, so pass the standard type for them.</summary>
    public int GetEnergyRefillCostId(EnergyType energyType)
    {
        // VVEEvent has no case here, in contrast to the rate above: passing it logs an error and
        // returns 0.
        switch (energyType)
        {
            case EnergyType.Standard:
                return energyRefillCostId;
            case EnergyType.NIPEvent:
                return nipEventEnergyRefillCostId;
            default:
                LogEnergyType(energyType, "energy refill cost id");
                return 0;
        }
    }

    /// <summary>
    /// An unknown value may have no name, so its number is printed. Undefined gets a message of its
    /// own, since there the type was not set at all.
    /// </summary>
    private static void LogEnergyType(EnergyType energyType, string wanted) => DebugUtils.LogError(
        energyType == EnergyType.Undefined
            ? $"Attempt to get the {wanted} for EnergyType.Undefined!"
            : $"Trying to get the {wanted} for an unknown 'EnergyType' value (integer '{(int)energyType}')! "
                + "Do we need to add code to handle this particular energy type?");
}
