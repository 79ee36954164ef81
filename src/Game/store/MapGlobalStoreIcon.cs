/*
 * Keeps the store button in step with the top offer. The offer is fetched on creation, on each
 * store response and once it has expired, then cached in m_CurrentOfferToShow. AssignHUDIcon turns
 * that cached offer into one of four looks: no offer, the offer's own picture, a collection icon
 * or a default icon.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Store button in town. It shows the top offer while there is one, and points it out on its last day.
/// </summary>
public sealed class MapGlobalStoreIcon : Component
{
    private const long Day = 24 * 3600 * 1000;

    [Authored] internal Button m_Button;

    /// <summary>Shown while there is no top offer.</summary>
    [Authored] internal Image m_NoOfferDefaultIcon;

    [Authored] internal SceneObject m_CustomIconNode;
    [Authored] internal Image m_CustomIconBG;

    /// <summary>Icon that the offer provides.</summary>
    [Authored] internal Image m_OverriddenCustomIcon;

    /// <summary>Shown for an offer without an icon of its own.</summary>
    [Authored] internal Image m_DefaultCustomIcon;

    /// <summary>Shown instead while something can be collected.</summary>
    [Authored] internal Image m_CollectionCustomIcon;

    [Authored] internal Label m_SaleLabel;
    [Authored] internal Label m_SaleLabelCollections;

    /// <summary>
    /// Frame tests this cached offer for expiry, so the manager is not asked again every frame.
    /// </summary>
    private StorePackage? m_CurrentOfferToShow;

    /// <summary>
    /// A null offer gives null == true, which is false, so having no offer never counts as expired.
    /// </summary>
    public static bool OfferExpired(StorePackage? offer) =>
        offer?.IsExpired(ServerTimeController.Instance.GetServerTimeMS()) == true;

    public void UpdateToCurrentOffer()
    {
        m_CurrentOfferToShow = GlobalStoreManager.Instance.GetTopOfferForGlobalStore();
        AssignHUDIcon();
    }

    public void AssignHUDIcon()
    {
        var offer = m_CurrentOfferToShow;
        Enable(m_NoOfferDefaultIcon, offer is null);
        SceneNodeView.SetActive(m_CustomIconNode, offer is not null);
        if (offer is null)
            return;
        var picture = offer.GetIcon("global_store_button");
        var isCollection = picture is null && CollectionUtils.ShowHudIconForActiveCollection();
        // Hidden first, so that the picture of an earlier offer does not stay visible while the
        // new one loads; Enable is handed to the loader as its callback.
        Enable(m_OverriddenCustomIcon, false);
        Enable(m_DefaultCustomIcon, picture is null && !isCollection);
        Enable(m_CollectionCustomIcon, isCollection);
        // An endDate of zero or less never counts as a last day. With 10 hours left, 36,000,000 ms
        // is below 86,400,000, so a sale label may show, unless the offer brings its own picture.
        var isLastDay = offer.endDate > 0 && offer.endDate - ServerTimeController.Instance.GetServerTimeMS() < Day;
        SceneNodeView.SetActive(m_SaleLabel, isLastDay && picture is null && !isCollection);
        SceneNodeView.SetActive(m_SaleLabelCollections, isLastDay && isCollection);
        if (picture is not null)
            IconUtils.LoadImageAsync(m_OverriddenCustomIcon, picture, Enable);
    }

    protected override void Created()
    {
        // Destroyed removes this same handler, so the two must stay paired.
        GameEventManager.AddObserver<GlobalStoreResponseReceivedEvent>(OnGlobalStoreDataAvailable);
        UpdateToCurrentOffer();
    }

    protected override void Frame()
    {
        if (OfferExpired(m_CurrentOfferToShow))
            UpdateToCurrentOffer();
    }

    protected override void Destroyed() =>
        GameEventManager.RemoveObserver<GlobalStoreResponseReceivedEvent>(OnGlobalStoreDataAvailable);

    private static void Enable(Image? image, bool isEnabled)
    {
        if (image != null)
            image.IsEnabled = isEnabled;
    }

    private void OnGlobalStoreDataAvailable(GameEvent received) => UpdateToCurrentOffer();
}
