/*
 * Keeps which looks the player owns and shows at each place, and decides what a look costs and
 * when it can be bought. Purchases through MapCalls.Change, granted items through Add and building
 * by the story all end in Own, which creates the record if needed. A place without a record counts
 * as owning and showing its default look, and Owns, IsDefault and Describe treat it that way
 * without storing anything.
 */
namespace Marrowick.Server;

/// <summary>The player's places in town, and the rules for changing them.</summary>
internal static class Places
{
    /// <summary>
    /// Item type that ties Add, IsOffered and DescribeNews together; RefId of such an item is the
    /// id of a look.
    /// </summary>
    public const string Type = "mapItem";

    private const int TownHallFeature = 17;

    /// <summary>Pearls that the player gets for a look that they already own.</summary>
    private const int GemsInstead = 5;

    [AddsTo(AnswerPart.Login)]
    public static object DescribeAll(Turn turn) => new
    {
        Map = turn.Rules.Get<MapTable>().MapItemGroups
            .Where(group => group.Server.IsOfTownHall || Find(turn, group) is not null)
            .Select(group => Describe(turn, group)),
    };

    /// <summary>Adds changed places to any answer: the game does not read looks from rewards.</summary>
    [AddsTo(AnswerPart.Every)]
    public static object? DescribeNews(Turn turn)
    {
        var ids = turn.Granted.Where(item => item.Type == Type).Select(item => item.RefId).ToArray();
        return ids.Length == 0
            ? null
            : new
            {
                Map = turn.Rules.Get<MapTable>().MapItemGroups
                    .Where(group => group.Items.Any(item => ids.Contains(item.Id)))
                    .Select(group => Describe(turn, group)),
            };
    }

    /// <summary>Adds the look. It becomes visible immediately if nothing was built there.</summary>
    [Grants(Type)]
    public static IEnumerable<ItemQuantity>? Add(Turn turn, ItemQuantity item)
    {
        var group = GroupOf(turn, item);
        if (Owns(turn, group, item.RefId))
            return [ItemQuantity.Gems(GemsInstead)];
        // IsDefault is evaluated before Own changes the record. A place that already shows a
        // bought look keeps it, and the new one is only added to the owned looks.
        Own(turn, group, item.RefId, shows: IsDefault(turn, group));
        return null;
    }

    [Offers(Type)]
    public static bool IsOffered(Turn turn, ItemQuantity item) => !Owns(turn, GroupOf(turn, item), item.RefId);

    public static PlaceAnswer Describe(Turn turn, MapTable.Group group)
    {
        // The substitute is not saved, so describing an untouched place does not turn it into a
        // changed one.
        var place = Find(turn, group) ?? MakeNew(group);
        return new PlaceAnswer(
            group.Id, place.Owned, place.Shown, place.ChangedAt, place.BuildStart, place.BuildEnd)
        {
            NipEventPointGenerator = PointGenerators.Describe(turn, group),
        };
    }

    /// <summary>Null for an unchanged place.</summary>
    public static MapState.Place? Find(Turn turn, MapTable.Group group) =>
        turn.State<MapState>().Places.GetValueOrDefault(group.Id);

    /// <summary>
    /// Goes by the look shown now, not by the looks owned. A place under construction is no longer
    /// default, because its new look is set at purchase.
    /// </summary>
    public static bool IsDefault(Turn turn, MapTable.Group group) =>
        Find(turn, group) is not { } place || group.Find(place.Shown) is { IsDefault: true };

    public static bool Owns(Turn turn, MapTable.Group group, int itemId) =>
        (Find(turn, group) ?? MakeNew(group)).Owned.Contains(itemId);

    /// <summary>Adds a look to the place's record. A new record includes the initial look.</summary>
    public static MapState.Place Own(Turn turn, MapTable.Group group, int itemId, bool shows)
    {
        var places = turn.State<MapState>().Places;
        if (!places.TryGetValue(group.Id, out var place))
            places.Add(group.Id, place = MakeNew(group));
        if (!place.Owned.Contains(itemId))
            place.Owned.Add(itemId);
        // ChangedAt moves only when the visible look is set, not when a look is merely added.
        if (shows)
            (place.Shown, place.ChangedAt) = (itemId, turn.Now);
        return place;
    }

    /// <summary>Builds the last look without a choice by the player.</summary>
    public static void BuildByStory(Turn turn, MapTable.Group group)
    {
        // The order of Items in the table matters: the last one is what the story builds. There is
        // no construction time, so the news follows at once.
        Own(turn, group, group.Items[^1].Id, shows: true);
        turn.Tell(new PlaceBuilt(group.Id));
    }

    /// <summary>Price of the look; empty if the player owns it.</summary>
    public static ItemQuantity[] CostOf(Turn turn, MapTable.Group group, MapTable.Item item)
    {
        // Ownership plays no part here, so callers check it first. With a first-time cost of 100
        // and a look cost of 50, the first look costs 100 if it is free as a first look, or else
        // 100 and 50; later looks cost 50.
        var isFirst = IsDefault(turn, group);
        return ItemQuantity.Join([
            .. isFirst ? group.FirstTimeBuyCost : [],
            .. isFirst && item.IsFirstTimeFree ? [] : item.Cost,
        ]);
    }

    /// <summary>Returns whether the player can buy the look now.</summary>
    public static bool IsUnlocked(Turn turn, MapTable.Group group, MapTable.Item item) =>
        item.IsPlayerSelectable
        && IsUnlocked(turn, group)
        && HasFriend(turn, item.PrerequisiteCharacterId, item.PrerequisiteCharacterLevel)
        && (item.PrerequisiteQuestId == 0 || item.Cost.Length > 0 && Quests.IsComplete(turn, item.PrerequisiteQuestId))
        && Mementos.AreMet(turn, item.MementoUnlockRequirements)
        && !turn.Rules.Get<MapTable>().IsPrize(item)
        && DatedTags.AreOn(turn.Now, item.Tags);

    private static bool IsUnlocked(Turn turn, MapTable.Group group)
    {
        // An id of 0 is meant to find no place, which leaves null and so no requirement.
        var before = turn.Rules.Get<MapTable>().Find(group.PrerequisiteGroupId);
        var level = new LevelPath(group.UnlockVenueId, group.UnlockChapterId, group.UnlockLevelId);
        // The earlier place only has to show something other than its default look; its
        // construction need not be over.
        return (before is null || !IsDefault(turn, before))
            && (group.UnlockLevelId == 0 || turn.State<LevelState>().IsPassed(level))
            && (group.PrerequisiteQuestId == 0 || Quests.IsComplete(turn, group.PrerequisiteQuestId))
            && HasFriend(turn, group.PrerequisiteCharacterId, group.PrerequisiteCharacterLevel)
            && (group.PrerequisiteEventTemplateId == 0
                || turn.State<EventState>().Played.Contains(group.PrerequisiteEventTemplateId))
            && (!group.Server.IsOfTownHall || Inventory.HasUnlocked(turn, TownHallFeature));
    }

    /// <summary>
    /// Character 0 means no requirement. A required level of 3 is met from level 3 on.
    /// </summary>
    private static bool HasFriend(Turn turn, int characterId, int level) =>
        characterId == 0 || Characters.RecordOf(turn, characterId).Level >= level;

    /// <summary>
    /// Each place needs a look named "default", or Default throws.
    /// </summary>
    private static MapState.Place MakeNew(MapTable.Group group) =>
        new() { Owned = [group.Default.Id], Shown = group.Default.Id };

    /// <summary>
    /// Takes the first place that has the look, so ids of looks have to be unique across places. An
    /// unknown id throws.
    /// </summary>
    private static MapTable.Group GroupOf(Turn turn, ItemQuantity item) =>
        turn.Rules.Get<MapTable>().MapItemGroups.First(group => group.Find(item.RefId) is not null);
}
