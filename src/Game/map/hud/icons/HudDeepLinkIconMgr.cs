/*
 * Turns configured deep links into HUD buttons whose presence follows tags, unlocks and
 * placements. The constructor filters the configurations and gives each accepted one a
 * PlacementHudItem, either at once or when its own template has loaded. UpdateIconVisbility has to
 * be called repeatedly: it decides which buttons may show and passes that on to the
 * PlacementHudItem, which creates or removes the view. Each new view is filled from its
 * configuration through the stored Populate callback.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Buttons defined in the configuration, each of which opens a deep link.</summary>
public sealed class HudDeepLinkIconMgr
{
    private readonly HudItemContainer m_ItemContainer;
    private readonly List<Icon> m_Icons = [];

    /// <param name="defaultIconPrefab">Used for buttons without a template of their own.</param>
    public HudDeepLinkIconMgr(
        HudItemContainer itemContainer, SceneObject? defaultIconPrefab, HudDeepLinkIcon[]? iconConfigs,
        Func<HudDeepLinkIcon, bool> iconFilter, IReadOnlyDictionary<int, Placement>? placements,
        HudItemFixedAlignment iconAlignment)
    {
        m_ItemContainer = itemContainer;
        if (iconConfigs is null || placements is null)
            return;
        var now = ServerTimeController.Instance.GetServerDateTime();
        var usual = FindView(defaultIconPrefab);
        foreach (var config in iconConfigs.Where(iconFilter))
        {
            // Expired links are dropped here for good, while links whose time is still to come are
            // kept, as ShouldShowIcon checks the tags again at each update. A link also needs a
            // template and a known placement.
            if (usual == null && config.overridePrefab is null
                || TagUtils.DetermineTimeTenseForTags(config.tags, now) == TimeTense.Past
                || GetPlacement(config, placements) is not { } placement)
                continue;
            // The placement id only leads to a name; PlacementHudItem then considers the
            // placements that share that name.
            var def = new PlacementHudItemDef
            {
                Name = $"deep_link_{config.id}",
                PlacementName = placement.name,
                FixedLayoutAlignment = iconAlignment,
            };
            // Add runs from the loader's callback, so a button with its own template may land in
            // m_Icons after ones configured later.
            if (config.overridePrefab is { } own)
                DLCController.Instance.AssetLoader.LoadAsync<SceneObject>(
                    own.Path, (_, template) => Add(config, def, FindView(template), placements));
            else
                Add(config, def, usual, placements);
        }
    }

    public static Placement? GetPlacement(HudDeepLinkIcon? icon, IReadOnlyDictionary<int, Placement> placements) =>
        placements.GetValueOrDefault(icon?.placementId ?? 0);

    /// <param name="room">Number of buttons that fit in the row.</param>
    public void UpdateIconVisbility(DateTime now, int room = int.MaxValue)
    {
        // Earlier icons get the room first. With room for 2 and three eligible icons, room falls
        // from 2 to 1 to 0 and the third is told to hide.
        foreach (var icon in m_Icons)
        {
            var isShown = room > 0 && ShouldShowIcon(icon.Config, now);
            icon.HudItem.UpdateVisibility(isShown, now, icon.Populate);
            room -= isShown ? 1 : 0;
        }
    }

    /// <summary>
    /// A missing or invalid URL skips the unlock check, so the tags and the validity check alone
    /// decide.
    /// </summary>
    private static bool ShouldShowIcon(HudDeepLinkIcon config, DateTime now) =>
        TagUtils.DetermineTimeTenseForTags(config.tags, now) == TimeTense.Present
        && HudDeepLinkValidityChecks.ShouldShowHudIconForDeepLink(config.parsedUrl)
        && (config.parsedUrl is not { IsValid: true } link || IsUnlocked(link));

    /// <summary>Returns whether the link's target is unlocked. Locked buttons are hidden.</summary>
    private static bool IsUnlocked(DeepLinkManager.ParsedUrl link)
    {
        var command = link.GetFirstPathComponent().ToLowerInvariant();
        return DeepLinkManager.IsUnlocked(command)
            && (command != DeepLinkManager.kUrlPath_MapCatalog
                || FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.MapCatalog) && HasOpenLook(link));
    }

    /// <summary>Returns whether the player can already use something in the link's category of the catalogue.</summary>
    private static bool HasOpenLook(DeepLinkManager.ParsedUrl link) =>
        !int.TryParse(link.GetParameter("mapcategory", ""), out var id)
        || StaticConfigController.Instance.Config?.mapCategories.GetValueOrDefault(id) is not { } category
        || category.mapItems.Concat(category.childCategories.SelectMany(static child => child.mapItems))
            .Any(static item => item.IsUnlocked());

    private static HudItemView? FindView(SceneObject? template) =>
        template == null ? null : template.FindBelow<HudItemView>(withInactive: true);

    private void Add(
        HudDeepLinkIcon config, PlacementHudItemDef def, HudItemView? view,
        IReadOnlyDictionary<int, Placement> placements)
    {
        // A template that is missing or holds no HudItemView adds no button.
        if (view == null)
            return;
        def.ViewPrefab = view;
        m_Icons.Add(new Icon(config, new PlacementHudItem(def, m_ItemContainer, placements), made =>
        {
            var button = made.SceneObject.FindBelow<Hud_DeepLinkButton>(withInactive: true);
            if (button != null)
                button.Populate(config);
        }));
    }

    private sealed record Icon(HudDeepLinkIcon Config, PlacementHudItem HudItem, Action<HudItemView> Populate);
}
