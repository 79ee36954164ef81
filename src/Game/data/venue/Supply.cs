/*
 * Builds a supply from its parsed row and answers which of its levels exist and which one is owned
 * from the start. Parse runs the private constructor, which fills a level table and then stamps
 * the supply's id on the levels in it. The level getters read that table and give null where
 * nothing fits. GetBaseLevel also consults the loaded static configuration, so its answer can
 * change with the chapter and with whether that configuration is present.
 */
namespace Marrowick.Game;

/// <summary>Dish, drink or other item that guests order.</summary>
public sealed class Supply : ObjectWithIntId
{
    public const int FIRST_LEVEL = 1;

    public static readonly Func<DictParser, Supply> Parse = parser => new Supply(parser);

    /// <summary>State of guests at a station that provides this supply.</summary>
    public readonly CustomerState characterState;

    /// <summary>Ids of the supplies that it consists of.</summary>
    public readonly int[] composition;
    public readonly int cooldownWithoutOrderInSeconds;
    public readonly bool instantOrder;
    public readonly bool isAvailableWithoutOrder;
    public readonly bool isBindToCustomerStation;
    public readonly bool isHelperOrder;
    public readonly bool isRemoteOrder;
    public readonly bool isSelfServe;
    public readonly bool isAutoServe;

    /// <summary>Whether it shows steam on the table.</summary>
    public readonly bool steams;

    /// <summary>Keyed by level number.</summary>
    public readonly Dictionary<int, SupplyLevel> levels;
    public readonly string locIdName;
    public readonly int maxServings;
    public readonly int orderDelayInMilliseconds;
    public readonly int processingTimeInMilliseconds;
    public readonly int venueId;
    public readonly SupplyType supplyType;

    private Supply(DictParser parser) : base(parser.GetInt("id"))
    {
        // A missing entry becomes an empty string, which ParseCustomerState maps to None without
        // logging an error.
        characterState = ParseCustomerState(parser.GetOptString("characterState", ""));
        composition = parser.GetIntArray("composition");
        cooldownWithoutOrderInSeconds = parser.GetInt("cooldownWithoutOrderInSeconds");
        isAvailableWithoutOrder = parser.GetBool("isAvailableWithoutOrder");
        instantOrder = parser.GetOptBool("instantOrder", false);
        isBindToCustomerStation = parser.GetOptBool("isBindToCustomerStation", false);
        isHelperOrder = parser.GetBool("isHelperOrder");
        isRemoteOrder = parser.GetOptBool("isRemoteOrder", false);
        isSelfServe = parser.GetOptBool("isSelfServe", false);
        isAutoServe = parser.GetOptBool("isAutoServe", false);
        steams = parser.GetOptBool("steams", false);
        // A later row with the same level number replaces the earlier one, so the table can hold
        // fewer levels than the data has rows.
        levels = UpgradeLevels.ToTable(parser.GetParsedObjects("levels", SupplyLevel.Parse));
        locIdName = parser.GetString("locIdName");
        maxServings = parser.GetInt("maxServings");
        orderDelayInMilliseconds = parser.GetInt("orderDelayInMilliseconds");
        processingTimeInMilliseconds = parser.GetInt("processingTimeInMilliseconds");
        // A supply without a venue entry belongs to venue 1.
        venueId = parser.GetOptInt("venueId", 1);
        supplyType = parser.GetEnum("type", Enum.Parse<SupplyType>);
        // Must follow the building of the table; before this loop the levels still have supplyId
        // 0.
        foreach (var level in levels.Values)
            level.SetSupplyId(id);
    }

    public enum SupplyType
    {
        Food,
        Drink,
        Other,
    }

    /// <summary>
    /// Hands out the same array as the field, so a write to an element changes the supply itself.
    /// </summary>
    public int[] Composition => composition;

    /// <summary>
    /// Turns a name into a state without throwing: empty or null quietly gives None, and an unknown
    /// name gives None with a logged error.
    /// </summary>
    public static CustomerState ParseCustomerState(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return CustomerState.None;
        // TryParse also accepts numbers and succeeds for one that no state has, so IsDefined has
        // to reject those. Names are matched with their case.
        if (Enum.TryParse<CustomerState>(name, out var state) && Enum.IsDefined(state))
            return state;
        DebugUtils.LogError($"ParseCustomerState: No CustomerState is spelled '{name}'.");
        return CustomerState.None;
    }

    public SupplyLevel? GetLevel(int level) => levels.GetValueOrDefault(level);

    public SupplyLevel? GetFirstLevel() => GetLevel(FIRST_LEVEL);

    /// <summary>
    /// Picks the largest level number whatever the row order, or null when the table is empty.
    /// </summary>
    public SupplyLevel? GetMaxLevel() => UpgradeLevels.Highest(levels);

    /// <summary>
    /// Returns the level that the player owns without buying one: 0 or 1. Cooking chapters may require buying it again.
    /// </summary>
    public int GetBaseLevel(ChapterPath chapter)
    {
        // Null while no configuration is loaded; the method then judges by the first level's own
        // cost.
        var unlocks = StaticConfigController.Instance.Config?.cookingSupplyUnlocks;
        // The key joins chapter and supply, so the same supply can be free in one chapter and need
        // buying in another.
        var key = new CookingSupplyUnlock.Key(chapter, id);
        // An entry for the chapter overrides the first level's cost entirely: costId 0 gives level
        // 1 even if that level has a price, and costId 5 gives level 0 even if it has none.
        // Without an entry, a first level that is missing or has a cost gives 0, and a free one
        // gives 1.
        return unlocks is not null && unlocks.TryGetValue(key, out var unlock)
            ? unlock.costId < 1 ? 1 : 0
            : UpgradeLevels.Base(GetFirstLevel());
    }

    public override string ToString() => $"Supply({id}:{locIdName})";
}
