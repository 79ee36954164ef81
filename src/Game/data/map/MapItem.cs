/*
 * Describes one design of a map group and answers whether the player owns it, can unlock it or
 * should see it. The constructor reads ids and costs; DoPostProcessing then links the parent
 * group, categories and tags that the other methods rely on. Until the group is set, IsOwned and
 * IsUnlocked return false. IsUnlocked accepts an owned design at once and otherwise needs both the
 * non-temporal checks (group, mementos, character, quest, prestige bonus, visibility) and the date
 * check on the tags.
 */
namespace Marrowick.Game;

/// <summary>Design for a place in town.</summary>
public sealed class MapItem(DictParser parser)
    : ObjectWithIntIdAssets(parser.GetInt("id"), parser.GetAssets()), IPostProcessableObject<MapItemPostProcessContext>
{
    /// <summary>Name of the initial design.</summary>
    public const string DefaultName = "default";

    public static readonly Func<DictParser, MapItem> Parse = parser => new(parser);

    /// <summary>Unique within its group.</summary>
    public readonly string name = parser.GetOptString("name", "");

    public readonly string locIdNameOverride = parser.GetOptString("locIdName", "");
    public readonly ItemQuantity[] cost = parser.GetParsedObjects("cost", ItemQuantity.Parse);

    /// <summary>Whether the player can choose it.</summary>
    public readonly bool isPlayerSelectable = parser.GetOptBool("isPlayerSelectable", true);

    public readonly bool isFirstTimeFree = parser.GetOptBool("isFirstTimeFree", true);
    public readonly int[] mapCategoryIds = parser.GetIntArray("categories");
    public readonly MementoUnlockRequirement[] mementoUnlockRequirements =
        parser.GetParsedObjects("mementoUnlockRequirements", MementoUnlockRequirement.Parse);

    /// <summary>Tags with dates limit its availability.</summary>
    public readonly string[] tagIds = parser.GetTagIds();

    public readonly NIPMapPPGeneratorConfig? nipPPGeneratorConfig =
        parser.GetOptParsedObject("eventPointGenerator", NIPMapPPGeneratorConfig.Parse);
    public readonly int prerequisiteCharacterId = parser.GetInt("prerequisiteCharacterId");
    public readonly int prerequisiteCharacterLevel = parser.GetInt("prerequisiteCharacterLevel");
    public readonly int prerequisiteQuestId = parser.GetInt("prerequisiteQuestId");

    public MapItemGroup? mapItemGroup { get; private set; }

    public List<MapCategory> mapCategories { get; } = [];

    public Tag[] tags { get; private set; } = [];

    /// <summary>
    /// Covers requirements that name a specific memento; OfType drops those whose GetMemento
    /// returns null.
    /// </summary>
    private IEnumerable<Memento> LimitedTimeMementos =>
        mementoUnlockRequirements
            .Where(requirement => requirement.type == MementoUnlockType.specificMemento)
            .Select(requirement => requirement.GetMemento())
            .OfType<Memento>()
            .Where(memento => memento.IsLimitedTime());

    /// <summary>
    /// Without an override the key is built from both names: group "fountain" and design "default"
    /// give "mapitem:fountain:default".
    /// </summary>
    public string GetNameLocId() =>
        locIdNameOverride.Length > 0
            ? locIdNameOverride
            : $"mapitem:{mapItemGroup?.name ?? "<UKNOWN_MAP_ITEM_GROUP>"}:{name}";

    /// <summary>
    /// An empty cost is not enough: a group that charges for the first purchase or for faster
    /// building makes its designs count as costing something. IsOwned relies on this to treat the
    /// initial design as owned.
    /// </summary>
    public bool HasNoCost() =>
        cost.Length == 0
        && (mapItemGroup is null || !mapItemGroup.HasFirstTimeBuyCost() && !mapItemGroup.HasBuildAccelerateCost());

    /// <summary>With <c>ignoreQuestPrerequisite</c>, the free initial design also counts as owned.</summary>
    public bool IsOwned(bool ignoreQuestPrerequisite) =>
        mapItemGroup is not null
        && (MapManager.IsGroupStateOwned(mapItemGroup.id, id)
            || ignoreQuestPrerequisite && name == DefaultName && HasNoCost());

    public bool IsUnlocked() => IsUnlocked(ServerTimeController.Instance.GetServerDateTime());

    /// <summary>
    /// Ownership is tested first, so an owned design stays unlocked after its tag dates have passed
    /// or when its group's requirements are not met.
    /// </summary>
    public bool IsUnlocked(DateTime now) =>
        mapItemGroup is not null
        && (IsOwned(true) || AreNonTemporalUnlockRequirementsMet() && AreTemporalUnlockRequirementsMet(now));

    /// <summary>
    /// A design with a prestige bonus fails here whatever else is met, so IsUnlocked accepts it
    /// only through ownership.
    /// </summary>
    public bool AreNonTemporalUnlockRequirementsMet() =>
        isPlayerSelectable
        && mapItemGroup is not null
        && mapItemGroup.IsUnlocked()
        && AreMementoUnlockRequirementsMet()
        && IsCharacterUnlockRequirementMet()
        && IsQuestUnlockRequirementMet()
        && !HasPrestigeBonus()
        && GetVisibilityStatus(out _) == MapItemVisibilitySettings.Status.Normal;

    /// <summary>
    /// Both a future and a past period fail; the tags must resolve to Present at the given time.
    /// </summary>
    public bool AreTemporalUnlockRequirementsMet(DateTime now) =>
        TagUtils.DetermineTimeTenseForTags(tags, now) == TimeTense.Present;

    /// <summary>Designs that need a guest's level are hidden until the player knows that guests have levels.</summary>
    public bool IsVisibleInUI() =>
        isPlayerSelectable
        && (IsOwned(true)
            || AreTemporalUnlockRequirementsMet(ServerTimeController.Instance.GetServerDateTime())
            && (IsCharacterUnlockRequirementMet()
                || FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.CharacterTab)));

    /// <summary>
    /// An empty list passes, since TrueForAll is true for an empty array.
    /// </summary>
    public bool AreMementoUnlockRequirementsMet() =>
        Array.TrueForAll(mementoUnlockRequirements, requirement => requirement.RequirementSatisfied());

    /// <summary>
    /// Both parts are needed: character 5 with level 0 counts as no requirement.
    /// </summary>
    public bool HasCharacterUnlockRequirement() => prerequisiteCharacterId >= 1 && prerequisiteCharacterLevel > 0;

    public bool IsCharacterUnlockRequirementMet() =>
        !HasCharacterUnlockRequirement()
        || CharacterData.HasReachedLevel(prerequisiteCharacterId, prerequisiteCharacterLevel);

    public bool HasQuestUnlockRequirement() => prerequisiteQuestId > 0;

    /// <summary>
    /// Free designs are quest rewards: they unlock by being granted, not when the quest is completed.
    /// </summary>
    public bool IsQuestUnlockRequirementMet() =>
        !HasQuestUnlockRequirement()
        || cost.Length > 0 && QuestManager.Instance.IsQuestWithIdCompleted(prerequisiteQuestId);

    public bool HasPrestigeBonus() => StaticConfigController.Instance.GetMapItemPrestigeBonusPercent(id) > 0;

    /// <param name="disabledMsg">Message to show for a disabled design.</param>
    public MapItemVisibilitySettings.Status GetVisibilityStatus(out string disabledMsg)
    {
        disabledMsg = "";
        // With no group, streaming manager or visibility index there is nothing to look up, so the
        // design counts as Normal and the unlock check is not blocked.
        var town = MapStreamingManager.Instance;
        if (mapItemGroup is null || town == null || town.mapItemVisibilityIndex == null)
            return MapItemVisibilitySettings.Status.Normal;
        return town.mapItemVisibilityIndex.GetStatus(mapItemGroup.name, name, out disabledMsg);
    }

    /// <summary>
    /// Does not test IsValid, unlike TimeToEarliestMementoExpiration, so this can be true while
    /// that method returns -1.
    /// </summary>
    public bool HasLimitedTimeMementoUnlockRequirement() => LimitedTimeMementos.Any();

    /// <summary>Milliseconds, or -1 when none expires.</summary>
    public long TimeToEarliestMementoExpiration() =>
        LimitedTimeMementos.Where(memento => memento.IsValid(true))
            .Select(memento => memento.TimeRemaining())
            .DefaultIfEmpty(-1)
            .Min();

    public bool HasMapCategoryId(int id) => mapCategoryIds.Contains(id);

    public void DoPostProcessing(MapItemPostProcessContext context)
    {
        mapItemGroup = context.parentMapItemGroup;
        mapCategories.Clear();
        foreach (var categoryId in mapCategoryIds)
        {
            if (context.staticConfig.mapCategories.TryGetValue(categoryId, out var category))
            {
                mapCategories.Add(category);
                // The category's own list is not cleared here, so MapCategory.ClearReferences has
                // to run before a repeated pass, or the design would be listed twice.
                category.AddReferenceToContainedMapItem(this);
            }
            else
            {
                DebugUtils.LogError($"Map item with id '{id}' references invalid Map Category id '{categoryId}'!");
            }
        }
        tags = context.staticConfig.GetTags(tagIds);
        nipPPGeneratorConfig?.DoPostProcessing(context);
    }
}
