/*
 * Walks through the comma-separated items and branches to onFalse at the first one that HasItem
 * denies, or to onTrue after the last. The itemType selects the lookup and holds for the whole
 * list. If collection data does not exist yet, the step requests it and branches in the callback,
 * so it may still be open when Do returns.
 */
namespace Marrowick.Game;

/// <summary>Branches on whether the player has all listed items at the required level.</summary>
public sealed class HasItemLogicBranchTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<HasItemLogicBranchTutorialStepComponent>(contexts)
{
    /// <summary>Level of an upgrade that the player has never bought.</summary>
    private const int NotOwned = -1;

    protected override void Do(TutorialEntity entity, HasItemLogicBranchTutorialStepComponent step)
    {
        if (StepParams.Text(step.stepParams, "items") is not { } items
            || StepParams.Text(step.stepParams, "itemType") is not { } type)
            return;
        foreach (var item in items.Split(','))
        {
            // Splits an id from its level: "12:3" is id 12 at level 3. For a loyalty upgrade the
            // id is itself a pair, so "7-2:3" means guest 7, venue 2, level 3.
            var parts = item.Split(':');
            var level = int.Parse(parts[1]);
            if (type == "collection_item" && !CollectionUtils.DoesCollectionDataExist())
            {
                CollectionsHttpController.Instance.IssueCollectionsUpdateRequest((_, _, _) =>
                    Branch(entity, step, CollectionUtils.DoesPlayerOwnItemInCollection(int.Parse(parts[0]), level)));
                // The callback takes over the branch. Going on with the loop could branch a second
                // time and finish the step twice.
                return;
            }
            if (!HasItem(type, parts[0], level))
            {
                Branch(entity, step, false);
                return;
            }
        }
        Branch(entity, step, true);
    }

    /// <summary>
    /// Stations and supplies that were never bought have level -1, so a required level of 0 asks
    /// for ownership alone.
    /// </summary>
    private static bool HasItem(string type, string id, int level)
    {
        var player = PlayerDataController.Instance;
        return type switch
        {
            "station" => player.GetStationLevel(int.Parse(id), NotOwned) >= level,
            "supply" => player.GetSupplyLevel(int.Parse(id), NotOwned) >= level,
            "character" => player.GetCharacterData(int.Parse(id))?.Level > level,
            "character_venue_loyalty_upgrade" => GetLoyaltyLevel(id) >= level,
            "collection_item" => CollectionUtils.DoesPlayerOwnItemInCollection(int.Parse(id), level),
            _ => true,
        };
    }

    /// <param name="ids">Guest id and venue id.</param>
    private static int GetLoyaltyLevel(string ids)
    {
        var parts = ids.Split('-');
        var config = StaticConfigController.Instance;
        // An unknown guest counts as level 1, like a guest without a current loyalty level below,
        // so a required level of 1 is met in both cases.
        if (config.GetCharacterById(int.Parse(parts[0])) is not { } guest)
            return 1;
        CharacterDataUtils.GetCharacterLoyaltyUpgradeLevels(
            guest, config.GetVenueById(int.Parse(parts[1])), PlayerDataController.Instance.GetCurrentVenueProgress(),
            out var current, out _);
        return current?.level ?? 1;
    }
}
