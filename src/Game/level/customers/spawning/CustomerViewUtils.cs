/*
 * Builds the visible party for a customer entity: a group view chosen by party size, then one
 * member entity in each of its slots. The group is placed at its spawn location before the members
 * are added. Each member's abilities are recorded on the party, and some are also copied to the
 * customer entity as components or flags. A failure at any step is logged, stops the work and
 * reaches the caller as false.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Creates the members of an arriving party and places them at the entrance.</summary>
internal static class CustomerViewUtils
{
    private const int FallbackCharacterId = 1;

    /// <returns>False, with an error, when a member cannot be shown.</returns>
    public static bool TrySpawnCustomerPartyAndMembers(GameEntity customer, Party party, GameContext context)
    {
        // Limited to the largest group view there is; members beyond that are not shown. The views
        // are ordered by size, so three members use index 2, and a party needs at least one
        // member.
        var count = Math.Min(party.members.Length, AssetInBundle.kCustomerPartyNames.Length);
        var view =
            EntityAssetPoolerUtils.View(customer, AssetInBundle.InGame(AssetInBundle.kCustomerPartyNames[count - 1]));
        var membersParent = CustomerStationUtils.GetMembersParent(customer, context);
        // Checked before the loop, which takes one slot by index for each member.
        if (view == null || !GameNodeUtils.HasMinChildren(membersParent, count, context))
        {
            DebugUtils.LogError(
                $"Expected enough children. members={DataUtils.ToString(party.members)}",
                unrepeatedDetails: $"membersParent={membersParent}");
            return false;
        }
        PositionAtSpawnLocation(view, customer);
        var slots = GameNodeUtils.GetChildren(membersParent, context);
        for (var i = 0; i < count; i++)
        {
            if (!TrySpawnCustomerPartyMember(customer, slots[i], party.members, i, context))
                return false;
        }
        CustomerUtils.SetSkeletonActive(customer, context, true);
        return true;
    }

    private static void PositionAtSpawnLocation(SceneObject view, GameEntity customer)
    {
        // Without a spawn location the view is neither moved nor renamed.
        if (!customer.hasSpawnLocation)
            return;
        // A missing door puts the view at the top of the scene instead.
        var door = customer.spawnLocation.parentTransform;
        view.SetParent(door == null ? null : door.SceneObject, keepWorld: false);
        view.Name = $"Customer_{customer.customerParty.partyIndex}";
        foreach (var tappable in view.FindAllBelow<TappableComponentView>())
        {
            // A pooled view may still have the name of its last party.
            if (!tappable.SceneObject.Name.StartsWith($"{view.Name}_", StringComparison.Ordinal))
                tappable.SceneObject.Name = $"{view.Name}_{tappable.SceneObject.Name}";
        }
        // The parent must be set by now, since the world position is converted into the customer's
        // local space.
        GameTransformUtils.ResetSceneTransform(customer);
        customer.ReplaceTransform(
            GameTransformUtils.MakeWorldPositionLocalFor(customer, customer.spawnLocation.worldPosition),
            Scale.Identity, Rotation.Identity, Projection.Default);
    }

    private static bool TrySpawnCustomerPartyMember(
        GameEntity customer, GameEntity slot, Customer[] members, int index, GameContext context)
    {
        var characterId = members[index].characterId;
        // Null here means that even the fallback character has no asset.
        if (GetAsset(members[index], customer) is not { } asset)
            return false;
        var member = context.CreateEntity();
        // Joining the slot's node makes the member reachable by searches through the party, such
        // as the one for guest colours in TableChoice.
        GameNodeUtils.Add(slot, member, context);
        var view = EntityAssetPoolerUtils.View(member, asset.Path);
        if (view == null)
        {
            DebugUtils.LogError(
                $"Expected character asset {asset} was loaded. characterConfigId={characterId}",
                unrepeatedDetails: $"customerEntity={customer}\nmembers={string.Join<Customer>(", ", members)}");
            return false;
        }
        view.Name = $"Customer_{customer.customerParty.partyIndex}_{index}";
        GameTransformUtils.SetParentSceneTransform(member, slot, false);
        // Centres the member on its slot but keeps the view's own depth.
        view.Transform.LocalPosition = new Vector3(0, 0, view.Transform.LocalPosition.Z);

        var character = StaticConfigController.Instance.GetCharacterById(characterId);
        // A character without configuration is still shown, with no abilities and no colour;
        // TableChoice.Suits then finds no table matching it by colour.
        var abilities = character?.abilities ?? [];
        // An entry is added even for a member without abilities, so the entries follow the order
        // of the slots.
        customer.customerParty.memberAbilitySets.Add(new() { abilities = abilities, memberTransform = view.Transform });
        foreach (var ability in abilities)
            AddAbilityToCustomerGroup(customer, ability);
        if (character is not null)
            member.ReplaceColor(Character.ColorForType(character.type));
        return true;
    }

    private static AssetInfo? GetAsset(Customer member, GameEntity customer)
    {
        var selector = CharacterAssetResolutionSelector.Instance;
        // The venue's asset is preferred; the fallback character is used only after an error has
        // been logged.
        if (selector.GetVenueAssetForCharacter(member.characterId) is { } asset)
            return asset;
        DebugUtils.LogError(
            $"Expected character config ID {member.characterId} defined a character asset. "
            + "To unblock other systems, now attempting to default character config ID 1 (Yselda).",
            unrepeatedDetails: $"\nmember={member}\ncustomerEntity={customer}");
        return selector.GetVenueAssetForCharacter(FallbackCharacterId);
    }

    /// <summary>Adds flags for some abilities. All others are checked where they take effect.</summary>
    private static void AddAbilityToCustomerGroup(GameEntity customer, CharacterAbility ability)
    {
        var venueId = LevelSelectionController.Instance.GetSelectedVenueId();
        // Called once per ability of each member, so the flags are combined: one member who cuts
        // in line is enough for the party, and a later member does not clear the flag.
        customer.isCutsInLine |= ability is CutsInLineAbility;
        customer.isFreezesHelperQueue |= ability is FreezeHelperQueueAbility;
        customer.isAutoOccupyAbility |= ability is AutoSeatAbility;
        // These values are replaced, not added up. If two members bring times of 5 and 10, in that
        // order, the party has 10.
        switch (ability)
        {
            case AddTimeAbility time:
                customer.ReplaceAddGameTime(time.GetVenueOverride(venueId).time);
                break;
            case OccupyMultipleSlotsAbility slots:
                customer.ReplaceOccupyMultipleSlot(slots.GetVenueOverride(venueId).slots);
                break;
            case CoinMeterTargetAbility target:
                AddCoinMeterTarget(customer, target.GetVenueOverride(venueId));
                break;
            case DrainAllDispensersAbility all:
                // The last argument tells the two drainer abilities apart: true for all
                // dispensers, false for one. They share a component, so the later one wins.
                customer.ReplaceDispenserDrainerAbility(all.GetVenueOverride(venueId).payoutMultiplier, true);
                break;
            case DrainOneDispenserAbility one:
                customer.ReplaceDispenserDrainerAbility(one.GetVenueOverride(venueId).payoutMultiplier, false);
                break;
        }
    }

    private static void AddCoinMeterTarget(GameEntity customer, CoinMeterTargetAbility target)
    {
        var coins = Runtime.Random.Range(target.coinsMin, target.coinsMax);
        // A draw of zero or less leaves the party without a new target.
        if (coins > 0)
            customer.ReplaceCoinMeterTarget(
                new CoinMeterLink { maxCoins = coins, customerEntityId = customer.id.value });
    }
}
