/*
 * Entry point for the effect and the sale of outfits. The effect part keeps the active flag in
 * GameState and shortens timers by the outfit's percentage. The sale part decides whether an
 * outfit can be offered, opens SuperHelperChefSkinPurchaseModal and, after a purchase, equips the
 * character skin and updates SuperHelperChefManager. Lookups are passed on to that manager and to
 * SuperHelperChefDataUtil.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Effects and sale of the helper's special outfits.</summary>
public static class SuperHelperChefUtil
{
    /// <summary>Whether the helper of the current level wears a special outfit.</summary>
    public static bool IsSuperHelperChefActive
    {
        get => GameState.Of<Activity>().IsOn;
        set => GameState.Of<Activity>().IsOn = value;
    }

    private static SuperHelperChefManager Manager => SuperHelperChefManager.Instance;

    public static bool IsSuperHelperChefSkinOwned(int superChefSkinId) =>
        SuperHelperChefDataUtil.IsSuperHelperChefSkinOwned(superChefSkinId);

    public static bool AreAssetsLoaded() => SuperHelperChefManager.AreAssetsLoaded();

    public static void RefreshSuperHelperChefs() => Manager.RefreshSuperHelperChefSkins();

    public static SuperHelperChefSkin? GetSuperHelperChefSkin(int superChefSkinId) =>
        Manager.GetSuperHelperChefSkin(superChefSkinId);

    /// <summary>
    /// A venue that the static configuration does not know gives null before the outfits are
    /// searched.
    /// </summary>
    public static SuperHelperChefSkin? GetSuperHelperChefSkinForVenue(int venueId) =>
        StaticConfigController.Instance.GetVenueById(venueId) is null
            ? null
            : Manager.GetSuperHelperChefSkinForVenue(venueId);

    public static SuperHelperChefSkin? GetSuperHelperChefSkinForCharacterSkin(int characterSkinId) =>
        Manager.GetSuperHelperChefSkinForCharacterSkin(characterSkinId);

    /// <summary>
    /// Despite the name this is a percentage: 20 means 20 percent less time, and ApplyMultiplier
    /// turns it into the factor 0.8.
    /// </summary>
    public static float GetProcessingSpeedMultiplier(int superChefSkinId) =>
        Manager.GetSpeedIncreaseForSuperHelperChef(superChefSkinId);

    /// <summary>Returns the time that a task takes with the outfit.</summary>
    public static float ApplyMultiplier(float seconds, int superChefSkinId) =>
        seconds <= 0 || !StaticConfigController.Instance.IsConfigLoaded || TutorialManager.Instance.InTutorialMode
            || !IsSuperHelperChefActive
            ? seconds
            : seconds * (1 - GetProcessingSpeedMultiplier(superChefSkinId) / 100);

    /// <summary>
    /// The entity must have timeRemaining. At 20 percent, 10 seconds left of 15 become 8 of 12, so
    /// the share of progress stays the same. Nothing changes in tutorial mode, without a loaded
    /// configuration or while the effect is off.
    /// </summary>
    public static void AdjustTimeRemaining(GameEntity entity, int superChefSkinId)
    {
        // The fields are written directly. ReplaceCountdown would count as a new countdown and
        // could trigger HelperSuperChefSkinEffectSystem again.
        entity.timeRemaining.time = ApplyMultiplier(entity.timeRemaining.time, superChefSkinId);
        if (entity.hasCountdown)
            entity.countdown.totalTime = ApplyMultiplier(entity.countdown.totalTime, superChefSkinId);
    }

    public static void ApplyMultiplierToActiveTimers(IEnumerable<GameEntity> timers, int superChefSkinId)
    {
        foreach (var entity in timers)
            AdjustTimeRemaining(entity, superChefSkinId);
    }

    /// <summary>Creates a figure of the helper in the outfit.</summary>
    public static void CreateSuperChefHelperGraphic(int superChefSkinId, SceneObject parent)
    {
        // An unknown outfit, or one without this asset, leaves the parent empty.
        if (GetSuperHelperChefSkin(superChefSkinId)?.GetAsset("helper_superhelperchefskin_UI") is not { } asset)
            return;
        DLCController.Instance.AssetLoader.LoadImmediatelyOrAsync<SceneObject>(asset.Path, (_, template) =>
        {
            // Loading may finish late, so the parent is tested again. A figure already below it
            // prevents a second copy when two loads overlap.
            if (template != null && parent != null && parent.FindBelow<SkeletonGraphic>(withInactive: true) == null)
                template.CopyUnder(parent);
        });
    }

    /// <summary>Offers the outfit after a shift, once per outfit and only when no other window has opened.</summary>
    /// <param name="callback">Receives whether the player has bought it.</param>
    public static void OpenPurchaseModalIfNotViewed(int venueId, Action<bool>? callback)
    {
        // The order matters: TryCountOffer uses up an offer, so it runs after an outfit has been
        // found and before the window opens. FindOffer guarantees that the package is not null.
        if (FindOffer(venueId) is { } skin
            && PlacementUtils.TryCountOffer(ServerTimeController.Instance.GetServerDateTime())
            && OpenModal(skin.StorePackage!, callback))
        {
            // Reached once the window has been accepted for opening. An outfit whose window could
            // not open is not marked and can be offered again.
            MapContentQueue.CountNews();
            ViewedItemManager.Instance.MarkViewed(
                ViewedItemType_IntId.SuperHelperChef_IAPModal, skin.superChefSkinId, viewed: true);
        }
        else
        {
            // Open does not call the callback when it returns false, so the caller is told here
            // and can carry on.
            InvokeUtils.ProtectedInvoke(callback, false);
        }
    }

    /// <summary>Returns whether <see cref="OpenPurchaseModalIfNotViewed"/> would offer an outfit.</summary>
    public static bool CanOffer(int venueId) =>
        FindOffer(venueId) is not null
        && PlacementUtils.CanOffer(ServerTimeController.Instance.GetServerDateTime());

    public static bool CanOpenIAPModalForStorePackage(StorePackage? package) =>
        Manager.CanOpenIAPModalForStorePackage(package);

    /// <param name="callback">Not called when the package is not available.</param>
    public static void OpenIAPModalForStorePackage(StorePackage package, Action<bool>? callback)
    {
        // CanOpenIAPModalForStorePackage turns away packages that are purchased, unknown to the
        // manager or without loaded assets.
        if (CanOpenIAPModalForStorePackage(package))
            OpenModal(package, callback);
    }

    /// <param name="checkCanOpenIAPModal">True to return null if the package cannot be bought now.</param>
    public static RewardItemForClient? GetSuperHelperChefSkinItemFromStorePackage(
        StorePackage? package, bool checkCanOpenIAPModal = false) =>
        checkCanOpenIAPModal && !CanOpenIAPModalForStorePackage(package)
            ? null
            : package?.reward?.contents.FirstOrDefault(
                static item => item.type == AwardableItemType.SuperHelperChefSkin);

    public static void EquipCharacterSkin(Character.Skin? skin)
    {
        if (skin is null)
            return;
        // The request runs in the background; a failure is logged and not repeated.
        CharacterHttpController.Instance.IssueEquipSkinRequest(skin.characterId, skin.id, (succeeded, _) =>
        {
            if (!succeeded)
                DebugUtils.LogError($"Equipping skin failed for{skin.characterId} : {skin.id}");
        });
        // Happens without waiting for the server's answer, so the skin counts as viewed even if
        // equipping fails.
        LocalSaveManager.Instance.MarkCharacterSkinIdAsViewed(skin.id);
    }

    public static void StorePackagePurchased(StorePackage package, bool postEvent)
    {
        // A package without an outfit equips nothing but is still passed to the manager.
        if (GetSuperHelperChefSkinItemFromStorePackage(package) is { } item)
            EquipCharacterSkin(GetSuperHelperChefSkin(item.refId)?.Skin);
        Manager.StorePackagePurchased(package, postEvent);
    }

    public static void SuperHelperChefSkinPurchased(int superChefSkinId)
    {
        // For purchases known just by outfit id. An unknown outfit, or one without a package,
        // changes nothing.
        if (GetSuperHelperChefSkin(superChefSkinId)?.StorePackage is { } package)
            StorePackagePurchased(package, postEvent: true);
    }

    /// <summary>Returns the outfit of the venue's helper if the player has never been offered it.</summary>
    private static SuperHelperChefSkin? FindOffer(int venueId) =>
        GetSuperHelperChefSkinForVenue(venueId) is { } skin && !IsSuperHelperChefSkinOwned(skin.superChefSkinId)
        && !ViewedItemManager.Instance.IsViewed(ViewedItemType_IntId.SuperHelperChef_IAPModal, skin.superChefSkinId)
        && CanOpenIAPModalForStorePackage(skin.StorePackage)
            ? skin
            : null;

    private static bool OpenModal(StorePackage package, Action<bool>? callback) =>
        SuperHelperChefSkinPurchaseModal.Open(package, isBought =>
        {
            // The purchase is processed before the callback, so the caller sees the HUD list
            // already updated.
            if (isBought)
                StorePackagePurchased(package, postEvent: true);
            InvokeUtils.ProtectedInvoke(callback, isBought);
        });

    /// <summary>
    /// Holder for the flag, kept by GameState.
    /// </summary>
    private sealed class Activity
    {
        public bool IsOn;
    }
}
