/*
 * Shows one number with its icon: the stars of the current part of the town, or the balance of an
 * event currency if the selected item costs one or an event of type nip is selected. Scene
 * changes, event selection, shown items and zone entries end in RefreshDisplayedQuanties, which
 * stores the item and calls Refresh. The base class gets the number from GetQuantityToShow, which
 * also updates the icon, the hint and the dropdown. Part ids start at 1, while labels and rows
 * start at index 0.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Stars of the current part of the town, or the currency of an event. A dropdown shows the stars of all parts.
/// </summary>
public sealed class StarsAutoUpdate : ABalanceCounter
{
    /// <summary>One per part of the town.</summary>
    [Authored] internal Label[] m_AllNeighborhoodCountsText = [];

    [Authored] internal Image m_StarImage;
    [Authored] internal NeighborhoodStarUIConfig? m_NeighborhoodStarUIConfig;
    [Authored] internal NeighborhoodStarUIConfig? m_EventProjectPointUIConfig;

    /// <summary>Rows of those labels.</summary>
    [Authored] internal Transform[] m_DropdownStars = [];

    [Authored] internal CanvasTransform? m_DropdownHeight;

    /// <summary>
    /// Number last written to each label, by part id, so that unchanged labels are not written
    /// again.
    /// </summary>
    private readonly Dictionary<int, int> m_DisplayingQuantities = [];

    /// <summary>Used in a town with a single part.</summary>
    private Sprite? m_OwnSprite;

    private DropdownSizer? m_DropdownStarsSizer;
    /// <summary>
    /// Upper limit for the labels that are filled; 4 until another count is reported.
    /// </summary>
    private int m_NumNeigbhorhoods = 4;

    /// <summary>Item in town that the player may buy.</summary>
    private MapItem? m_SelectedItem;

    /// <summary>Part of the town entered last, or −1.</summary>
    public int LastMapNeighborhoodId { get; private set; } = -1;

    public bool IsDisplayingEventCurrency { get; private set; }

    private static StaticConfigController Config => StaticConfigController.Instance;

    /// <summary>
    /// Tries its sources in order: the selected part in the two named scenes, the part entered
    /// last, then the venue of a level taken from the player's progress. Falls back to 1 when that
    /// venue is not found.
    /// </summary>
    public int GetNeighborhoodId()
    {
        if (SceneManager.Instance.GetTopLoadedScene()?.Name is "LevelOutro" or "VenueStore")
            return NeighborhoodStarController.Instance.SelectedNeighborhoodId;
        if (LastMapNeighborhoodId > 0)
            return LastMapNeighborhoodId;
        var level = VenueProgressUtils.FindLevelToEarnStars()
            ?? VenueProgressUtils.GetHighestStoryLevelUnlocked(1, 1, 1);
        return Config.GetVenueById(level.venueId)?.neighborhoodId ?? 1;
    }

    /// <param name="selectedItem">Item whose price may be in an event currency.</param>
    public void RefreshDisplayedQuanties(MapItem? selectedItem)
    {
        m_SelectedItem = selectedItem;
        Refresh();
    }

    /// <summary>Moves the current part of the town to the top.</summary>
    public void RefreshStarOrder()
    {
        // The rows only trade the places they already hold, from the highest Y down. With four
        // rows and part 3 current, index 2 gets the key −1 and the order becomes 3, 1, 2, 4. An id
        // without a row leaves the natural order.
        var places = m_DropdownStars.Select(static row => row.Position).OrderByDescending(static p => p.Y).ToArray();
        var current = GetNeighborhoodId() - 1;
        var rows = m_DropdownStars.Select(static (row, i) => (Row: row, Index: i))
            .OrderBy(each => each.Index == current ? -1 : each.Index);
        foreach (var ((row, _), place) in rows.Zip(places))
            row.Position = place;
        RefreshDisplayedQuanties(null);
    }

    public void RefreshStarsByNumNeighborhoods(int count)
    {
        // The count is stored first because the refresh at the end of RefreshStarOrder fills
        // labels up to it.
        m_NumNeigbhorhoods = count;
        m_DropdownStarsSizer ??= new DropdownSizer(m_DropdownStars, m_DropdownHeight);
        m_DropdownStarsSizer.Resize(count);
        RefreshStarOrder();
    }

    protected override void Created()
    {
        base.Created();
        // ShowIcon replaces this sprite, so it is kept here to be put back when there is no
        // config.
        m_OwnSprite = m_StarImage.Sprite;
    }

    protected override void Enabled()
    {
        base.Enabled();
        Runtime.Scenes.ActiveSceneChanged += OnActiveSceneChanged;
        LevelSelectionController.OnLTEventInstanceSelectionChanged += OnEventSelected;
        GameEventManager.AddObserver<MapItemShownCurrencyEvent>(OnMapItemShown);
        if (m_DropdownStars.Length > 0)
            NeighborhoodStarController.OnSetNumNeighborhoods += RefreshStarsByNumNeighborhoods;
        var zones = MapZoneManager.Instance;
        if (zones == null)
            return;
        zones.OnZoneEvent += OnZoneEvent;
        // Zones entered before this subscription raise no event here, so they are replayed as if
        // entered now.
        zones.GetCurrentZones().ForEach(zone => OnZoneEvent(MapZoneEvent.EnterZone, zone));
    }

    protected override void Disabled()
    {
        base.Disabled();
        Runtime.Scenes.ActiveSceneChanged -= OnActiveSceneChanged;
        LevelSelectionController.OnLTEventInstanceSelectionChanged -= OnEventSelected;
        GameEventManager.RemoveObserver<MapItemShownCurrencyEvent>(OnMapItemShown);
        NeighborhoodStarController.OnSetNumNeighborhoods -= RefreshStarsByNumNeighborhoods;
        if (MapZoneManager.InstanceExists)
            MapZoneManager.Instance!.OnZoneEvent -= OnZoneEvent;
    }

    protected override int GetQuantityToShow()
    {
        var id = GetNeighborhoodId();
        ShowAllNeighborhoods(id);
        var (currency, isOfItem) = FindEventCurrency();
        IsDisplayingEventCurrency = currency is not null;
        var hint = SceneObject.FindAbove<CounterHint>();
        // Without an event currency the hint gets the id of kNeighborhood1Star, whichever part is
        // current.
        if (hint != null)
            hint.m_ItemRefId = currency?.id ?? (int)StaticConfig.CurrencyType.kNeighborhood1Star;
        if (currency is null)
        {
            ShowIcon(m_NeighborhoodStarUIConfig, id);
            return GetStars(id, id);
        }
        if (isOfItem && m_EventProjectPointUIConfig != null)
            ShowIcon(m_EventProjectPointUIConfig, Config.FindLTEventForCurrencyWithId(currency.id)?.id ?? 1);
        else if (m_StarImage.GetComponent<AsyncImageLAF>() is var image && image != null)
            image.SetSpriteAsync(currency.GetIcon());
        // Flying stars are held back only for the selected event: a balance of 12 with 3 flying
        // shows 9. The currency of an item's price shows in full.
        var flying = isOfItem ? 0 : HudDeferredCurrency.Stars;
        return Math.Max(PlayerDataController.Instance.GetCurrencyBalance(currency.id) - flying, 0);
    }

    /// <summary>Excludes stars that are still flying to the counter.</summary>
    private static int GetStars(int id, int current) => Math.Max(
        PlayerDataController.Instance.GetStarBalanceForNeighborhoodId(id)
        - (id == current ? HudDeferredCurrency.Stars : 0),
        0);

    private (Currency? Currency, bool IsOfItem) FindEventCurrency()
    {
        // An item's price wins over the selected event. If the event's currency is not found, the
        // result is null and the counter shows stars.
        if (CurrencyUtils.GetFirstEventCurrencyFromItems(m_SelectedItem?.cost) is { } ofItem)
            return (ofItem, true);
        var running = LevelSelectionController.Instance.SelectedLTEventInstance;
        return running?.ltEvent is { type: LTEventType.nip }
            ? (Config.GetCurrencyById(LTEventUtils.GetEventStarCurrencyId(running)), false)
            : default;
    }

    private void ShowIcon(NeighborhoodStarUIConfig? config, int id)
    {
        var sprite = config == null
            ? m_OwnSprite
            : NeighborhoodStarUIConfig.Pick(config.m_NeighborhoodStarSprites, id);
        if (sprite != null)
            m_StarImage.Sprite = sprite;
    }

    private void OnZoneEvent(MapZoneEvent zoneEvent, MapZone zone)
    {
        // Leaving a zone or entering a locked one changes nothing, so the last unlocked part
        // entered stays current.
        if (zoneEvent != MapZoneEvent.EnterZone || zone.ZoneType != MapZoneType.Neighborhood
            || !PlayerDataController.Instance.IsNeighborhoodUnlocked(zone.ZoneId))
            return;
        LastMapNeighborhoodId = zone.ZoneId;
        RefreshStarOrder();
    }

    private void ShowAllNeighborhoods(int current)
    {
        // With 6 labels and 4 parts, ids 1 to 4 are filled and the other labels stay untouched.
        for (var id = 1; id <= Math.Min(m_AllNeighborhoodCountsText.Length, m_NumNeigbhorhoods); id++)
        {
            var stars = GetStars(id, current);
            if (m_DisplayingQuantities.TryGetValue(id, out var shown) && shown == stars)
                continue;
            m_DisplayingQuantities[id] = stars;
            m_AllNeighborhoodCountsText[id - 1].Text = StringUtils.FormatNumber(stars);
        }
    }

    /// <summary>
    /// GetNeighborhoodId depends on the top scene, so a scene change can alter the part shown. The
    /// selected item is dropped too.
    /// </summary>
    private void OnActiveSceneChanged(Scene? previous, Scene next) => RefreshDisplayedQuanties(null);

    private void OnEventSelected(LTEventInstance? previous, LTEventInstance? next) => RefreshDisplayedQuanties(null);

    private void OnMapItemShown(GameEvent shown) =>
        RefreshDisplayedQuanties(((MapItemShownCurrencyEvent)shown).selectedItem);
}
