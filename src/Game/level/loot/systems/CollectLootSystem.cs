using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Collects a tapped pile of loot: frees its table and shows the contents as text. What counts towards the level's
/// goal flies to the HUD.
/// </summary>
public sealed class CollectLootSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    /// <summary>For the coins of a party that was not served: it only pays for its table.</summary>
    internal static readonly AssetPath kVisitNote = AssetInBundle.InGame("visit_loot_collected");

    /// <summary>Suffixes of the notes for a bonus with a known reason.</summary>
    internal const string kForBoosts = "_boosts", kForTable = "_table";

    /// <summary>Suffix of the note that says that the amount beside it is already doubled.</summary>
    internal const string kDoubled = "_doubled";

    /// <summary>Says once in each run of the game where pearls come from.</summary>
    private const string Pearl = "HelperPearl";

    private const string Sounds = "event:/sfx/general_gameplay/win_condition_";
    private const int TruckBucks = (int)StaticConfig.CurrencyType.TruckBucks;

    private readonly Group<GameEntity> m_Stats = contexts.game.GetGroup(GameMatcher.LevelStats);

    public static FlyToUIType GetWinConFlyToUiType(Level.WinConditionType goal) => goal switch
    {
        Level.WinConditionType.Hearts => FlyToUIType.HEART,
        Level.WinConditionType.Customers => FlyToUIType.CUSTOMER,
        Level.WinConditionType.Coins => FlyToUIType.COIN,
        Level.WinConditionType.ProjectPoints => FlyToUIType.PROJECT_POINT,
        _ => FlyToUIType.UNDEFINED,
    };

    /// <summary>Cooking venues in Brisko mode: shows that a served order pays double.</summary>
    public static void TryAddFrenzyCookingServeNotification(GameContext context, GameEntity station)
    {
        var place = GameEntityLink.GetLinkedTransform(station);
        if (place == null || !BriskoModeUtils.IsPayIncreased())
            return;
        var doubled = InventoryFilterUtils.Filter(
            InventoryType.Currency, InventoryFilterUtils.CoinFilter.id, InventoryBonusType.DoubleTruckBucks);
        SequenceItemNotifications([doubled], place, context);
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        CustomerLootUtils.GetSelectedLootTrigger(context);

    protected override bool Filter(GameEntity entity) => CustomerLootUtils.SelectedLoot(entity, contexts.game);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var game = contexts.game;
        foreach (var loot in entities)
        {
            StationUtils.CollectLoot(loot, game);
            if ((CustomerUtils.GetStation(loot, game) ?? GameNodeUtils.GetParent(loot, game)) is { } place)
                Show(loot, place);
        }
    }

    private static string GetWinCurrencySoundName(Level.WinConditionType goal) => Sounds + goal switch
    {
        Level.WinConditionType.Hearts => "hearts_fly",
        Level.WinConditionType.Customers => "customers_fly",
        Level.WinConditionType.ProjectPoints => "nip_loot_fly",
        _ => "coins_fly",
    };

    private static string GetMessage(InventoryItemComponent item) =>
        item.bonusType == InventoryBonusType.DoubleTruckBucks
            ? $"×{BriskoModeUtils.MultiplySupplyPayoutInCookingLevel(1)}"
            : $"+{item.quantity}";

    private static AssetPath GetItemSpritePath(InventoryItemComponent item)
    {
        if (item.type == InventoryType.Heart)
            return AssetInBundle.kInGameIconHeart;
        // Keeps the flame of its note. With sand dollars, it would look like the mark of the day's special.
        if (item.bonusType == InventoryBonusType.DoubleTruckBucks)
            return default;
        var isCookingPay =
            CookingUtils.IsInCookingLevel() && InventoryFilterUtils.Matches(InventoryFilterUtils.CoinFilter, item);
        var id = isCookingPay ? TruckBucks : item.id;
        var type = CustomerLootUtils.ToAwardableType(item.type, ref id);
        return new ItemQuantity(type, id, item.quantity).GetIcon()?.Path ?? default;
    }

    private void Show(GameEntity loot, GameEntity place)
    {
        var placeObject = GameEntityLink.GetLinkedGameObject(place);
        if (placeObject == null)
            return;
        var flyToUI = loot.hasLootNotificationLocation
            ? loot.lootNotificationLocation.flyToUI
            : placeObject.FindBelow<FlyToUIManager>();
        var goal = CustomerLootUtils.Goal;
        var (included, prohibited) = InventoryFilterUtils.SortFiltersByWinConFirst(goal);
        var items = InventoryFilterUtils.FilterInventory(included, prohibited, loot, contexts.game);
        var notes = placeObject.FindBelow<LootNotesPlace>();
        var origin = notes != null ? notes.Transform : flyToUI == null ? placeObject.Transform : flyToUI.Transform;
        // Only pay lies on the table first. Points for good service come at once, often several together.
        if (GameEntityLink.GetLinkedGameObject(loot) != null)
            RemoveNotes(origin);
        SequenceItemNotifications(items, origin, contexts.game, StationUtils.FindParentLevel(place, contexts.game));

        if (items.Exists(static item => item is
            { type: InventoryType.Currency, id: (int)StaticConfig.CurrencyType.kGold }) && !SpeechBubbleSystem.HasBeenSaid(Pearl))
            HelperUtils.AddSpeechBubble(contexts.game, Pearl);

        var share = items.Where(item => InventoryFilterUtils.Matches(included[0], item)).Sum(item => item.quantity);
        var flyType = CookingUtils.IsInCookingLevel() ? FlyToUIType.TRUCK_BUCK : GetWinConFlyToUiType(goal);
        var collector = CollectToHUD.Find();
        if (share < 1 || flyType == FlyToUIType.UNDEFINED || collector == null)
            return;
        AudioManager.Instance.PlaySound(GetWinCurrencySoundName(goal), obj: placeObject);
        collector.SpawnRewards(
            contexts.game, FlyToTargetType.LevelGoal, flyType, share, place, CreateDeferPointsAction(share), flyToUI);
    }

    private static bool HasNote(InventoryItemComponent item) =>
        item.type != InventoryType.CustomerToken && item.bonusType != InventoryBonusType.Chain;

    /// <summary>Returns the suffix of the text that says what a bonus is for. Empty for other or several reasons.</summary>
    private static string FindReason(InventoryItemComponent item, StationLevel? table)
    {
        if (item.bonusType == InventoryBonusType.DoubleTruckBucks)
            return kDoubled;
        var isHearts = item.type == InventoryType.Heart;
        if (item.bonusType != InventoryBonusType.Bonus
            || !isHearts && !InventoryFilterUtils.Matches(InventoryFilterUtils.CoinFilter, item))
            return "";
        var isForTable = (isHearts ? table?.heartMultiplier : table?.coinMultiplier) > 1;
        return CustomerLootUtils.TryAddWinConditionBonus(item.type, item.id, 1) > 1
            ? isForTable ? "" : kForBoosts
            : isForTable ? kForTable : "";
    }

    /// <summary>
    /// Adds a bonus of hearts to the other hearts, or that of coins if hearts are the goal. Only the goal's bonus has a text of
    /// its own, or they would cover the next guests, and only if a single word says what it is for. Beside the note of
    /// doubled pay there is no room for it.
    /// </summary>
    private static List<InventoryItemComponent> JoinBonus(List<InventoryItemComponent> items, StationLevel? table)
    {
        var (own, other) = CustomerLootUtils.Goal == Level.WinConditionType.Hearts
            ? (InventoryFilterUtils.HeartFilter, InventoryFilterUtils.CoinFilter)
            : (InventoryFilterUtils.CoinFilter, InventoryFilterUtils.HeartFilter);
        var joined = Join(items, other);
        return BriskoModeUtils.IsPayIncreased() || joined.Exists(item => item.bonusType == InventoryBonusType.Bonus
            && InventoryFilterUtils.Matches(own, item) && FindReason(item, table).Length == 0)
            ? Join(joined, own)
            : joined;
    }

    private static List<InventoryItemComponent> Join(List<InventoryItemComponent> items, InventoryItemComponent filter)
    {
        var parts = items.FindAll(item => InventoryFilterUtils.Matches(filter, item));
        if (parts.Find(static item => item.bonusType == InventoryBonusType.Base) is not { } first || parts.Count < 2)
            return items;
        var sum = (InventoryItemComponent)first.Clone();
        sum.quantity = parts.Sum(static item => item.quantity);
        return [.. items.Where(item => item == first || !parts.Contains(item)).Select(item => item == first ? sum : item)];
    }

    /// <summary>Shows the "+N" texts one after the other, each further down.</summary>
    /// <param name="table">What each party pays for its table, even if it gets nothing, and the table's bonus.</param>
    private static void SequenceItemNotifications(
        List<InventoryItemComponent> items, Transform origin, GameContext context, StationLevel? table = null)
    {
        var config = CollectLootConfig.Instance.StepConfig;
        if (config == null)
            return;
        foreach (var (k, item) in JoinBonus(items, table).Where(HasNote).Index())
        {
            var step =
                config.Steps.FirstOrDefault(step => !step.hasFilter || InventoryFilterUtils.Matches(step.filter, item));
            var offset = config.SpawnOffsetLoop[k % config.SpawnOffsetLoop.Count] + k * config.AddPerSpawn;
            var isForVisit = item.quantity == table?.payout
                && InventoryFilterUtils.Matches(InventoryFilterUtils.BaseCoinFilter, item);
            var note = context.CreateEntity();
            note.AddSpawnLocation(new Position(origin.ToWorld(offset)), origin);
            note.AddInGameNotification(
                GetMessage(item), isForVisit ? kVisitNote : AssetInBundle.InGame(step.assetPerSpawn.name + FindReason(item, table)),
                GetItemSpritePath(item));
            note.AddCountdown(k * config.DelayPerSpawn);
        }
    }

    /// <summary>
    /// Removes the texts about the payment of the previous party. At closing time, the next one pays right after it.
    /// </summary>
    private void RemoveNotes(Transform origin)
    {
        foreach (var note in contexts.game.GetGroup(GameMatcher.InGameNotification).GetEntities())
        {
            if (note.hasSpawnLocation && note.spawnLocation.parentTransform == origin)
                EntityAssetPoolerUtils.Remove(note);
        }
    }

    /// <summary>
    /// Makes the score leave out the points that are still flying. The statistics include them at once.
    /// </summary>
    private Action? CreateDeferPointsAction(int points)
    {
        var counter = GameEntityLink.GetLinkedGameObject(m_Stats.GetSingleEntity());
        var deferrer = counter == null ? null : counter.FindBelow<QuantityDeferrer>();
        if (deferrer == null)
            return null;
        deferrer.AddDeferredQuantity(points);
        var pieces = FlyToUIManager.CountPieces(points);
        return () =>
        {
            if (deferrer == null || pieces == 0)
                return;
            var share = points / pieces;
            deferrer.AddDeferredQuantity(-share);
            deferrer.DisplayCurrentBalance();
            (points, pieces) = (points - share, pieces - 1);
        };
    }
}
