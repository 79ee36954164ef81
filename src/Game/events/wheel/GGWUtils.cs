/*
 * Gives the wheel screens static access to the data and requests of GGWManager, and keeps no state
 * of its own. Requests are handed on together with their callbacks. Lookups answer with null, 0 or
 * a placeholder name when something is unknown, so screens can ask before the wheels are loaded.
 * The reward lists are filtered anew on each call, from the tags active at server time and from
 * what the player owns.
 */
namespace Marrowick.Game;

/// <summary>Queries for the screens of the prize wheels.</summary>
public static partial class GGWUtils
{
    private const string UnknownName = "???";

    private static GGWManager Wheels => GGWManager.Instance;

    /// <summary>
    /// Server time decides which limited-time rewards are active, so the clock of the device has no
    /// influence on the lists.
    /// </summary>
    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    /// <returns>0 for a type without a wheel.</returns>
    public static int GetGGWIdForType(GGWType type) =>
        type is GGWType.EpicWheel or GGWType.RareWheel or GGWType.UncommonWheel ? (int)type + 3 : 0;

    /// <summary>
    /// OpenGGWTabs checks this first and does nothing when it is false.
    /// </summary>
    public static bool IsFeatureAvailable() => Wheels.IsFeatureAvailable();

    /// <inheritdoc cref="GGWManager.FetchGGWs"/>
    public static void FetchGGWs(Action<bool>? onComplete = null) => Wheels.FetchGGWs(onComplete);

    /// <inheritdoc cref="GGWManager.PurchaseSpinRequest"/>
    public static void PurchaseSpinRequest(int wheelId, Action<bool, int, int> onComplete) =>
        Wheels.PurchaseSpinRequest(wheelId, onComplete);

    /// <inheritdoc cref="GGWManager.GiveAwardRequest"/>
    public static void GiveAwardRequest(int wheelId, int slotNo, Action<bool, int, int, ItemQuantity[]> onComplete) =>
        Wheels.GiveAwardRequest(wheelId, slotNo, onComplete);

    /// <summary>
    /// Brings the wheel up to date after a prize, or before it opens if IsShuffleRequired says so.
    /// Unlike the manual shuffle, its callback reports no items.
    /// </summary>
    public static void GGWShuffleRequest(int wheelId, Action<bool, int> onComplete) =>
        Wheels.ShuffleWheelRequest(wheelId, onComplete);

    /// <inheritdoc cref="GGWManager.ManualShuffleWheelRequest"/>
    public static void GGWManualShuffleRequest(int wheelId, Action<bool, int, ItemQuantity[]> onComplete) =>
        Wheels.ManualShuffleWheelRequest(wheelId, onComplete);

    /// <inheritdoc cref="GGWManager.PurchaseRewardRequest"/>
    public static void PurchaseRewardRequest(int rewardPoolRewardId, Action<bool, int, ItemQuantity[]> onComplete) =>
        Wheels.PurchaseRewardRequest(rewardPoolRewardId, onComplete);

    public static GGWheel? GetGGWheelOfId(int id) => Wheels.GetGGWheelOfId(id);

    public static GGWReward? GetGGWRewardOfId(int id) => Wheels.GetGGWRewardOfId(id);

    public static GGWRewardType? GetGGWRewardTypeOfId(int id) => Wheels.GetGGWRewardTypeOfId(id);

    /// <summary>
    /// Gives 0 both before the player data is known and for a wheel that has no entry in it.
    /// </summary>
    public static int GetGGWWheelSpinsForId(int wheelId) =>
        GetGGWPlayerData()?.gachaWheelSpins.GetValueOrDefault(wheelId) ?? 0;

    /// <summary>
    /// Takes the id of a reward type, not of a reward. A missing entry or missing player data
    /// counts as 0 tokens.
    /// </summary>
    public static int GetGGWTokensForType(int rewardType) =>
        GetGGWPlayerData()?.rewardTokens.GetValueOrDefault(rewardType) ?? 0;

    /// <summary>
    /// Adds up the spins of the different wheels. With 2 for one wheel and 3 for another it returns
    /// 5.
    /// </summary>
    public static int GetAllWheelSpins() => GetGGWPlayerData()?.gachaWheelSpins.Values.Sum() ?? 0;

    /// <inheritdoc cref="GGWManager.IsShuffleRequired"/>
    public static bool IsShuffleRequired(int wheelId) => Wheels.IsShuffleRequired(wheelId);

    /// <summary>Null before the wheels are known.</summary>
    public static GGWPlayerData? GetGGWPlayerData() => Wheels.PlayerData;

    /// <summary>
    /// Replaces the player data as a whole and announces the change. Null is ignored, so the last
    /// known data stays in place.
    /// </summary>
    public static void SetGGWPlayerData(GGWPlayerData? ggwPlayerData)
    {
        if (ggwPlayerData is null)
            return;
        Wheels.PlayerData = ggwPlayerData;
        // Posted after the assignment, so that observers who read the tokens back get the new
        // numbers.
        GGWTokensDataChanged.Post();
    }

    /// <summary>Limited-time rewards.</summary>
    public static List<GGWReward> GetLTRewardsCostingTokens() =>
        [.. Wheels.RewardsCostingTokens.Where(reward => TagUtils.AreAnyTagsActive(reward.tags, Now))];

    /// <summary>
    /// Narrows the active limited-time rewards down to one kind of token. Expired ones are already
    /// gone at this point, even if the player owns them.
    /// </summary>
    public static List<GGWReward> GetLTRewardsCostingTokens(int rewardTypeId) =>
        [.. GetLTRewardsCostingTokens().Where(reward => reward.rewardTypeId == rewardTypeId)];

    /// <summary>Includes expired limited-time rewards that the player owns.</summary>
    public static List<GGWReward> GetNonLTRewardsCostingTokens() =>
    [
        .. Wheels.RewardsCostingTokens.Where(reward => reward.tags.Length == 0
            || !TagUtils.AreAnyTagsActive(reward.tags, Now) && IsRewardPurchased(reward)),
    ];

    /// <summary>Returns true when the player owns it and cannot buy it again.</summary>
    public static bool IsRewardPurchased(GGWReward ggwReward) =>
        ggwReward.cost >= 1 && IsRewardPurchased(GetFirstItem(ggwReward));

    /// <summary>
    /// Looks at ownership alone. The overload for a reward also demands a cost of at least 1, so a
    /// reward with cost 0 never counts as purchased there.
    /// </summary>
    public static bool IsRewardPurchased(ItemQuantity? item) => PlayerDataUtils.AreAnyNonConsumablesAlreadyOwned(item);

    /// <summary>Item that represents a reward of the pool.</summary>
    public static ItemQuantity? GetFirstItem(GGWReward? ggwReward) =>
        ggwReward?.reward?.contents is [var first, ..] ? first.GetItemQuantity() : null;

    /// <summary>
    /// Shows the placeholder instead of failing when the reward type cannot be found.
    /// </summary>
    public static string GetGGWTokenNameForRewardTypeId(int rewardTypeId) =>
        GetGGWRewardTypeOfId(rewardTypeId) is { } type ? GetGGWTokenNameForTokenType(type) : UnknownName;

    public static string GetGGWTokenNameForTokenType(GGWRewardType tokenType) =>
        StringManager.Instance.GetString(tokenType.locIdName);

    /// <summary>
    /// The name of the enum member is part of the text key: EpicWheel leads to
    /// "ggw:EpicWheel:title". Renaming a member therefore also needs new keys.
    /// </summary>
    public static string GetGGWWheelNameFromWheelId(int wheelId) => GetGGWheelOfId(wheelId) is { } wheel
        ? StringManager.Instance.GetString($"ggw:{wheel.ggwType}:title")
        : UnknownName;

    /// <summary>
    /// Returns the default path for a type without a scene. A new type of wheel needs a case here,
    /// in GetGGWInfoModalSceneForType and in GetGGWIdForType.
    /// </summary>
    public static AssetPath GetGGWSceneForType(GGWType ggwType) => ggwType switch
    {
        GGWType.EpicWheel => ScenePaths.kGGWEpicWheel,
        GGWType.RareWheel => ScenePaths.kGGWRareWheel,
        GGWType.UncommonWheel => ScenePaths.kGGWUncommonWheel,
        _ => default,
    };

    public static AssetPath GetGGWInfoModalSceneForType(GGWType ggwType) => ggwType switch
    {
        GGWType.EpicWheel => ScenePaths.kGGWEpicWheelInfoModal,
        GGWType.RareWheel => ScenePaths.kGGWRareWheelInfoModal,
        GGWType.UncommonWheel => ScenePaths.kGGWUncommonWheelInfoModal,
        _ => default,
    };

    /// <inheritdoc cref="GGWDataUtils.WheelSpinRewarded"/>
    public static bool WheelSpinRewarded(int wheelId, int spins) => GGWDataUtils.WheelSpinRewarded(wheelId, spins);

    public static void RewardTokensRewarded(int rewardTypeId, int rewardTokens) =>
        GGWDataUtils.RewardTokensRewarded(rewardTypeId, rewardTokens);

    public static void RewardTokensUsed(int rewardTypeId, int rewardTokens) =>
        GGWDataUtils.RewardTokensUsed(rewardTypeId, rewardTokens);
}
