/*
 * Loads a package into the card and reveals it when the last picture has reported. Populate resets
 * the state, writes the texts and starts the timer; ShowItems and ShowPictures then raise
 * m_NumItemsLoading for the loads they start, ItemDonePopulating lowers it, and at 0
 * DoneCreatingSlot activates the card and informs the caller. StartTimer must precede ShowItems,
 * which asks whether the timer is running. A missing package, or one that StartTimer rejects, goes
 * straight to DoneCreatingSlot with false.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Fills the card. It appears when all pictures have loaded.</summary>
public partial class StoreOfferSlot
{
    /// <summary>
    /// Populate starts it at 1 and gives that share back in its last line. Two pictures that load
    /// synchronously move it 1, 2, 1, 2, 1, and only the last line reaches 0; without the share,
    /// the first picture would already finish the card.
    /// </summary>
    private int m_NumItemsLoading;
    private Action<bool>? m_DonePopulatingCallback;

    /// <param name="iconTag">Selects the variant of the item icons.</param>
    /// <param name="onComplete">
    /// Called once, with whether the package is shown. It is not shown outside its dates.
    /// </param>
    public virtual void Populate(
        StorePackage? package, string tileName, int venueId, string iconTag, Action<bool>? onComplete)
    {
        SceneObject.IsActive = false;
        (Package, TileName, m_DonePopulatingCallback) = (package, tileName, onComplete);
        (m_NumItemsLoading, m_Purchased) = (1, false);
        if (package is null)
        {
            DebugUtils.LogError("StoreOfferSlot.Populate: Expected package. tileName=" + tileName);
            DoneCreatingSlot(false);
            return;
        }
        EnableButtons(true);
        ShowLook(m_ActiveContainer);
        WriteTexts(package);
        if (!StartTimer(package))
        {
            DoneCreatingSlot(false);
            return;
        }
        ShowItems(package, iconTag);
        if (package.purchased)
            Purchased();
        ShowPictures(package, iconTag);
        ShowTints(package);
        ItemDonePopulating(null, true);
    }

    /// <summary>Called when a picture has loaded or failed.</summary>
    public void ItemDonePopulating(Image? image, bool success)
    {
        // A failed picture counts like a loaded one, or the card would stay hidden.
        m_NumItemsLoading--;
        CheckIfDoneLoading();
    }

    public void CheckIfDoneLoading()
    {
        if (m_NumItemsLoading == 0)
            DoneCreatingSlot(true);
    }

    public void DoneCreatingSlot(bool success)
    {
        // A card destroyed during loading stops here, and its callback is not called.
        if (this == null)
            return;
        // Runs for failure as well; only the argument of the callback tells the two apart.
        SceneObject.IsActive = true;
        var callback = m_DonePopulatingCallback;
        // Cleared before the call, so that it runs once and a callback that populates the card
        // again does not lose the new one.
        m_DonePopulatingCallback = null;
        InvokeUtils.ProtectedInvoke(callback, success);
    }

    private void WriteTexts(StorePackage package)
    {
        var texts = StringManager.Instance;
        // A package without a name of its own borrows that of its item, but only in the daily
        // deals tile and with exactly one content. Otherwise the name is null, and Write hides the
        // labels.
        var name = package.locIdName.Length > 0 ? texts.GetString(package.locIdName)
            : TileName == GlobalStoreManager.DailyDeals && package.reward is { contents: [var only] }
                ? StringUtils.FirstToUpper(only.GetItemName(displayQuantity: false))
                : null;
        Write(m_NameLabel, name);
        Write(m_NameLabelSale, name);
        Write(m_DescriptionLabel,
            package.locIdDescription.Length > 0 ? texts.GetString(package.locIdDescription) : null);
        SceneNodeView.SetActive(m_NewBadgeContainer, !LocalSaveManager.Instance.IsStorePackageViewed(package.id));
        SceneNodeView.SetActive(m_PriceDisplay, m_PriceDisplay != null && m_PriceDisplay.SetPackage(package));

        static void Write(Label? label, string? text)
        {
            SceneNodeView.SetActive(label, text is not null);
            if (label != null && text is not null)
                label.Text = text;
        }
    }

    /// <returns>False outside the dates of the package.</returns>
    private bool StartTimer(StorePackage package)
    {
        // A card without a timer does not check the dates and accepts the package.
        if (m_ItemExpiryTimer == null)
            return true;
        m_ItemExpiryTimer.Hide();
        var server = ServerTimeController.Instance;
        var now = server.GetServerTimeMS();
        if (package.startDate > now || package.IsExpired(now))
            return false;
        var endOfContents = package.reward is null
            ? -1
            : ExpiryUtils.GetSoonestExpiryTimeMS(package.reward, server.GetServerDateTime());
        // A negative value leaves the package's own date, and 0 puts the end one millisecond into
        // the past. A positive value competes with the package: with 9000 for the package and 7000
        // for the contents, the timer ends at 7000.
        var end = endOfContents switch
        {
            < 0 => package.endDate,
            0 => now - 1,
            _ => Math.Min(package.endDate, endOfContents),
        };
        // Without an end the timer stays hidden, but the package is still accepted.
        if (end <= 0)
            return true;
        // Removed first, so that repeated calls of Populate leave one handler and not several.
        m_ItemExpiryTimer.OnTimerExpiredEvent -= OnTimerExpired;
        m_ItemExpiryTimer.OnTimerExpiredEvent += OnTimerExpired;
        m_ItemExpiryTimer.PopulateEndDateMS(end);
        return true;
    }

    /// <summary>Lets displays with a preferred item choose first.</summary>
    private void ShowItems(StorePackage package, string iconTag)
    {
        var contents = package.GetContents(expandLootTable: true);
        if (contents.Count == 0)
            return;
        // The items move only while the timer runs; an offset left at its default keeps them in
        // place.
        var isMoved = m_ItemExpiryTimer != null && m_ItemExpiryTimer.IsRunning && m_ItemWithExpiryIconOffset != default;
        var free = new List<ItemDisplay>();
        foreach (var item in m_Items)
        {
            var display = item.FindBelow<ItemDisplay>(withInactive: true);
            if (display == null)
                continue;
            if (isMoved)
                ((CanvasTransform)item.Transform).AnchoredPosition = m_ItemWithExpiryIconOffset;
            // Counted first, because loading may finish synchronously.
            m_NumItemsLoading++;
            if (display.AddPreferredContentIfPossible(package, iconTag, contents, ItemDonePopulating, out _))
            {
                item.IsActive = true;
                continue;
            }
            // The display claimed nothing, so its share of the count is taken back.
            m_NumItemsLoading--;
            free.Add(display);
        }
        // Second pass, in the order of m_Items: each display that is still free gets the first
        // remaining item. With three free displays and two items, the third is hidden.
        foreach (var item in m_Items)
        {
            var display = item.FindBelow<ItemDisplay>(withInactive: true);
            if (display == null || !free.Contains(display))
                continue;
            item.IsActive = contents.Count > 0;
            if (contents.Count == 0)
                continue;
            m_NumItemsLoading++;
            display.AddContent(package, iconTag, contents[0], ItemDonePopulating, out _);
            contents.RemoveAt(0);
        }
    }

    private void ShowPictures(StorePackage package, string iconTag)
    {
        foreach (var place in m_SwappableAssets)
        {
            var image = place.GetComponent<Image>();
            if (image == null)
                continue;
            // Each matching tag counts, so two assets tagged with the name of this place add 2.
            // ReplaceImage has to call back just as often, or the count does not reach 0.
            var count = package.assets.Sum(asset => asset.assetTypeTagsList.Count(tag => tag == place.Name));
            m_NumItemsLoading += count;
            package.ReplaceImage(image, () => ItemDonePopulating(image, true));
            // A package without a picture of its own shows its first item.
            if (count > 0)
                continue;
            m_NumItemsLoading++;
            IconUtils.LoadImageAsync(image, package.reward?.GetFirstItemIcon(iconTag), (loaded, isLoaded) =>
            {
                // A place whose icon could not be loaded is hidden, but still reports as done.
                SceneNodeView.SetActive(loaded, isLoaded);
                ItemDonePopulating(loaded, isLoaded);
            });
        }
    }

    private void ShowTints(StorePackage package)
    {
        foreach (var tinted in m_TintElements)
        {
            // An empty tint falls back to the default colour of its type. A text that cannot be
            // parsed gives white, as does a type without a case here.
            var colour = tinted.m_ElementTintType switch
            {
                TintElementType.Card => ColourOf(package.cardTint, "#9E450CFF"),
                TintElementType.SaleBadge => ColourOf(package.saleBadgeTint, "#FDA912FF"),
                TintElementType.Banner => ColourOf(package.bannerTint, "#AA49ECFF"),
                _ => Colour.White,
            };
            if (tinted.m_Element != null)
                tinted.m_Element.Colour = colour;
        }

        static Colour ColourOf(string tint, string usual) =>
            Colour.TryParse(tint.Length > 0 ? tint : usual, null, out var colour) ? colour : Colour.White;
    }
}
