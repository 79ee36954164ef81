using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The shelves of a venue's store: up to three recommendations, and all upgrades of the chapter.</summary>
public sealed partial class VenueStoreUpgradesView : Component
{
    /// <summary>Cells in a row.</summary>
    private const int Columns = 4;

    private const int PoolSize = 14;
    private const int kChapterCellsCapacity = 60;
    private const string NegativeSound = "event:/sfx/general_ui/tap_generic_negative_1";

    [Authored] internal CanvasTransform? scrollerContent;
    [Authored] internal PooledScrollRect? pooledScrollRect;

    /// <summary>Where the list of all upgrades begins.</summary>
    [Authored] internal CanvasTransform? chapterUpgradesPosition;

    [Authored] internal CanvasTransform? chapterUpgradesBg;
    [Authored] internal Label? chapterTextTMP;
    [Authored] internal SceneObject? cellPrefab;
    [Authored] internal SceneObject? pooledCellsRoot;
    [Authored] internal ToasterMessage? toasterMessage;

    /// <summary>Where the beginning or end of a category calls the banner that names it.</summary>
    [Authored] internal CanvasTransform? displayToasterRect;

    [Authored] internal CanvasTransform? categoryDivider;

    /// <summary>One for each category of upgrades, in the order of <see cref="AVenueStoreUpgradeCell.UpgradeType"/>.</summary>
    [Authored] internal CanvasTransform[] m_CategorySigns = [];

    [Authored] internal float kCellWidth = 154;
    [Authored] internal float kCellHeight = 226;
    [Authored] internal float kDistanceBetweenCellCategories = 46;

    private readonly List<PooledCellContents> pooledCellContentsList = new(kChapterCellsCapacity);
    private readonly Dictionary<AVenueStoreUpgradeCell.UpgradeType, Vector3> chapterUpgradesFirstCellPosition = [];
    private readonly Dictionary<AVenueStoreUpgradeCell.UpgradeType, Vector3> chapterUpgradesLastCellPosition = [];

    private float chapterUpgradesBgHeight;
    private float scrollerContentHeight;
    private int numChapterCellsAllocated;

    /// <summary>Places that stay free so that each category begins a row.</summary>
    private int chapterCellsEmptySpaces;

    private int chapterCellsCategories;
    private bool scrollerHeightNeedsRecalculate;
    private AVenueStoreUpgradeCell.UpgradeType lastToasterShown = AVenueStoreUpgradeCell.UpgradeType.kNotSpecified;
    private MessageBubblePool? messageBubblePool;

    private static LevelSelectionController Selection => LevelSelectionController.Instance;

    private static PlayerDataController Player => PlayerDataController.Instance;

    private static StringManager Texts => StringManager.Instance;

    private IEnumerable<VenueStoreRegularCell> RegularCells => pooledScrollRect == null
        ? []
        : pooledScrollRect.ActiveCells.Values.Select(static cell => cell.GetComponent<VenueStoreRegularCell>()!);

    protected override void Enabled()
    {
        GameEventManager.AddObserver<VenueStoreUpgradeSelectedEvent>(OnUpgradeSelected);
        GameEventManager.AddObserver<VenueStorePurchaseSuccessEvent>(OnPurchaseSuccess);
        GameEventManager.AddObserver<VenueStoreRefreshRecommendedCellEvent>(OnRefreshRecommendedCell);
        GameEventManager.AddObserver<RebuildVenueStoreEvent>(OnRebuild);
        GameEventManager.AddObserver<StoreModalShownEvent>(OnModalShown);
        GameEventManager.AddObserver<DynamicBundlePurchaseSuccessInVenueStoreEvent>(OnBundlePurchased);
        Player.VenueSupplyUpgradeCallback += OnUpgradeResult;
        Player.VenueStationUpgradeCallback += OnUpgradeResult;
        Player.VenueCharacterUpgradeCallback += OnLoyaltyResult;
        if (pooledScrollRect != null)
            pooledScrollRect.Moved.Add(OnScrolled);
    }

    protected override void Started()
    {
        if (chapterUpgradesBg != null)
            chapterUpgradesBgHeight = chapterUpgradesBg.Size.Y;
        if (scrollerContent != null)
            scrollerContentHeight = scrollerContent.Size.Y;
        if (chapterTextTMP != null)
            chapterTextTMP.Text = GetListTitle();
        messageBubblePool = SceneObject.FindAbove<MessageBubblePool>();
        BuildCells();
    }

    protected override void Frame()
    {
        if (scrollerHeightNeedsRecalculate)
            RecalculateHeight();
    }

    protected override void Disabled()
    {
        GameEventManager.RemoveObserver<VenueStoreUpgradeSelectedEvent>(OnUpgradeSelected);
        GameEventManager.RemoveObserver<VenueStorePurchaseSuccessEvent>(OnPurchaseSuccess);
        GameEventManager.RemoveObserver<VenueStoreRefreshRecommendedCellEvent>(OnRefreshRecommendedCell);
        GameEventManager.RemoveObserver<RebuildVenueStoreEvent>(OnRebuild);
        GameEventManager.RemoveObserver<StoreModalShownEvent>(OnModalShown);
        GameEventManager.RemoveObserver<DynamicBundlePurchaseSuccessInVenueStoreEvent>(OnBundlePurchased);
        Player.VenueSupplyUpgradeCallback -= OnUpgradeResult;
        Player.VenueStationUpgradeCallback -= OnUpgradeResult;
        Player.VenueCharacterUpgradeCallback -= OnLoyaltyResult;
        if (pooledScrollRect != null)
            pooledScrollRect.Moved.Remove(OnScrolled);
    }

    private static string GetListTitle() => Selection.SelectedChapter switch
    {
        { type: ChapterType.NIPEvent } =>
            Texts.GetString("VenueStore:NIPChapterUpgrades:Title", [Selection.GetSelectedChapterName()]),
        { type: ChapterType.Story } chapter => Texts.GetString(
            "VenueStore:ChapterUpgrades:Title",
            [$"{StaticConfigController.Instance.GetCumulativeChapterNumber(chapter.venueId, chapter.id)}"]),
        _ => "",
    };

    private void BuildCells()
    {
        if (pooledScrollRect == null || pooledCellsRoot == null || scrollerContent == null
            || Selection is not { SelectedVenue: { } venue, SelectedChapter: { } chapter })
            return;
        pooledScrollRect.Setup(cellPrefab, pooledCellsRoot, PoolSize, OnGetCellFromPool, OnPutCellBackIntoPool);
        PopulateRecommendedCells();
        TryShowQuickTip();

        AddCategory(
            AVenueStoreUpgradeCell.UpgradeType.kSpeed,
            VenueStoreOrder.GetSpeedUpgrades(venue, chapter).Select(static station => new PooledCellContents(station)));
        MoveDivider(categoryDivider);
        AddCategory(
            AVenueStoreUpgradeCell.UpgradeType.kCoin,
            VenueStoreOrder.GetCoinUpgrades(venue, chapter).Select(static upgrade => upgrade.IsSupply
                ? new PooledCellContents(upgrade.Supply)
                : new PooledCellContents(upgrade.Station!)));
        var characters = VenueStoreOrder.GetCharacters(venue).ToArray();
        if (categoryDivider != null && characters.Length > 0)
            MoveDivider((CanvasTransform)categoryDivider.SceneObject.CopyUnder(
                categoryDivider.SceneObject.Parent!).Transform);
        AddCategory(
            AVenueStoreUpgradeCell.UpgradeType.kLoyalty,
            characters.Select(static character => new PooledCellContents(character)));
        RecalculateHeight();
        pooledScrollRect.RefreshOnSetupDone();
    }

    private void AddCategory(
        AVenueStoreUpgradeCell.UpgradeType category, IEnumerable<PooledCellContents> contents)
    {
        foreach (var content in contents)
        {
            pooledCellContentsList.Add(content);
            AddPlaceholder(category);
        }
        PlaceSign(category);
        var inLastRow = (numChapterCellsAllocated + chapterCellsEmptySpaces) % Columns;
        if (inLastRow > 0)
            chapterCellsEmptySpaces += Columns - inLastRow;
        chapterCellsCategories++;
    }

    private void AddPlaceholder(AVenueStoreUpgradeCell.UpgradeType category)
    {
        var (row, column) = Math.DivRem(chapterCellsEmptySpaces + numChapterCellsAllocated++, Columns);
        var place = chapterUpgradesPosition!.ToWorld(new Vector3(
            kCellWidth * column, -kCellHeight * row - chapterCellsCategories * kDistanceBetweenCellCategories, 0));
        var inContent = scrollerContent!.FromWorld(place);
        chapterUpgradesFirstCellPosition.TryAdd(category, inContent);
        chapterUpgradesLastCellPosition[category] = inContent;
        pooledScrollRect!.AddCellPlaceholder(place);
        scrollerHeightNeedsRecalculate = true;
    }

    private void PlaceSign(AVenueStoreUpgradeCell.UpgradeType category)
    {
        var sign = m_CategorySigns.ElementAtOrDefault((int)category);
        if (sign == null)
            return;
        var isThere = chapterUpgradesFirstCellPosition.TryGetValue(category, out var place);
        SceneNodeView.SetActive(sign, isThere);
        if (isThere)
            sign.Position = sign.Position with { Y = scrollerContent!.ToWorld(place).Y };
    }

    /// <summary>Below the rows that are there by now.</summary>
    private void MoveDivider(CanvasTransform? divider)
    {
        if (divider == null)
            return;
        var rows = (numChapterCellsAllocated + chapterCellsEmptySpaces) / Columns;
        var y = -MathF.Truncate(
            (rows - 0.5f) * kCellHeight + (chapterCellsCategories - 0.5f) * kDistanceBetweenCellCategories);
        divider.LocalPosition = divider.LocalPosition with { Y = y };
        SceneNodeView.SetActive(divider, rows > 0);
    }

    private void RecalculateHeight()
    {
        scrollerHeightNeedsRecalculate = false;
        var places = numChapterCellsAllocated + chapterCellsEmptySpaces;
        var gaps = kDistanceBetweenCellCategories * chapterCellsCategories;
        if (scrollerContent != null)
            scrollerContent.SetSize(
                Axis.Vertical,
                MathF.Truncate(scrollerContentHeight) + MathF.Truncate(kCellHeight / 2)
                    + kCellHeight * MathF.Ceiling(places / (float)Columns) + gaps);
        if (chapterUpgradesBg != null)
            chapterUpgradesBg.SetSize(
                Axis.Vertical,
                chapterUpgradesBgHeight + (Math.Max(places - 1, 0) / Columns + 0.25f) * kCellHeight + gaps);
    }

    private void OnGetCellFromPool(int index, SceneObject cellObject)
    {
        var cell = cellObject.GetComponent<VenueStoreRegularCell>()!;
        var content = pooledCellContentsList[index];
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

    /// <summary>What is to be seen at one place of the list.</summary>
    private readonly record struct PooledCellContents(Supply? Supply, Station? Station, Character? Character)
    {
        public PooledCellContents(Supply supply) : this(supply, null, null) { }

        public PooledCellContents(Station station) : this(null, station, null) { }

        public PooledCellContents(Character character) : this(null, null, character) { }
    }
}
