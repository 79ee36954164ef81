/*
 * Fills a window layout with the texts, colours, timer and price of one package and keeps it
 * hidden until the counted pictures are done. IAPModalInstantiator calls Populate, which calls
 * PopulateItems of the subclass; pictures report to ItemDonePopulating, and when none is left
 * CountLoaded activates the layout and calls ShowModal on the instantiator. Subclasses share
 * m_NumItemsLoading and must raise it before each load. An expired timer also closes the window
 * through the instantiator.
 */
using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Layout in which a window presents one package. It appears when all pictures have loaded.</summary>
public abstract class IAPModal : Component
{
    [Authored] internal Label m_TitleLabel;
    [Authored] internal Label m_DescLabel;

    /// <summary>Hidden together with its background.</summary>
    [Authored] internal Label m_BadgeLabel;

    [Authored] internal MarrowickUITimer m_Timer;

    /// <summary>Labels for the price, or for the value with the price beside it.</summary>
    [Authored] internal Label m_PriceLabel;
    [Authored] internal Label m_OrigPriceLabel;
    [Authored] internal Label m_SalePriceLabel;

    /// <summary>Images tinted in the package's colour, and images that the package replaces.</summary>
    [Authored] internal Image[] m_TintableImages = [];
    [Authored] internal Image[] m_ReplaceableImages = [];

    private IAPModalInstantiator? m_ModalInstantiator;

    /// <summary>Number of pictures that are still loading.</summary>
    private protected int m_NumItemsLoading;

    internal StorePackage? Package { get; private set; }

    public void Populate(StorePackage storePackage, IAPModalInstantiator modalInstantiator)
    {
        (Package, m_ModalInstantiator) = (storePackage, modalInstantiator);
        SceneObject.IsActive = false;
        var texts = StringManager.Instance;
        m_TitleLabel.Text = texts.GetString(storePackage.locIdName);
        m_DescLabel.Text = texts.GetString(storePackage.locIdDescription);
        SceneNodeView.SetActive(m_BadgeLabel.SceneObject.Parent, storePackage.locIdDiscount.Length > 0);
        m_BadgeLabel.Text = texts.GetStringOrEmpty(storePackage.locIdDiscount);
        StartTimer(storePackage.endDate);
        ShowPrice(storePackage);
        foreach (var image in m_TintableImages)
        {
            // The asset is looked up by the name of the image's scene object. Without one,
            // ParseTint gets null and the image turns white.
            if (image != null)
                image.Colour = ParseTint(storePackage.GetAsset("tint", image.SceneObject.Name)?.data);
        }
        foreach (var image in m_ReplaceableImages)
        {
            // With null as callback these pictures are not counted, so the window does not wait
            // for them.
            if (image != null)
                storePackage.ReplaceImage(image, null);
        }
        // Starts at 1, because pictures may load synchronously.
        m_NumItemsLoading = 1;
        PopulateItems();
        // Takes back the initial 1. Two pictures raise the count to 3; if both load inside
        // PopulateItems it is 1 again here and this call opens the window, otherwise the last
        // picture does.
        CountLoaded();
    }

    /// <summary>
    /// The result is not examined: a failed picture has to count as well, or the window would stay
    /// hidden.
    /// </summary>
    public void ItemDonePopulating(Image? image, bool success)
    {
        if (image != null)
        {
            // Marker components on the image choose its sizing, which is applied after loading
            // because the native size depends on the loaded sprite.
            if (image.GetComponent<ImageNativeSize>() != null)
                image.TakeNativeSize();
            if (image.GetComponent<ImagePreserveAspect>() != null)
                image.KeepsAspect = true;
            image.SceneObject.IsActive = true;
        }
        CountLoaded();
    }

    public void TimerExpired()
    {
        if (m_ModalInstantiator != null)
            m_ModalInstantiator.DismissModal();
    }

    public virtual void OnInfoButtonPressed()
    {
        var texts = StringManager.Instance;
        // Without a package the popup holds only the body text; otherwise each item follows on a
        // line of its own.
        var names = Package?.GetContents(expandLootTable: true).Select(DescribeItem) ?? [];
        SceneUtils.DisplayGenericMessagePopup(
            texts.GetString("IAPModal:Info:Title"),
            string.Join('\n', names.Prepend(texts.GetString("IAPModal:Info:Body"))));
    }

    /// <summary>Opens the shop at this package, and asks there whether to buy it.</summary>
    public void OnShopButtonPressed()
    {
        if (Package is null)
            return;
        // Set before the link is handled, so that it is in place when the shop opens.
        GlobalStoreManager.Instance.PackageToOffer = Package.id;
        DeepLinkManager.HandleUrl($"marrowick://store?scrollTo=package:{Package.id}");
    }

    /// <summary>Parses "#FF8000" or "255,128,0"; white for anything else.</summary>
    internal static Colour ParseTint(string? data)
    {
        // Matches exactly seven characters. "#FF8000" becomes 0xFF8000, which splits into 255, 128
        // and 0. "#FF8000FF" is too long, has no three parts for the branch below either, and ends
        // as white.
        if (data is ['#', .. { Length: 6 } digits])
            return int.TryParse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var number)
                ? Mix(number >> 16, number >> 8 & 255, number & 255)
                : Colour.White;
        var parts = (data ?? "").Split(',');
        // byte.TryParse limits each part to 0 to 255, so "256,0,0" gives white; spaces around the
        // numbers are accepted.
        return parts.Length == 3 && byte.TryParse(parts[0], out var red) && byte.TryParse(parts[1], out var green)
            && byte.TryParse(parts[2], out var blue)
            ? Mix(red, green, blue)
            : Colour.White;

        static Colour Mix(int red, int green, int blue) => new(red / 255f, green / 255f, blue / 255f);
    }

    /// <summary>
    /// Starts loading the pictures of the items. Implementations raise m_NumItemsLoading before
    /// each load and pass ItemDonePopulating as callback; one that loads nothing lets the window
    /// open at once.
    /// </summary>
    protected abstract void PopulateItems();

    protected override void Started() =>
        VeskaAnalyticsManager.Instance.LogEvent("iap_in_modal", "MISC", "SHOW_MODAL");

    private static string? DescribeItem(RewardItemForClient item)
    {
        var (name, effect) = (item.GetItemName(true), item.GetItemQuantity().GetEffect());
        return effect.Length > 0 ? $"{name} – {effect}" : name;
    }

    private void StartTimer(long endDate)
    {
        m_Timer.Hide();
        // An end date of 0 or less means no limit: the timer stays hidden and does not close the
        // window.
        if (endDate <= 0)
            return;
        m_Timer.OnTimerExpiredEvent += TimerExpired;
        m_Timer.PopulateEndDateMS(endDate);
    }

    private void ShowPrice(StorePackage package)
    {
        // The text id of the original price decides between the single label and the pair. The
        // price is written to both variants, since only their visibility differs.
        var isSale = package.locIdOriginalPrice.Length > 0;
        SceneNodeView.SetActive(m_PriceLabel, !isSale);
        SceneNodeView.SetActive(m_OrigPriceLabel, isSale);
        SceneNodeView.SetActive(m_SalePriceLabel, isSale);
        m_OrigPriceLabel.Text = StringManager.Instance.GetStringOrEmpty(package.locIdOriginalPrice);
        var price = IconUtils.FormatItemQuantitiesWithInlineIconTag(
            StorePackageUtils.GetCostComponents(package) ?? [], "  ");
        m_PriceLabel.Text = price;
        m_SalePriceLabel.Text = price;
    }

    private void CountLoaded()
    {
        // The component may have been destroyed while pictures were loading; the comparison with
        // null detects that.
        if (--m_NumItemsLoading > 0 || this == null)
            return;
        SceneObject.IsActive = true;
        if (m_ModalInstantiator != null)
            m_ModalInstantiator.ShowModal();
    }
}
