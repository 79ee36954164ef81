/*
 * Shows rewards from two fixed tables. The tiles are filled at the start if the configuration is
 * loaded, and the public methods open a scene or modal on demand. Scenes that need data go through
 * the private Show, which fills the view in the callback of the push.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows sample rewards without granting them.</summary>
public sealed class GalleryRewards : Component
{
    /// <summary>
    /// Must stay above s_Kinds: static fields are initialised in textual order, and s_Kinds reads
    /// entry 0. Other methods also pick by index, 0 for 250 coins and 1 for 5 gold.
    /// </summary>
    private static readonly ItemQuantity[] s_Items =
    [
        new(AwardableItemType.Currency, (int)StaticConfig.CurrencyType.kCoins, 250),
        new(AwardableItemType.Currency, (int)StaticConfig.CurrencyType.kGold, 5),
        new(AwardableItemType.Energy, (int)EnergyType.Standard, 3),
    ];

    /// <summary>One of each kind that looks different.</summary>
    private static readonly ItemQuantity[] s_Kinds =
    [
        s_Items[0],
        new(AwardableItemType.Totem, 1, 1),
        new(AwardableItemType.CharacterHearts, 1, 30),
        new(AwardableItemType.Upgrade, 101, 1, new(ItemQuantity.UpgradeCategory.Supply, venue: 1, level: 3)),
    ];

    [Authored] internal RewardDisplay[] m_Tiles = [];

    public void AskForReminders() => SceneManager.Instance.PushScene(ScenePaths.kPushNotificationModal);

    public void OfferClip() => Show<RewardedAdOffer>(
        ScenePaths.kRewardedAdOffer, static offer => offer.SetInfo("gallery", s_Items[1], 100));

    public void ShowThanks() =>
        Show<AdRewardModal>(ScenePaths.kAdRewardModal, static modal => modal.Populate(s_Items[0], null));

    public void Collect() => SceneUtils.DisplayRewardsModal(s_Items);

    protected override void Started()
    {
        // Icons of currencies need the configuration.
        if (!StaticConfigController.Instance.IsConfigLoaded)
            return;
        // Zip stops at the shorter side, so a fifth tile would stay unfilled.
        foreach (var (tile, item) in m_Tiles.Zip(s_Kinds))
            tile.Populate(item);
    }

    private static void Show<T>(AssetPath scene, Action<T> fill) where T : Component =>
        SceneManager.Instance.PushScene(scene, pushed =>
        {
            // A scene without a T stays open but unfilled.
            var view = SceneUtils.GetComponentInScene<T>(pushed);
            if (view != null)
                fill(view);
        });
}
