/*
 * Lays out the upgrades of the selected venue and chapter as a scrolling grid whose cells come
 * from a pool. Started records the authored heights and calls BuildCells, which gathers the speed,
 * coin and character upgrades, picks the number of columns, adds the categories one after another,
 * sizes the content and refreshes the scroller. Each place is a placeholder in pooledScrollRect
 * plus an entry of the same index in m_PooledCellContentsList, from which OnGetCellFromPool fills
 * a cell. Running counts of cells, padding and categories give the next position, so columns must
 * be settled before the first category.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shelves of a restaurant's store: up to three recommendations, and all upgrades of the chapter.</summary>
public sealed partial class VenueStoreUpgradesView : Component
{
    private const int MostColumns = 4;

    /// <summary>A short list has fewer and larger cells, which fill its view.</summary>
    private const int FewColumns = 3, FewRows = 2;

    /// <summary>
    /// With the initial cell width of 154, three columns at this scale take about 591 units, which
    /// still fits the 616 that four unscaled columns need.
    /// </summary>
    private const float ScaleOfFew = 1.28f;

    private const int PoolSize = 14;
    private const int kChapterCellsCapacity = 60;
    private const string NegativeSound = "event:/sfx/general_ui/tap_generic_negative_1";

    [Authored] internal CanvasTransform scrollerContent;
    [Authored] internal PooledScrollRect pooledScrollRect;

    /// <summary>Top of the list of all upgrades.</summary>
    [Authored] internal CanvasTransform chapterUpgradesPosition;

    [Authored] internal CanvasTransform? chapterUpgradesBg;
    [Authored] internal Label chapterTextTMP;
    [Authored] internal SceneObject cellPrefab;
    [Authored] internal SceneObject pooledCellsRoot;
    [Authored] internal ToasterMessage toasterMessage;

    /// <summary>Position at which the beginning or end of a category triggers the banner with its name.</summary>
    [Authored] internal CanvasTransform displayToasterRect;

    /// <summary>Panel of the list, which covers the shelf when there is nothing on it.</summary>
    [Authored] internal CanvasTransform m_ListPanel;

    [Authored] internal SceneObject m_Shelf;
    [Authored] internal float m_ShelfHeight;
    [Authored] internal CanvasTransform categoryDivider;

    /// <summary>One for each of the first <see cref="AVenueStoreUpgradeCell.UpgradeType"/> values.</summary>
    [Authored] internal CanvasTransform[] m_CategorySigns = [];

    /// <summary>Arrow shown while there are more rows below the visible ones.</summary>
    [Authored] internal SceneObject m_MoreBelow;

    [Authored] internal float kCellWidth = 154;
    [Authored] internal float kCellHeight = 226;
    [Authored] internal float kDistanceBetweenCellCategories = 46;

    /// <summary>
    /// The index here is the index of the placeholder in pooledScrollRect, so AddCategory appends
    /// to both in the same step; an insertion or removal in just one would put the wrong upgrade in
    /// the cells after it.
    /// </summary>
    private readonly List<PooledCellContents> m_PooledCellContentsList = new(kChapterCellsCapacity);
    /// <summary>
    /// Positions are relative to scrollerContent, so they stay valid while the list scrolls. A
    /// category without cells has no entry, which PlaceSign uses to hide its sign.
    /// </summary>
    private readonly Dictionary<AVenueStoreUpgradeCell.UpgradeType, Vector3> m_ChapterUpgradesFirstCellPosition = [];
    private readonly Dictionary<AVenueStoreUpgradeCell.UpgradeType, Vector3> m_ChapterUpgradesLastCellPosition = [];

    /// <summary>Cells per row.</summary>
    private int m_Columns = MostColumns;

    /// <summary>
    /// This and the next height are the authored ones, read once in Started. RecalculateHeight adds
    /// to them rather than to the current size, so repeated calls do not make the list grow.
    /// </summary>
    private float m_ChapterUpgradesBgHeight;
    private float m_ScrollerContentHeight;
    private int m_NumChapterCellsAllocated;

    /// <summary>Number of places left empty so that each category starts a new row.</summary>
    private int m_ChapterCellsEmptySpaces;

    /// <summary>
    /// Categories added so far, empty ones included; each adds one kDistanceBetweenCellCategories
    /// to whatever is placed after it.
    /// </summary>
    private int m_ChapterCellsCategories;
    private bool m_ScrollerHeightNeedsRecalculate;
    private AVenueStoreUpgradeCell.UpgradeType m_LastToasterShown = AVenueStoreUpgradeCell.UpgradeType.kNotSpecified;
    private MessageBubblePool? m_MessageBubblePool;

    /// <summary>If there are any, the list opens at the guests' stamps, wherever else there is news.</summary>
    internal int[] GuestsWithNewCard { get; set; } = [];

    private static LevelSelectionController Selection => LevelSelectionController.Instance;

    private static PlayerDataController Player => PlayerDataController.Instance;

    private static StringManager Texts => StringManager.Instance;

    private IEnumerable<VenueStoreRegularCell> RegularCells =>
        pooledScrollRect.ActiveCells.Values.Select(static cell => cell.GetComponent<VenueStoreRegularCell>()!);

    protected override void Enabled()
    {
        // Each registration here has its counterpart in Disabled, and the two lists must be
        // changed together, or a disabled view would go on receiving events.
        GameEventManager.AddObserver<VenueStoreUpgradeSelectedEvent>(OnUpgradeSelected);
        GameEventManager.AddObserver<VenueStorePurchaseSuccessEvent>(OnPurchaseSuccess);
        GameEventManager.AddObserver<VenueStoreRefreshRecommendedCellEvent>(OnRefreshRecommendedCell);
        GameEventManager.AddObserver<RebuildVenueStoreEvent>(OnRebuild);
        VenueStoreManager.Instance.OnVenueStoreResponseUpdated += CommentOnPackages;
        GameEventManager.AddObserver<StoreModalShownEvent>(OnModalShown);
        GameEventManager.AddObserver<DynamicBundlePurchaseSuccessInVenueStoreEvent>(OnCellsOutdated);
        GameEventManager.AddObserver<CharacterLibraryDismissLevelUpFlourishEvent>(OnCellsOutdated);
        Player.OnReloaded += RefreshCells;
        Player.VenueSupplyUpgradeCallback += OnUpgradeResult;
        Player.VenueStationUpgradeCallback += OnUpgradeResult;
        Player.VenueCharacterUpgradeCallback += OnLoyaltyResult;
        pooledScrollRect.Moved.Add(OnScrolled);
    }

    protected override void Started()
    {
        if (chapterUpgradesBg != null)
            m_ChapterUpgradesBgHeight = chapterUpgradesBg.Size.Y;
        m_ScrollerContentHeight = scrollerContent.Size.Y;
        chapterTextTMP.Text = GetListTitle();
        // Includes the background of the text.
        SceneNodeView.SetActive(chapterTextTMP.SceneObject.Parent, chapterTextTMP.Text.Length > 0);
        m_MessageBubblePool = SceneObject.FindAbove<MessageBubblePool>();
        BuildCells();
    }

    protected override void Frame()
    {
        // AddPlaceholder only raises the flag, so that many cells added in one frame cost one
        // recalculation. BuildCells does not wait for this and recalculates at once, because it
        // may scroll afterwards.
        if (m_ScrollerHeightNeedsRecalculate)
            RecalculateHeight();
    }

    protected override void Disabled()
    {
        GameEventManager.RemoveObserver<VenueStoreUpgradeSelectedEvent>(OnUpgradeSelected);
        GameEventManager.RemoveObserver<VenueStorePurchaseSuccessEvent>(OnPurchaseSuccess);
        GameEventManager.RemoveObserver<VenueStoreRefreshRecommendedCellEvent>(OnRefreshRecommendedCell);
        GameEventManager.RemoveObserver<RebuildVenueStoreEvent>(OnRebuild);
        VenueStoreManager.Instance.OnVenueStoreResponseUpdated -= CommentOnPackages;
        GameEventManager.RemoveObserver<StoreModalShownEvent>(OnModalShown);
        GameEventManager.RemoveObserver<DynamicBundlePurchaseSuccessInVenueStoreEvent>(OnCellsOutdated);
        GameEventManager.RemoveObserver<CharacterLibraryDismissLevelUpFlourishEvent>(OnCellsOutdated);
        Player.OnReloaded -= RefreshCells;
        Player.VenueSupplyUpgradeCallback -= OnUpgradeResult;
        Player.VenueStationUpgradeCallback -= OnUpgradeResult;
        Player.VenueCharacterUpgradeCallback -= OnLoyaltyResult;
        pooledScrollRect.Moved.Remove(OnScrolled);
    }

    private static string GetListTitle() => Selection.SelectedChapter switch
    {
        { type: ChapterType.NIPEvent } =>
            Texts.GetString("VenueStore:NIPChapterUpgrades:Title", [Selection.GetSelectedChapterName()]),
        { type: ChapterType.Story } chapter => Texts.GetString(
            "VenueStore:ChapterUpgrades:Title",
            StaticConfigController.Instance.GetCumulativeChapterNumber(chapter.venueId, chapter.id)),
        _ => "",
    };

    private void BuildCells()
    {
        if (Selection is not { SelectedVenue: { } venue, SelectedChapter: { } chapter })
            return;
        pooledScrollRect.Setup(cellPrefab, pooledCellsRoot, PoolSize, OnGetCellFromPool, OnPutCellBackIntoPool);
        PopulateRecommendedCells();
        TryShowQuickTip();

        PooledCellContents[] speed =
            [.. VenueStoreOrder.GetSpeedUpgrades(venue, chapter).Select(static station => new PooledCellContents(station))];
        PooledCellContents[] coins =
        [
            .. VenueStoreOrder.GetCoinUpgrades(venue, chapter).Select(static upgrade => upgrade.IsSupply
                ? new PooledCellContents(upgrade.Supply)
                : new PooledCellContents(upgrade.Station!)),
        ];
        PooledCellContents[] characters =
            [.. VenueStoreOrder.GetCharacters(venue).Select(static character => new PooledCellContents(character))];
        // Has to come before the first AddCategory, because m_Columns decides the row and column
        // of each place and the padding.
        EnlargeFew(speed.Length, coins.Length, characters.Length);
        AddCategory(AVenueStoreUpgradeCell.UpgradeType.kSpeed, speed);
        MoveDivider(categoryDivider);
        AddCategory(AVenueStoreUpgradeCell.UpgradeType.kCoin, coins);
        // The second divider, between coins and guests, is a copy under the same parent, made only
        // if there are characters to separate.
        if (characters.Length > 0)
            MoveDivider((CanvasTransform)categoryDivider.SceneObject.CopyUnder(
                categoryDivider.SceneObject.Parent!).Transform);
        AddCategory(AVenueStoreUpgradeCell.UpgradeType.kLoyalty, characters);
        // The content needs its final height before the scroller refreshes and before
        // ScrollToGuests computes an anchor from it.
        RecalculateHeight();
        pooledScrollRect.RefreshOnSetupDone();
        ShowWhetherMoreFollows();
        if (GuestsWithNewCard.Length > 0 || m_SendsToGuests || VenueStoreOrder.HasNewsOnlyOfGuests(venue, chapter))
            ScrollToGuests();
    }

    private void ScrollToGuests()
    {
        // The list moves only if the sign is not wholly in view; the anchor is clamped so that
        // centring the sign does not scroll past an end of the list.
        var sign = m_CategorySigns[(int)AVenueStoreUpgradeCell.UpgradeType.kLoyalty];
        if (!ScrollRectUtils.IsWhollyVisible(pooledScrollRect, sign))
            ScrollTo(ScrollRectUtils.GetCenteredAnchor(pooledScrollRect, sign, 0.5f, clamp: true));
    }

    private void EnlargeFew(params ReadOnlySpan<int> categories)
    {
        // Rows are counted per category and rounded up, since each category starts a new row.
        // Counts of 3, 2 and 0 need 1 + 1 + 0 = 2 rows and are enlarged; 4, 1 and 0 need 2 + 1 = 3
        // and keep four columns.
        var rows = 0;
        foreach (var count in categories)
            rows += (count + FewColumns - 1) / FewColumns;
        if (rows > FewRows)
            return;
        m_Columns = FewColumns;
        scrollerContent.LocalScale = new Vector3(ScaleOfFew, ScaleOfFew, 1);
    }

    private void AddCategory(
        AVenueStoreUpgradeCell.UpgradeType category, IEnumerable<PooledCellContents> contents)
    {
        foreach (var content in contents)
        {
            m_PooledCellContentsList.Add(content);
            AddPlaceholder(category);
        }
        PlaceSign(category);
        // Fills the last row with empty places. With four columns and 5 cells, 5 % 4 = 1 adds 3
        // places, so the next category begins at place 8, row 2; a full row gives 0 and gets no
        // padding.
        var inLastRow = (m_NumChapterCellsAllocated + m_ChapterCellsEmptySpaces) % m_Columns;
        if (inLastRow > 0)
            m_ChapterCellsEmptySpaces += m_Columns - inLastRow;
        m_ChapterCellsCategories++;
    }

    private void AddPlaceholder(AVenueStoreUpgradeCell.UpgradeType category)
    {
        // Example with four columns: after 5 cells and 3 empty places of a first category, the
        // next cell is place 8, so row 2, column 0, at y = -226 * 2 - 46 * 1 = -498.
        var (row, column) = Math.DivRem(m_ChapterCellsEmptySpaces + m_NumChapterCellsAllocated++, m_Columns);
        var place = chapterUpgradesPosition.ToWorld(new Vector3(
            kCellWidth * column, -kCellHeight * row - m_ChapterCellsCategories * kDistanceBetweenCellCategories, 0));
        var inContent = scrollerContent.FromWorld(place);
        // TryAdd keeps the position of the first cell, while the assignment below is overwritten
        // until the last one.
        m_ChapterUpgradesFirstCellPosition.TryAdd(category, inContent);
        m_ChapterUpgradesLastCellPosition[category] = inContent;
        pooledScrollRect.AddCellPlaceholder(place);
        m_ScrollerHeightNeedsRecalculate = true;
    }

    private void PlaceSign(AVenueStoreUpgradeCell.UpgradeType category)
    {
        var sign = m_CategorySigns.ElementAtOrDefault((int)category);
        if (sign == null)
            return;
        var isThere = m_ChapterUpgradesFirstCellPosition.TryGetValue(category, out var place);
        SceneNodeView.SetActive(sign, isThere);
        if (isThere)
            sign.Position = sign.Position with { Y = scrollerContent.ToWorld(place).Y };
    }

    /// <summary>Moves the divider below the current rows.</summary>
    private void MoveDivider(CanvasTransform divider)
    {
        // These are whole rows, because AddCategory has just padded the last one. After 2 rows and
        // one category y is -(1.5 * 226 + 0.5 * 46) = -362, halfway between the last row at -226
        // and the next at -498. With no rows above, the divider is hidden.
        var rows = (m_NumChapterCellsAllocated + m_ChapterCellsEmptySpaces) / m_Columns;
        var y = -MathF.Truncate(
            (rows - 0.5f) * kCellHeight + (m_ChapterCellsCategories - 0.5f) * kDistanceBetweenCellCategories);
        divider.LocalPosition = divider.LocalPosition with { Y = y };
        SceneNodeView.SetActive(divider, rows > 0);
    }

    private void RecalculateHeight()
    {
        m_ScrollerHeightNeedsRecalculate = false;
        var places = m_NumChapterCellsAllocated + m_ChapterCellsEmptySpaces;
        var gaps = kDistanceBetweenCellCategories * m_ChapterCellsCategories;
        // For 8 places in four columns and three categories this adds 113 + 226 * 2 + 46 * 3 = 703
        // to the authored height.
        var height = MathF.Truncate(m_ScrollerContentHeight) + MathF.Truncate(kCellHeight / 2)
            + kCellHeight * MathF.Ceiling(places / (float)m_Columns) + gaps;
        // An enlarged list is capped at the height of the view; dividing by ScaleOfFew turns that
        // height into units of the scaled content.
        scrollerContent.SetSize(
            Axis.Vertical,
            m_Columns == FewColumns ? Math.Min(height, pooledScrollRect.Transform.Size.Y / ScaleOfFew) : height);
        // The integer division gives the index of the last row: 8 places in four columns give 7 /
        // 4 = 1, so the background grows by 1.25 rows and the gaps.
        if (chapterUpgradesBg != null)
            chapterUpgradesBg.SetSize(
                Axis.Vertical,
                m_ChapterUpgradesBgHeight + (Math.Max(places - 1, 0) / m_Columns + 0.25f) * kCellHeight + gaps);
    }

    private void OnGetCellFromPool(int index, SceneObject cellObject)
    {
        var cell = cellObject.GetComponent<VenueStoreRegularCell>()!;
        // One of the three kinds is set, since BuildCells uses the constructors with one argument.
        // Levels are read anew whenever a cell is fetched and are not stored in the list.
        var content = m_PooledCellContentsList[index];
        if (content.Supply is { } supply)
        {
            var level = Player.GetSupplyLevel(supply.id);
            cell.PopulateForSupply(supply, supply.GetLevel(level), supply.GetLevel(level + 1));
        }
        else if (content.Station is { } station)
        {
            cell.PopulateForStation(
                station, Player.GetPreviousStationLevelByStationId(station.id),
                Player.GetCurrentStationLevelByStationId(station.id),
                Player.GetNextStationLevelByStationId(station.id));
        }
        else if (content.Character is { } character)
        {
            var (current, target) = VenueStoreUtils.GetLoyalty(character.id);
            cell.PopulateForCharacterUpgrade(character, current, target);
        }
        cell.OnGetCellfromPool();
    }

    private static void OnPutCellBackIntoPool(int index, SceneObject cellObject) =>
        cellObject.GetComponent<VenueStoreRegularCell>()!.OnPutCellBackIntoPool();

    /// <summary>Contents of one place in the list.</summary>
    private readonly record struct PooledCellContents(Supply? Supply, Station? Station, Character? Character)
    {
        public PooledCellContents(Supply supply) : this(supply, null, null) { }

        public PooledCellContents(Station station) : this(null, station, null) { }

        public PooledCellContents(Character character) : this(null, null, character) { }
    }
}
