/*
 * Chooses the controller that gives a quest its button, texts and navigation. GetForQuest switches
 * on the type in the config; for types about earning or having a currency, the currency itself
 * decides as well, looked up by id in the static config. A quest without a match ends at Null, so
 * callers receive a controller in each case and need no null check.
 */
namespace Marrowick.Game;

/// <summary>Maps each kind of quest to its controller. Controllers are stateless and shared.</summary>
public static class QuestControllers
{
    public static readonly QuestController_CompleteQuest CompleteQuest = new();
    public static readonly QuestController_EarnEpisodeCurrency EarnEpisodeCurrency = new();
    public static readonly QuestController_HaveEpisodeCurrency HaveEpisodeCurrency = new();
    public static readonly QuestController_EarnMementosFromSet EarnMementosFromSet = new();
    public static readonly QuestController_GotoAvatarUI GotoAvatarUI = new();
    public static readonly QuestController_GotoGlobalStore GotoGlobalStore = new();
    public static readonly QuestController_GotoHintedVenueStore GotoHintedVenueStore = new();
    public static readonly QuestController_Null Null = new();
    public static readonly QuestController_OwnCharacterSkin OwnCharacterSkin = new();
    public static readonly QuestController_OwnMapItem OwnMapItem = new();
    /// <summary>
    /// Also the fallback for known types without an arm of their own in GetForQuest.
    /// </summary>
    public static readonly QuestController_PlayHintedLevel PlayHintedLevel = new();
    public static readonly QuestController_PlayLTEvent PlayLTEvent = new();
    public static readonly QuestController_PlayDEL PlayDEL = new();
    public static readonly QuestController_PlaySpecificLevel PlaySpecificLevel = new();
    public static readonly QuestController_PlayVIPLevels PlayVIPLevels = new();
    public static readonly QuestController_ServeSupplyInEventFromList ServeSupplyInEventFromList = new();
    /// <summary>
    /// Without forcing, stars are spent at once unless the quest has a map item group, in which
    /// case the modal is shown first.
    /// </summary>
    public static readonly QuestController_Spend Spend = new(forceSpendStarsModal: false);
    public static readonly QuestController_UpgradeCharacter UpgradeCharacter = new();
    public static readonly QuestController_UpgradeCharacterVenueLoyalty UpgradeCharacterVenueLoyalty = new();
    public static readonly QuestController_UrlLink UrlLink = new();
    public static readonly QuestController_WatchAd WatchAd = new();

    public static IQuestController GetForQuest(Quest quest) => GetForQuest(quest.config, quest.status);

    /// <summary>
    /// Both config and status are needed, since controllers read both. The range near the end
    /// catches types strictly between Unknown and WatchAd that have no arm of their own, so a new
    /// type placed there gets PlayHintedLevel without a log entry. Unknown and values above WatchAd
    /// are reported and get Null. A HaveQuantityNOfCurrencyX quest whose currency is not found also
    /// gets PlayHintedLevel, because null == true is false.
    /// </summary>
    public static IQuestController GetForQuest(QuestConfig? config, QuestStatus? status) =>
        config is null || status is null ? Null : config.type switch
        {
            QuestType.BeatAllVipLevelsNTimes => PlayVIPLevels,
            QuestType.BeatEventTemplateXLevelScoreNTimes or QuestType.EarnNIPEventXProjectPointsN
                or QuestType.EarnScoreNFromAnyEventTemplateXLevel
                or QuestType.PlaceXRankOrBetterNTimesInEventTemplateY or QuestType.PlayLTEventXLevelsNTimes =>
                PlayLTEvent,
            QuestType.ContentTeaseWithUrlA or QuestType.ViewDeepLinkA => UrlLink,
            QuestType.CompleteSpecificQuestX => CompleteQuest,
            QuestType.EarnNMementosFromMementoSetX => EarnMementosFromSet,
            QuestType.EarnNStarsInVenueXChapterYLevelZ => PlaySpecificLevel,
            QuestType.EarnQuantityNOfCurrencyX => GetForEarning(config.vars.x),
            QuestType.HaveQuantityNOfCurrencyX => Find(config.vars.x)?.IsEpisodeCurrency() == true
                ? HaveEpisodeCurrency
                : PlayHintedLevel,
            QuestType.GainQuantityXOfQuestItemY or QuestType.ServeSupplyFromListINTimes => PlayDEL,
            QuestType.LevelCharacterXToN => UpgradeCharacter,
            QuestType.LevelCharacterXVenueYLoyaltyToN => UpgradeCharacterVenueLoyalty,
            QuestType.LevelStationXToN or QuestType.LevelSupplyXToN => GotoHintedVenueStore,
            QuestType.OwnCharacterSkinX => OwnCharacterSkin,
            QuestType.OwnMapItemYInGroupX or QuestType.OwnNItemsFromMapItemSetX => OwnMapItem,
            QuestType.OwnNAvatarItems or QuestType.RollCollectionXNTimes => GotoAvatarUI,
            QuestType.SpendQuantityXofCurrencyY or QuestType.SpendXStars
                or QuestType.SpendXStarsToUnlockVenueYChapterZ => Spend,
            QuestType.ServeSupplyInEventTemplateXFromListINTimes => ServeSupplyInEventFromList,
            QuestType.WatchAd => WatchAd,
            > QuestType.Unknown and < QuestType.WatchAd => PlayHintedLevel,
            _ => ReportUnhandled(config),
        };

    private static Currency? Find(int currencyId) => StaticConfigController.Instance.GetCurrencyById(currencyId);

    /// <summary>
    /// Episode currency is tested first, so it wins if a currency is also of another kind. Soft
    /// currency and neighborhood stars are earned by playing a hinted level; others, and ids
    /// without a currency, lead to the global store.
    /// </summary>
    private static IQuestController GetForEarning(int currencyId) => Find(currencyId) switch
    {
        { } currency when currency.IsEpisodeCurrency() => EarnEpisodeCurrency,
        { } currency when currency.IsSoftCurrency() || currency.IsNeighborhoodStarCurrency() => PlayHintedLevel,
        _ => GotoGlobalStore,
    };

    /// <summary>
    /// Logs instead of throwing, so one quest of an unsupported type does not interrupt its caller.
    /// </summary>
    private static QuestController_Null ReportUnhandled(QuestConfig config)
    {
        DebugUtils.LogError(
            $"QuestControllers.GetForQuest(): Unhandled quest type '{config.type}' for quest with id '{config.id}'! A "
            + "null controller will be used for this quest type until client code supports it!",
            maxRepetitions: 1);
        return Null;
    }
}
