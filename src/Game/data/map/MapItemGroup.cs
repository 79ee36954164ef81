/*
 * Describes a place in town, its designs and the conditions for opening it. Each condition comes
 * as a pair: a Has method tells whether the configured ids form a requirement, and an Is...Met
 * method passes when there is none or when the player's progress satisfies it. IsUnlocked joins
 * the five progress conditions, and CanSelectionBePlayerTriggered adds the state check.
 * DoPostProcessing must run before the designs know their group.
 */
using System.Diagnostics.CodeAnalysis;

namespace Marrowick.Game;

/// <summary>Place in town that the player can build up in different designs.</summary>
public sealed class MapItemGroup(DictParser parser)
    : ObjectWithIntId(parser.GetInt("id")), IPostProcessableObject<StaticConfig>
{
    public static readonly Func<DictParser, MapItemGroup> Parse = parser => new(parser);

    public readonly string name = parser.GetOptString("name", "");
    public readonly Dictionary<int, MapItem> mapItems = parser.GetParsedObjectsWithIntId("items", MapItem.Parse);

    /// <summary>Id of the place that must be built first.</summary>
    public readonly int unlockGroupId = parser.GetOptInt("prerequisiteGroupId", 0);

    public readonly int unlockVenueId = parser.GetOptInt("unlockVenueId", 0);
    public readonly int unlockChapterId = parser.GetOptInt("unlockChapterId", 0);
    public readonly int unlockLevelId = parser.GetOptInt("unlockLevelId", 0);
    public readonly int unlockQuestId = parser.GetOptInt("prerequisiteQuestId", 0);
    public readonly int unlockCharacterId = parser.GetOptInt("prerequisiteCharacterId", 0);
    public readonly int unlockCharacterLevel = parser.GetOptInt("prerequisiteCharacterLevel", 0);

    /// <summary>Id of the event in which the player must have played a level.</summary>
    public readonly int unlockLTEventId = parser.GetOptInt("prerequisiteEventTemplateId", 0);

    public readonly ItemQuantity[] firstTimeBuyCost = parser.GetParsedObjects("firstTimeBuyCost", ItemQuantity.Parse);
    public readonly int firstTimeBuildSeconds = parser.GetOptInt("firstTimeBuildSeconds", 0);

    /// <summary>Price for finishing the construction at once.</summary>
    public readonly ItemQuantity[] buildAccelerateCost =
        parser.GetParsedObjects("buildAccelerateCost", ItemQuantity.Parse);

    public bool TryGetMapItem(int mapItemId, [NotNullWhen(true)] out MapItem? mapItem) =>
        mapItems.TryGetValue(mapItemId, out mapItem);

    public bool HasPlayerSelectableMapItems() => mapItems.Values.Any(item => item.isPlayerSelectable);

    public bool ContainsItemInCategory(int categoryId) =>
        mapItems.Values.Any(item => item.HasMapCategoryId(categoryId));

    public bool HasFirstTimeBuyCost() => firstTimeBuyCost.Length > 0;

    public bool HasBuildAccelerateCost() => buildAccelerateCost.Length > 0;

    /// <summary>
    /// A group that names itself is treated as having no prerequisite; otherwise it would wait for
    /// itself to leave its default state.
    /// </summary>
    public bool HasGroupUnlockRequirement() => unlockGroupId >= 1 && unlockGroupId != id;

    /// <summary>
    /// Met as soon as the other group has left its default state, whichever design it has.
    /// </summary>
    public bool IsGroupUnlockRequirementMet() =>
        !HasGroupUnlockRequirement() || !MapManager.IsGroupInDefaultState(unlockGroupId);

    /// <summary>
    /// All three ids must be set: venue 2, chapter 3, level 0 is no requirement.
    /// </summary>
    public bool HasLevelUnlockRequirement() => unlockVenueId >= 1 && unlockChapterId >= 1 && unlockLevelId >= 1;

    /// <summary>
    /// One win condition met on that level is enough.
    /// </summary>
    public bool IsLevelUnlockRequirementMet() =>
        !HasLevelUnlockRequirement()
        || PlayerDataController.Instance.GetNumWinConditionsMet(unlockVenueId, unlockChapterId, unlockLevelId) > 0;

    public bool HasQuestUnlockRequirement() => unlockQuestId > 0;

    public bool IsQuestUnlockRequirementMet() =>
        !HasQuestUnlockRequirement() || QuestManager.Instance.IsQuestWithIdCompleted(unlockQuestId);

    public bool HasCharacterUnlockRequirement() => unlockCharacterId >= 1 && unlockCharacterLevel > 0;

    public bool IsCharacterUnlockRequirementMet() =>
        !HasCharacterUnlockRequirement() || CharacterData.HasReachedLevel(unlockCharacterId, unlockCharacterLevel);

    public bool HasLTEventUnlockRequirement() => unlockLTEventId > 0;

    public bool IsLTEventUnlockRequirementMet() =>
        !HasLTEventUnlockRequirement() || LTEventUtils.PlayerHasPlayedAnyEventLevel(unlockLTEventId);

    /// <summary>Whether the place opens only when the player has chosen a look for it.</summary>
    public bool HasPlayerSelectableStateRequirement() => !IsBonusMapChange();

    /// <summary>
    /// Applies to places without a progress requirement. For example, a place with unlockQuestId 12
    /// passes here at once and depends on IsUnlocked alone, while one with no requirement must
    /// already be in a player-selectable state.
    /// </summary>
    public bool IsPlayerSelectableStateRequirementMet() =>
        !HasPlayerSelectableStateRequirement() || MapManager.IsGroupInPlayerSelectableState(id);

    /// <summary>Whether the place is unlocked by the player's progress.</summary>
    public bool IsBonusMapChange() =>
        HasGroupUnlockRequirement()
        || HasLevelUnlockRequirement()
        || HasQuestUnlockRequirement()
        || HasCharacterUnlockRequirement()
        || HasLTEventUnlockRequirement();

    /// <summary>
    /// Requirements that are not configured count as met, so a place without any is unlocked from
    /// the start.
    /// </summary>
    public bool IsUnlocked() =>
        IsGroupUnlockRequirementMet()
        && IsLevelUnlockRequirementMet()
        && IsQuestUnlockRequirementMet()
        && IsCharacterUnlockRequirementMet()
        && IsLTEventUnlockRequirementMet();

    public bool CanSelectionBePlayerTriggered() => IsUnlocked() && IsPlayerSelectableStateRequirementMet();

    /// <summary>
    /// Designs are nested in the group's data, so they are linked from here, with this group passed
    /// along as their parent.
    /// </summary>
    public void DoPostProcessing(StaticConfig staticConfig) =>
        ParseUtils.PostProcess(mapItems, new MapItemPostProcessContext(staticConfig, this));
}
