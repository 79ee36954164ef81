/*
 * Presents one store package, supplied through SetStorePackage, with its picture and remaining
 * time. Enabled and Frame keep the time in step with the server clock. A tap checks that the
 * package is still active and then picks a way to sell it: the skin modal, the priority offers,
 * the package's own modal or the general store. After a skin purchase the package is forgotten, so
 * further taps open nothing until another is set.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens a store offer.</summary>
public sealed class RightHud_StorePackageButton : MapHudItemView
{
    [Authored] internal AssetRequirementSet[] m_AssetRequirements = [];
    [Authored] internal Label m_ExpirationTimeLabel;

    /// <summary>Used for offers without a picture.</summary>
    [Authored] internal SceneObject m_DefaultIcon;

    [Authored] internal AsyncImageLAF m_CustomIcon;

    private StorePackage? m_StorePackage;
    private long m_DisplayedExpireTime = -1;

    private static long NowMS => ServerTimeController.Instance.GetServerTimeMS();

    public void SetStorePackage(StorePackage? package)
    {
        if (ReferenceEquals(package, m_StorePackage))
            return;
        m_StorePackage = package;
        if (package is null)
            return;
        var icon = package.GetIcon("hud");
        GameObjectUtils.LazySetActive(m_DefaultIcon, icon is null);
        GameObjectUtils.LazySetActive(m_CustomIcon, icon is not null);
        if (icon is not null)
            m_CustomIcon.SetSpriteAsync(icon);
        UpdateExpirationTimeLabel();
    }

    public void OnTapped()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_3");
        Open();
    }

    protected override void Enabled() => UpdateExpirationTimeLabel();

    protected override void Frame() => UpdateExpirationTimeLabel();

    /// <summary>
    /// Returns the store tiles with the package, reduced to packages of the same priority type. Null for none.
    /// </summary>
    private static GlobalStoreTile[]? FindTilesOf(StorePackage package)
    {
        // New tiles are built around a filtered array, so the store's own tiles keep their
        // packages. For a priority package A in a tile with A, B and C, where only B is not a
        // priority offer, the result holds A and C.
        var tiles = (GlobalStoreManager.Instance.CurrentGlobalStoreResponse?.Tiles ?? [])
            .Where(tile => tile.packages.Contains(package))
            .Select(tile => new GlobalStoreTile(
                tile.id, tile.name, tile.locIdTitle,
                Array.FindAll(tile.packages, one => one.isPriorityOffer == package.isPriorityOffer), tile.order))
            .ToArray();
        return tiles.Length > 0 ? tiles : null;
    }

    private void Open()
    {
        if (!IsFree(Open, m_AssetRequirements) || m_StorePackage?.IsActive(NowMS) != true)
            return;
        // The local copy is needed because the purchase callback can clear the field, while the id
        // is still logged below.
        var (package, store) = (m_StorePackage, GlobalStoreManager.Instance);
        if (package.isSuperChefSkinPackage)
            SuperHelperChefUtil.OpenIAPModalForStorePackage(package, wasBought =>
            {
                if (wasBought)
                    m_StorePackage = null;
            });
        else if (package.isPriorityOffer)
            store.OpenPriorityOffers(FindTilesOf(package), null, package);
        else if (package.GetPrefab("iap_modal") is null
            || !DeepLinkManager.HandleUrl($"marrowick://iap_modal?package={package.id}"))
            store.OpenGlobalStore($"package:{package.id}");
        VeskaAnalyticsManager.Instance.LogEvent("hud_icon_tapped", "MISC", "STORE_PACKAGE", $"{package.id}");
    }

    private void UpdateExpirationTimeLabel()
    {
        // A missing package or an end date of 0 gives a large negative number and is treated like
        // an expired offer: the pill is hidden.
        var left = (m_StorePackage?.endDate ?? 0) - NowMS;
        if (left < 0)
            ShowPill(m_ExpirationTimeLabel, isShown: false);
        // Milliseconds are rounded up to seconds: 1 and 1000 both give 1, and 1001 gives 2.
        var seconds = (left + 999) / 1000;
        if (left < 0 || seconds == m_DisplayedExpireTime)
            return;
        m_DisplayedExpireTime = seconds;
        ShowTimeLeft(m_ExpirationTimeLabel, (int)seconds);
    }
}
