/*
 * Opens the screens that show a player rewards: gacha odds, a reward list, a breaking pig, a
 * collection pinata and a mystery box. The public methods turn their arguments into a fill
 * callback and a failure callback for a scene push. Screens that reveal gained items go through
 * PushWithRewards, which first holds back their energy from the counters; the others call
 * PushAndFill directly. DisplayPigOrRewardsModal chooses between pig and list by the tags of the
 * reward definitions. Nothing is returned, so callers learn the outcome only through callbacks.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

public static partial class SceneUtils
{
    /// <summary>
    /// A constant, because the list pattern in DeterminePigQuality accepts nothing else in that
    /// position.
    /// </summary>
    private const string PigTag = "pig";

    /// <param name="onDone">Receives whether the modal was shown.</param>
    public static void DisplayGachaOddsModal(RewardForClient reward, Action<bool>? onDone = null) =>
        PushAndFill<GachaOddsModal>(
            ScenePaths.kGachaOddsModal,
            modal =>
            {
                // Filled before success is reported, so onDone finds the modal with its content.
                modal.Populate(reward);
                InvokeUtils.ProtectedInvoke(onDone, true);
            },
            () => InvokeUtils.ProtectedInvoke(onDone, false));

    /// <param name="onDone">Receives true when the modal closes, false when it could not be shown.</param>
    /// <param name="reason">See <see cref="RewardsModal.ShowReason"/>.</param>
    public static void DisplayRewardsModal(
        IReadOnlyList<ItemQuantity> rewards,
        Action<bool>? onDone = null,
        bool hideCurrencyHud = false,
        bool fastCollect = false,
        string reason = "",
        Vector3? from = null,
        bool followsClip = false) =>
        PushWithRewards<RewardsModal>(
            rewards,
            ScenePaths.kRewardsModal,
            modal =>
            {
                modal.ShowReason(reason);
                // Only null means that no place was given. Vector3.Zero is a real place and is
                // passed on.
                if (from is { } place)
                    modal.StartAt(place);
                if (followsClip)
                    modal.FollowClip();
                // Success is reported by the close callback and failure by the one below. As the
                // push either fills the modal or fails, onDone does not get true while the modal
                // is still open.
                modal.Populate(
                    rewards, () => InvokeUtils.ProtectedInvoke(onDone, true), hideCurrencyHud, fastCollect);
            },
            () => InvokeUtils.ProtectedInvoke(onDone, false));

    /// <param name="callback">Called when the modal closes, or at once when it cannot be shown.</param>
    /// <param name="reason">See <see cref="RewardsModal.ShowReason"/>.</param>
    public static void DisplayPigOpenModal(
        StaticConfig.QualityType qualityLevel,
        IReadOnlyList<ItemQuantity> rewards,
        Action? callback,
        string reason = "") =>
        DisplayPig(isVaultPig: false, qualityLevel, rewards, callback, reason);

    /// <summary>
    /// A vault pig has no quality to pass on, so kUndefined goes along and isVaultPig tells the
    /// modal which kind it is.
    /// </summary>
    public static void DisplayVaultPigOpenModal(IReadOnlyList<ItemQuantity> rewards, Action? callback) =>
        DisplayPig(isVaultPig: true, StaticConfig.QualityType.kUndefined, rewards, callback);

    /// <summary>
    /// No failure callback is passed, so a caller is not told when the scene could not be shown.
    /// </summary>
    public static void DisplayCollectionPinataScene(
        CollectionConfig config, CollectionStatus status, AvatarItemAsset[] avatarItemAssets) =>
        PushAndFill<CollectionPinataScene>(
            ScenePaths.kCollectionPinataScene,
            scene => scene.Populate(new Collection(config, status), avatarItemAssets));

    public static void DisplayCollectionPinataScene(CollectionConfig config, CollectionStatus status) =>
        PushAndFill<CollectionPinataScene>(
            ScenePaths.kCollectionPinataScene, scene => scene.Populate(new Collection(config, status)));

    /// <param name="onOpenedCallback">Receives whether the modal was shown.</param>
    public static void DisplayMysteryBoxModal(
        StorePackage? package,
        IReadOnlyList<ItemQuantity> rewards,
        Action? onDoneCallback,
        Action<bool>? onOpenedCallback = null,
        MysteryBoxModal.Flow flow = MysteryBoxModal.Flow.Regular,
        MysteryBoxModal.BgType bgType = MysteryBoxModal.BgType.Red,
        int forceBoxType = MysteryBoxModal.kBoxType_None,
        ICookingStoreBuyAgainDelegate? cookingStoreBuyAgainDelegate = null) =>
        PushWithRewards<MysteryBoxModal>(
            rewards,
            ScenePaths.kMysteryBoxModal,
            modal =>
            {
                // Only the modal receives onDoneCallback. If it cannot be shown, onOpenedCallback
                // gets false and onDoneCallback is not called from here, so a caller that must
                // continue in both cases needs both.
                modal.Populate(
                    package, rewards, onDoneCallback, flow, bgType, forceBoxType, cookingStoreBuyAgainDelegate);
                InvokeUtils.ProtectedInvoke(onOpenedCallback, true);
            },
            () => InvokeUtils.ProtectedInvoke(onOpenedCallback, false));

    /// <summary>
    /// Wraps the single definition in a list. Null stays null and leads to the plain reward list,
    /// provided something was obtained.
    /// </summary>
    public static void DisplayPigOrRewardsModal(
        RewardForClient? rewardDefinition,
        IReadOnlyList<ItemQuantity>? rewardsObtained,
        Action? callback,
        bool fastCollect = false,
        string reason = "") =>
        DisplayPigOrRewardsModal(
            rewardDefinition is null ? null : [rewardDefinition], rewardsObtained, callback, fastCollect, reason);

    /// <summary>Shows a piggy bank being broken if the definitions contain one, otherwise a list of rewards.</summary>
    /// <param name="callback">Always called; at once when there is nothing to show.</param>
    /// <param name="reason">See <see cref="RewardsModal.ShowReason"/>.</param>
    public static void DisplayPigOrRewardsModal(
        IReadOnlyList<RewardForClient>? rewardDefinitions,
        IReadOnlyList<ItemQuantity>? rewardsObtained,
        Action? callback,
        bool fastCollect = false,
        string reason = "")
    {
        // The pattern fails for null as well as for an empty list, so rewardsObtained is not null
        // from here on.
        if (rewardsObtained is not { Count: > 0 })
        {
            InvokeUtils.ProtectedInvoke(callback);
            return;
        }
        // The definitions only decide which screen opens; the items shown are those in
        // rewardsObtained. Without definitions the quality is undefined and the list is used.
        var quality = DeterminePigQuality(rewardDefinitions ?? []);
        // The flag is dropped because callback must run both after closing and after a failed
        // push. DisplayRewardsModal already guards the call against exceptions, while the pig
        // modal receives its callback directly and so gets a guarded one.
        if (quality == StaticConfig.QualityType.kUndefined)
            DisplayRewardsModal(rewardsObtained, _ => callback?.Invoke(), fastCollect: fastCollect, reason: reason);
        else
            DisplayPigOpenModal(quality, rewardsObtained, () => InvokeUtils.ProtectedInvoke(callback), reason);
    }

    /// <summary>Highest quality of a piggy bank among the rewards, or undefined when there is none.</summary>
    public static StaticConfig.QualityType DeterminePigQuality(IEnumerable<RewardForClient> rewardDefinitions)
    {
        // Qualities are compared by their numeric enum values, so a pig counts only if its value
        // is above kUndefined. Reordering the enum changes which pig wins.
        var highest = StaticConfig.QualityType.kUndefined;
        foreach (var asset in rewardDefinitions.SelectMany(static reward => reward.assets))
        {
            // Matches exactly two tags, the first being "pig" in lower case: ["pig", "x"] gives
            // the name "x", while ["pig"] or a list of three is skipped.
            if (asset.assetTypeTagsList is not [PigTag, var name])
                continue;
            // The tag may omit the k prefix of the enum members: "undefined" fails at first, then
            // "kundefined" matches kUndefined because case is ignored. A name that fails both ways
            // is logged and the other assets still count.
            if (!Enum.TryParse<StaticConfig.QualityType>(name, ignoreCase: true, out var quality)
                && !Enum.TryParse("k" + name, ignoreCase: true, out quality))
                DebugUtils.LogError($"Failed to parse quality type '{name}'!");
            else if (quality > highest)
                highest = quality;
        }
        return highest;
    }

    /// <summary>
    /// Shared by both kinds of pig. onClosed runs through the modal or through the failure
    /// callback, and duplicate scenes are disallowed here, unlike the default of PushWithRewards.
    /// </summary>
    private static void DisplayPig(
        bool isVaultPig,
        StaticConfig.QualityType quality,
        IReadOnlyList<ItemQuantity> rewards,
        Action? onClosed,
        string reason = "") =>
        PushWithRewards<PigOpenModal>(
            rewards,
            ScenePaths.kPigOpenModal,
            modal =>
            {
                modal.ShowReason(reason);
                modal.Populate(isVaultPig, quality, rewards, onClosed);
            },
            () => InvokeUtils.ProtectedInvoke(onClosed),
            allowDuplicateScenes: false);

    /// <summary>Shows a screen that reveals the items. Until then, the counters do not include their energy.</summary>
    private static void PushWithRewards<TView>(
        IReadOnlyList<ItemQuantity> rewards, AssetPath scenePath, Action<TView> fill, Action onMissing,
        bool allowDuplicateScenes = true)
        where TView : Component
    {
        // Must precede the push: the scene is filled in a callback, and the counters would
        // otherwise give the energy away before the reveal.
        HudDeferredCurrency.HoldEnergy(rewards);
        PushAndFill(
            scenePath,
            fill,
            () =>
            {
                // No screen will reveal the items now, so the hold ends here, before onMissing
                // lets the caller go on. This covers a failed push and a scene without the
                // expected view. After a successful fill, this method leaves the hold in place.
                HudDeferredCurrency.RemoveEnergy();
                onMissing();
            },
            allowDuplicateScenes);
    }
}
