/*
 * Decides whether a station can take a supply, and creates and sends supplies to it.
 * GetCanAcceptSupply tests its refusals in a fixed order, and the first that applies becomes the
 * reason that the cook's speech bubbles are chosen by. It judges a station largely by
 * GetSupplyIdForInputStation, which treats a supply in flight as landed, so two ingredients sent
 * in quick succession are checked against each other. Sending does not ask whether the station
 * accepts the supply, so callers must find a suitable station first.
 */
using static Marrowick.Game.SupplyInputStationComponent;

namespace Marrowick.Game;

/// <summary>Stations on which dishes are assembled: what each accepts, and which should get an ingredient.</summary>
public static partial class InputStationUtils
{
    /// <summary>
    /// A supply that still has a flight component does not count as lying on the station.
    /// </summary>
    public static readonly Func<GameEntity, bool> IsStationarySupply =
        static entity => SupplyUtils.HasConfig(entity) && !entity.hasFlyTo;

    public enum AcceptSupplyFailType
    {
        None,
        /// <summary>
        /// The station does not list the supply at all.
        /// </summary>
        BadSupplyInputData,
        SameSupplyExists,
        /// <summary>
        /// Another supply has to be there first; the result's requiredId names it where one is
        /// known.
        /// </summary>
        InvalidSupplyRequirement,
        InvalidComposition,
    }

    public enum AcceptSupplySuccessType
    {
        None,
        Empty,
        /// <summary>
        /// The supply combines with what is there into another supply.
        /// </summary>
        ValidComposition,
        SupplyCanStack,
    }

    /// <summary>Finds stations that list the supply, whatever lies on them now.</summary>
    public static void GetStationsForSupplyId(GameContext context, int supplyId, List<GameEntity>? inputStationsOut)
    {
        inputStationsOut?.Clear();
        inputStationsOut?.AddRange(context.GetGroup(GameMatcher.SupplyInputStation).GetEntities().Where(station =>
            Array.Exists(station.supplyInputStation.acceptedSupplyIds, input => input.supplyId == supplyId)));
    }

    /// <summary>
    /// The order of the checks matters, because the first refusal that applies sets the fail type
    /// and so decides which line the cook may say.
    /// </summary>
    public static AcceptSupplyResult GetCanAcceptSupply(
        GameContext context, GameEntity inputStationEntity, int supplyId)
    {
        var station = inputStationEntity.supplyInputStation;
        // One supply can be listed several times with different requirements; meeting one of them
        // is enough.
        var inputs = Array.FindAll(station.acceptedSupplyIds, input => input.supplyId == supplyId);
        if (inputs.Length == 0)
            return Fail(AcceptSupplyFailType.BadSupplyInputData);
        // The output count covers the whole kitchen, not this station: from two occupied outputs
        // on, a station that checks its base refuses everything. A full refill station refuses
        // while its time is running or it is at capacity.
        if (station.checkBaseSupply && CountOccupiedOutputs(context) >= 2 || IsFullRefillStationBusy())
            return Fail(AcceptSupplyFailType.SameSupplyExists);
        var current = GetSupplyIdForInputStation(context, inputStationEntity);
        if (IsBaseMissing(context, inputStationEntity, supplyId))
            return Fail(AcceptSupplyFailType.InvalidSupplyRequirement, station.baseSupplyId);
        if (current == 0)
        {
            // On an empty station, a requiredId of 0 or below lets the supply start a dish. If all
            // entries name a supply, the first one is reported as missing.
            return Array.Exists(inputs, input => input.requiredId < 1)
                ? Succeed(AcceptSupplySuccessType.Empty)
                : Fail(AcceptSupplyFailType.InvalidSupplyRequirement, inputs[0].requiredId);
        }
        // The same supply again is accepted only where the station keeps a quantity.
        if (supplyId == current)
        {
            return inputStationEntity.hasQuantity
                ? Succeed(AcceptSupplySuccessType.SupplyCanStack)
                : Fail(AcceptSupplyFailType.SameSupplyExists);
        }
        // A negative requiredId fits only an empty station, so a supply with nothing but such
        // entries is refused here, as is one already contained in the dish.
        if (SupplyUtils.CompositionContains(current, supplyId) || Array.TrueForAll(inputs, static input => input.requiredId < 0))
            return Fail(AcceptSupplyFailType.SameSupplyExists);
        // Here 0 means any present supply, and a positive id means exactly that one. With 7 on the
        // station, entries of 0 or 7 pass and 5 does not.
        if (!Array.Exists(inputs, input => input.requiredId == 0 || input.requiredId == current))
            return Fail(AcceptSupplyFailType.InvalidSupplyRequirement, inputs[0].requiredId);
        // Refill stations collect an amount, so no combined supply has to exist.
        if (inputStationEntity.hasFullRefillStation)
            return Succeed(AcceptSupplySuccessType.SupplyCanStack);
        var result = SupplyModUtils.Mod(current, supplyId, SupplyModUtils.ModOperationType.Composite);
        // A result equal to the offered supply would lose what lies there, so it counts as
        // invalid.
        return result is not null && result.id != supplyId
            ? Succeed(AcceptSupplySuccessType.ValidComposition)
            : Fail(AcceptSupplyFailType.InvalidComposition);

        bool IsFullRefillStationBusy() => inputStationEntity.hasFullRefillStation
            && (inputStationEntity.hasTimeRemaining
                || StationUtils.GetStationQuantity(inputStationEntity, context)
                    >= StationUtils.GetMaxCapacity(inputStationEntity));
        AcceptSupplyResult Succeed(AcceptSupplySuccessType type) => new(supplyId, type);
        AcceptSupplyResult Fail(AcceptSupplyFailType type, int requiredId = -1) => new(supplyId, type, requiredId);
    }

    /// <summary>Returns the supply that will lie there once all flights have landed; 0 for none.</summary>
    public static int GetSupplyIdForInputStation(GameContext context, GameEntity inputStationEntity)
    {
        var current =
            SupplyUtils.GetConfig(GameNodeUtils.FindFirst(inputStationEntity, context, IsStationarySupply))?.id ?? 0;
        // Flights that have finished but still carry their component are included too, so a supply
        // is not overlooked between flying and lying.
        var flyer = FlyToUtils.GetFlyToEntityForDestination(context, inputStationEntity, ignoreFlyFinished: false);
        if (SupplyUtils.GetConfig(flyer) is not { id: var incoming })
            return current;
        if (current < 1)
            return incoming;
        // If 3 lies there and 4 is on its way, this gives the id of their combination, or 3 if
        // they do not combine. Equal ids stay as they are.
        return current != incoming
            && SupplyModUtils.Mod(current, incoming, SupplyModUtils.ModOperationType.Composite) is { } result
                ? result.id
                : current;
    }

    /// <summary>Creates a supply that lies on a station's node or is about to fly there.</summary>
    public static GameEntity? SpawnSupply(GameContext context, GameEntity node, int supplyId)
    {
        var supply = EntitySupplyUtils.SpawnInNode(node, supplyId, context, AssetInBundle.kSupply);
        var view = GameEntityLink.GetLinkedTransform(supply);
        // A pooled view is still where its last flight ended.
        if (view != null)
            view.LocalPosition = default;
        return supply;
    }

    /// <summary>Returns the node on which supplies lie, or the station itself.</summary>
    public static GameEntity GetSlotOrStation(GameContext context, GameEntity station) =>
        StationUtils.FindSupplyProcessingSlot(station, context) ?? station;

    /// <returns>True when a new supply is on its way; otherwise none was created.</returns>
    public static bool SendSupplyFromBaseIngredientToInputStation(
        GameContext context, GameEntity ingredientStationEntity, GameEntity inputStation)
    {
        // The supply is created in the target slot first, and the flight then starts from the
        // ingredient station.
        var supply = SpawnSupply(
            context, GetSlotOrStation(context, inputStation), ingredientStationEntity.baseIngredientStation.supplyId);
        if (FlyToUtils.StartFly(context, ingredientStationEntity, supply, station => station == inputStation))
            return true;
        // Without a flight the supply would stay in the slot as if delivered, so it is taken away
        // again.
        EntityAssetPoolerUtils.Remove(supply);
        return false;
    }

    private static int CountOccupiedOutputs(GameContext context) =>
        context.GetGroup(GameMatcher.SupplyInputStation).GetEntities().Count(static station =>
            station.hasSupplyOutputStation && station.SupplyOutputStation.slotTransform is var slot && slot != null
            && slot.SceneObject.Children.Count > 0);

    /// <summary>Returns whether the base that this topping needs is missing.</summary>
    private static bool IsBaseMissing(GameContext context, GameEntity station, int supplyId)
    {
        var input = station.supplyInputStation;
        // Only stations that check a positive base id can lack it, and the base itself is let
        // through.
        if (!input.checkBaseSupply || input.baseSupplyId <= 0 || supplyId == input.baseSupplyId)
            return false;
        var parts = StaticConfigController.Instance.GetSupplyById(input.baseSupplyId)?.composition ?? [];
        // Parts of the base are let through as well, so that it can be built up on the station.
        // Other toppings need a supply at rest that contains all parts of the base; one still in
        // flight does not count.
        return !parts.Contains(supplyId)
            && !GameNodeUtils.FoundAny(station, context, entity =>
                IsStationarySupply(entity) && parts.All(entity.supply.config!.composition.Contains));
    }

    /// <summary>Whether a station accepts a supply, and the reason if not.</summary>
    public readonly struct AcceptSupplyResult
    {
        /// <summary>Offered supply, and the missing one that it needs.</summary>
        public readonly SupplyInput m_SupplyInput;

        public readonly AcceptSupplyFailType m_FailType;
        public readonly AcceptSupplySuccessType m_SuccessType;

        public AcceptSupplyResult(int supplyId, AcceptSupplySuccessType successType)
        {
            // The value -1 says that no other supply is required.
            m_SupplyInput = new SupplyInput { requiredId = -1, supplyId = supplyId };
            m_SuccessType = successType;
        }

        /// <summary>
        /// Leaves m_SuccessType at None, which is what makes Succeeded false.
        /// </summary>
        public AcceptSupplyResult(int supplyId, AcceptSupplyFailType failType, int requiredId)
        {
            m_SupplyInput = new SupplyInput { requiredId = requiredId, supplyId = supplyId };
            m_FailType = failType;
        }

        public bool Succeeded => m_SuccessType != AcceptSupplySuccessType.None;
    }
}
