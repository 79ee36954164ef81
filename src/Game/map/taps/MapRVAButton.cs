/*
 * Decides on creation whether the column is shown, preloads the ad at each enabling, and on a tap
 * chooses a reward and pushes the offer scene. The choice depends on the pearl balance: below the
 * configured limit it is the Hc reward item, otherwise the Sc one. The offer receives the reward
 * id and a quantity once its scene is there.
 */
using System.Numerics;
using Marrowick.Engine;
using static Marrowick.Game.VeskaAdsManager;

namespace Marrowick.Game;

/// <summary>Advertising column in town, shown while a rewarded ad is available.</summary>
public sealed class MapRVAButton : MapTap
{
    private const string mapRVAPlacement = "map_rva";

    /// <summary>Maximum lifetime spending of players who are offered ads here.</summary>
    private const float MaxLtv = 50;

    [Authored] internal SceneObject rvaObject;
    [Authored] internal SceneObject punchObject;

    /// <summary>
    /// Without a player the pattern fails and no ad is offered; a Ltv of exactly 50 still
    /// qualifies.
    /// </summary>
    public static bool CanDisplayAd() =>
        PlayerDataController.Instance.Player is { Ltv: <= MaxLtv }
        && VeskaAdsManager.Instance.AdAllowedForPlacement(AdPlacement.kAdPlacementMap) == AdPermission.kAdPermission_Allowed;

    public override bool OnMapTap(Event tapEvent, Vector2 hitPt)
    {
        if (tapEvent != Event.Tap)
            return false;
        Log.Debug("Tapped on RVA button");
        MapTapUtils.Punch(punchObject, 0.4f);
        // The punch has already played, but without player data or constants no reward can be
        // chosen, so the tap is left to other objects.
        if (!PlayerDataController.Instance.IsLoaded || StaticConfigController.Instance.GetConstants() is not { } constants)
            return false;
        var pearls = PlayerDataController.Instance.GetCurrencyBalance((int)StaticConfig.CurrencyType.kGold);
        Log.Debug($"Currency balance is {pearls}");
        var isShortOfPearls = pearls < constants.maxGemCountToRewardCoinsThroughMapRVA;
        Log.Debug(isShortOfPearls ? "Reward gems" : "Reward coins");
        var rewardId =
            isShortOfPearls ? constants.rewardedAdHcRewardItemRefId : constants.rewardedAdScRewardItemRefId;
        // Only a reward with exactly one content yields a quantity; with none or several, the
        // offer gets null here and has just the id to go by.
        var item = RewardManager.Instance.GetRewardSync(rewardId) is { contents: [var only] }
            ? only.GetItemQuantity()
            : null;
        SceneManager.Instance.PushScene(ScenePaths.kRewardedAdOffer, scene =>
        {
            var offer = SceneUtils.GetComponentInScene<RewardedAdOffer>(scene);
            if (offer != null)
                offer.SetInfo(mapRVAPlacement, item, rewardId);
        });
        return true;
    }

    protected override void Created() => GameObjectUtils.LazySetActive(rvaObject, CanDisplayAd());

    protected override void Enabled() => VeskaAdsManager.Instance.PreloadRewardedAd(mapRVAPlacement);
}
