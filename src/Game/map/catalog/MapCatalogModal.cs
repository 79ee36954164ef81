/*
 * Runs the catalogue scene, which switches between a page of categories and a page of designs.
 * Show checks that the catalogue is enabled and not yet open, turns the requested category or item
 * into a target and pushes the scene; Initialize then opens the matching page. Created puts the
 * instance into a shared Seat, where the static Show finds it, and Destroyed takes it out.
 * CurrentView steers what the close button does and which category's currencies are shown, so
 * ShowView must set it before a page is filled.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Catalogue of all designs in town, from which the player can go to their places.</summary>
public sealed class MapCatalogModal : Component
{
    private const string Sounds = "event:/sfx/general_ui/";

    [Authored] internal Label m_ModalTitle = null!;
    [Authored] internal MapCatalogCategoryView m_MapCategoryView = null!;
    [Authored] internal MapCatalogItemView m_MapItemView = null!;

    /// <summary>Shown only while designs are listed.</summary>
    [Authored] internal SceneObject m_ItemViewTabs = null!;

    [Authored] internal MapCatalogCurrencyDisplays m_CurrencyDisplays;

    public enum View
    {
        /// <summary>
        /// Lasts until the first page is shown, and lets SwitchToCategoryView tell opening from
        /// returning.
        /// </summary>
        None,
        MapCategories,
        MapItems,
    }

    /// <summary>Null when the catalogue is closed.</summary>
    public static MapCatalogModal? CurrentInstance => GameState.Of<Seat>().Instance;

    public View CurrentView { get; private set; }

    /// <param name="deepLinkCategory">Category to open. Not needed when an item is given.</param>
    /// <param name="onComplete">Receives whether the catalogue was opened.</param>
    public static void Show(
        MapCategory? deepLinkCategory, MapItem? deepLinkMapItem, Action<bool>? onComplete = null)
    {
        // If the constants are null, the pattern does not match and the catalogue may still open.
        if (StaticConfigController.Instance.GetConstants() is { mapCatalogEnabled: false })
        {
            InvokeUtils.ProtectedInvoke(onComplete, false);
            return;
        }
        var target = DetermineDeepLinkTarget(deepLinkCategory, deepLinkMapItem);
        if (CurrentInstance != null)
        {
            DebugUtils.LogError("Can't open more than one map catalog at once. GO AWAY! (ಥ_ಥ)");
            InvokeUtils.ProtectedInvoke(onComplete, false);
            return;
        }
        SceneManager.Instance.PushScene(
            ScenePaths.kMapCatalog,
            _ =>
            {
                try
                {
                    // Relies on Created having filled the seat by now.
                    if (CurrentInstance != null)
                        CurrentInstance.Initialize(target);
                }
                finally
                {
                    // Reports true even if Initialize throws, since the scene has been pushed by
                    // then; the exception still propagates.
                    InvokeUtils.ProtectedInvoke(onComplete, true);
                }
            },
            _ => InvokeUtils.ProtectedInvoke(onComplete, false));
    }

    public void Initialize(DeepLinkTarget deepLinkTarget)
    {
        // A default target has no root category and so leads to the page of categories.
        if (deepLinkTarget.rootCategory is { } root)
            SwitchToItemView(root, deepLinkTarget.subCategory, deepLinkTarget.mapItem);
        else
            SwitchToCategoryView();
    }

    public void SwitchToCategoryView()
    {
        if (CurrentView == View.MapCategories)
            return;
        // Read before ShowView overwrites CurrentView. The pop-in is started here only on the way
        // back from the designs.
        var isReturning = CurrentView != View.None;
        ShowView(View.MapCategories, "MapCatalogModal:CategoryView:Title");
        m_MapCategoryView.PopulateIfNeeded();
        UpdateDisplayedCurrencies();
        if (isReturning)
            m_MapCategoryView.DoSlotsIntroPopIn();
    }

    public void SwitchToItemView(MapCategory? category, MapCategory? deepLinkSubCategory, MapItem? deepLinkMapItem)
    {
        if (category is null)
        {
            DebugUtils.LogError("MapCatalogModal:Attempt to switch to an item view for a null map category!");
            return;
        }
        // Must precede Populate, which has the currencies updated: they would be given no category
        // while CurrentView is not MapItems.
        ShowView(View.MapItems, category.locIdName);
        m_MapItemView.Populate(
            category, deepLinkSubCategory, deepLinkMapItem, ServerTimeController.Instance.GetServerDateTime());
        // Lets the back button return to the categories while designs are listed.
        // OnCloseButtonPressed removes the action on that way back.
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnReturnToCatalogViewPressed, true);
    }

    public void OnCloseButtonPressed()
    {
        if (this == null)
            return;
        switch (CurrentView)
        {
            case View.MapItems:
                AudioManager.Instance.PlaySound(Sounds + "tap_generic_back_1");
                SwitchToCategoryView();
                AndroidBackButtonManager.UnregisterBackButtonAction(OnReturnToCatalogViewPressed);
                break;
            case View.MapCategories:
                AudioManager.Instance.PlaySound(Sounds + "modal_generic_dismiss");
                Close(false);
                break;
            // No page has been shown yet, so there is none to go back to.
            default:
                Close(false);
                break;
        }
    }

    /// <summary>
    /// A method of its own, so that the action of the design page can be unregistered without
    /// removing OnCloseButtonPressed, which serves the whole modal.
    /// </summary>
    public void OnReturnToCatalogViewPressed() => OnCloseButtonPressed();

    /// <summary>Leads back to the town from each page.</summary>
    public void OnLeaveButtonPressed()
    {
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_dismiss");
        Close(false);
    }

    /// <param name="allowWhenTransitioning">True to close even during a scene transition.</param>
    /// <param name="onTransitionComplete">Receives whether it was closed.</param>
    public void Close(bool allowWhenTransitioning, Action<bool>? onTransitionComplete = null)
    {
        var isClosing = SceneManager.Instance.PopScene(
            SceneObject.Scene, allowWhenTransitioning,
            _ => InvokeUtils.ProtectedInvoke(onTransitionComplete, true),
            () => InvokeUtils.ProtectedInvoke(onTransitionComplete, false));
        // Logged only when PopScene returns true; the caller learns the outcome through the
        // callbacks above.
        if (isClosing)
            SwrveManager.Instance.LogInAppPlacementEvent("MapCatalogModal.Close");
    }

    /// <summary>Returns null when no designs are listed.</summary>
    public MapCategory? GetDisplayedMapCategory() =>
        CurrentView == View.MapItems ? m_MapItemView.GetCurrentDisplayMapCategory() : null;

    /// <summary>
    /// On the page of categories the displays receive null instead of a category.
    /// </summary>
    public void UpdateDisplayedCurrencies() =>
        m_CurrencyDisplays.DisplayCurrenciesForMapCategory(GetDisplayedMapCategory());

    protected override void Created()
    {
        GameState.Of<Seat>().Instance = this;
        // Registered before the action of the design list, with which the screen may open.
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnCloseButtonPressed, true);
    }

    protected override void Started() => AudioManager.Instance.PlaySound(Sounds + "modal_generic_invoke_2");

    protected override void Destroyed()
    {
        var seat = GameState.Of<Seat>();
        // An instance that is destroyed late must not clear the seat of a newer one.
        if (ReferenceEquals(seat.Instance, this))
            seat.Instance = null;
        AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButtonPressed);
        // Still registered if the leave button closed the catalogue from the page of designs.
        AndroidBackButtonManager.UnregisterBackButtonAction(OnReturnToCatalogViewPressed);
        ViewedItemManager.Instance.CommitChanges();
    }

    /// <summary>
    /// Reduces a request to a page that can be shown. A subcategory gives (parent, subcategory,
    /// item), and a root category gives (root, null, null), so that the list opens at its first
    /// tab. An item without a category uses the first of its own. If no displayable category is
    /// found, the default target opens the page of categories.
    /// </summary>
    private static DeepLinkTarget DetermineDeepLinkTarget(MapCategory? category, MapItem? item)
    {
        if (category is null && item is null)
            return default;
        category ??= item!.mapCategories.FirstOrDefault();
        if (category is null)
        {
            // The item cannot be null here, because the case of both being null has already
            // returned.
            DebugUtils.LogError(
                $"Can't deep link to map item with id '{item!.id}' within the map catalog because I couldn't find a valid "
                + "(displayable) map category that the item is within! I'll just open the Map Catalog instead as a "
                + "fallback.");
            return default;
        }
        if (!IsDisplayable(category))
        {
            DebugUtils.LogError(
                $"Can't deep link to map category with id '{category.id}' within the map catalog because it is not "
                + "displayable within the map catalog, or is not a valid singly nested sub category within a parent "
                + "category. I'm just going to open the map catalog and do nothing else instead as fallback.");
            return default;
        }
        if (item is not null && !category.ContainsMapItemWithId(item.id))
        {
            DebugUtils.LogError(
                $"Deep link target map category with id '{category.id}' does NOT appear to contain target map item with "
                + $"id '{item.id}' when opening the map catalog. I'm going to ignore the map item in this situation and "
                + "just deep link to the category instead.");
            item = null;
        }
        // IsDisplayable has ensured that a category which is not a root has a parent.
        return category.IsRootCategory()
            ? new DeepLinkTarget(category, null, null)
            : new DeepLinkTarget(category.parentCategory, category, item);
    }

    /// <summary>
    /// Allows two levels: a root, or a direct child of a root, where both must be shown in the
    /// catalogue. A grandchild fails because its parent is not a root.
    /// </summary>
    private static bool IsDisplayable(MapCategory category) => category.showInMapCatalog
        && (category.IsRootCategory()
            || category.parentCategory is { showInMapCatalog: true } parent && parent.IsRootCategory());

    private void ShowView(View view, string titleId)
    {
        CurrentView = view;
        m_MapCategoryView.SceneObject.IsActive = view == View.MapCategories;
        m_MapItemView.SceneObject.IsActive = m_ItemViewTabs.IsActive = view == View.MapItems;
        m_ModalTitle.Localize(titleId);
    }

    /// <summary>Page to open the catalogue at; all null for the first page.</summary>
    public readonly record struct DeepLinkTarget(MapCategory? rootCategory, MapCategory? subCategory, MapItem? mapItem);

    private sealed class Seat
    {
        public MapCatalogModal? Instance;
    }
}
