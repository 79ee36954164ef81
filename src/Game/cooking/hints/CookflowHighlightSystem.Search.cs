using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Searches from the dish a guest wants back to a step that can be done for it now.</summary>
public sealed partial class CookflowHighlightSystem
{
    private readonly Group<GameEntity> m_Customers =
        contexts.game.GetGroup(GameMatcher.AllOf(GameMatcher.CustomerParty, GameMatcher.CustomerState));

    private readonly Group<GameEntity> m_Trays = contexts.game.GetGroup(GameMatcher.OrderCollectorStation);
    private readonly Group<GameEntity> m_Supplies = contexts.game.GetGroup(GameMatcher.Supply);
    private readonly Group<GameEntity> m_Highlights = contexts.game.GetGroup(GameMatcher.CookflowHighlightAnim);
    private readonly ActiveBoostEffects m_Boosts = new(contexts.game);
    private readonly HashSet<int> m_NoHighlightSupplyIds = [];
    private readonly List<CookflowHighlightAnimComponent> m_GenerallyApplicableHighlightAnims = new(32);
    private readonly List<CookflowHighlightAnimComponent> m_SupplyApplicableHighlightAnims = new(8);

    /// <summary>Visited steps, each with the dish it was searched for.</summary>
    private readonly HashSet<(int SupplyId, int RootId)> m_Searched = [];

    public void TriggerHighlight()
    {
        m_TimeUntilHighlight = 0;
        var customers = m_Customers.GetEntities()
            .Where(static customer => CustomerServicePointUtils.IsCustomerServable(customer, false))
            .OrderBy(customer => EntityHappinessUtils.GetHappinessPercentForCustomer(customer, m_Context, 0))
            .ToArray();
        if (customers.Length == 0)
            return;
        var supplies = m_Supplies.GetEntities().Where(IsInVenue)
            .Select(static entity => new VenueSupply(entity, entity.supply.config!)).ToList();
        ListUtils.Shuffle(supplies);
        m_GenerallyApplicableHighlightAnims.Clear();
        m_GenerallyApplicableHighlightAnims.AddRange(
            m_Highlights.GetEntities().Select(static entity => entity.cookflowHighlightAnim)
                .Where(highlight => IsApplicable(highlight) && KitchenSteps.IsUseful(m_Context, StationOf(highlight))));
        FindSuppliesUnderWay();
        foreach (var customer in customers)
        {
            var requests = new List<GameEntity>();
            CustomerRequestLayoutUtils.GetCurrentRequestsFromStation(
                CustomerUtils.GetStation(customer, m_Context) ?? customer, m_Context, requests);
            var ids = requests.ConvertAll(EntitySupplyUtils.GetSupplyId);
            FindGathered(customer).ForEach(id => ids.Remove(id));
            ids.RemoveAll(m_NoHighlightSupplyIds.Contains);
            while (ids.Count > 0)
            {
                m_Searched.Clear();
                var id = RemoveRandomId(ids);
                if (TryHighlightRecipeComponents(GetSupply(id), id, supplies, customer))
                    return;
            }
        }
    }

    public bool TryHighlightRecipeComponents(
        Supply? supply, int rootRequestedSupplyId, List<VenueSupply> venueSupplies, GameEntity customerEnt)
    {
        if (supply is null || m_NoHighlightSupplyIds.Contains(supply.id)
            || !m_Searched.Add((supply.id, rootRequestedSupplyId)))
            return false;
        if (TryHighlightSupplyIdInVenue(supply.id, rootRequestedSupplyId, venueSupplies, customerEnt))
            return true;
        if (supply.composition.Length == 0)
            return false;

        var parts = supply.composition.ToHashSet();
        var steps = venueSupplies.FindAll(
            made => made.config.composition.Length > 0 && parts.IsSupersetOf(made.config.composition));
        var highlights = new List<CookflowHighlightAnimComponent>();
        foreach (var made in steps)
        {
            GetHighlightsForSupplyIdInVenue(
                made.config.id, rootRequestedSupplyId, venueSupplies, m_SupplyApplicableHighlightAnims);
            highlights.AddRange(m_SupplyApplicableHighlightAnims);
        }
        if (ActivateHighestPriorityHighlightAnim(highlights, customerEnt))
            return true;
        foreach (var made in steps)
        {
            if (parts.IsSupersetOf(made.config.composition))
                parts.ExceptWith(made.config.composition);
        }
        return parts.Any(part =>
                TryHighlightRecipeComponents(GetSupply(part), rootRequestedSupplyId, venueSupplies, customerEnt))
            || (GetSupply(rootRequestedSupplyId)?.composition ?? []).Any(part =>
                TryHighlightRecipeComponents(supply, part, venueSupplies, customerEnt));
    }

    public bool TryHighlightSupplyIdInVenue(
        int supplyId, int rootRequestedSupplyId, List<VenueSupply> venueSupplies, GameEntity customerEnt)
    {
        GetHighlightsForSupplyIdInVenue(
            supplyId, rootRequestedSupplyId, venueSupplies, m_SupplyApplicableHighlightAnims);
        return ActivateHighestPriorityHighlightAnim(m_SupplyApplicableHighlightAnims, customerEnt);
    }

    public void GetHighlightsForSupplyIdInVenue(
        int supplyId, int rootRequestedSupplyId, List<VenueSupply> venueSupplies,
        List<CookflowHighlightAnimComponent> highlightsOut)
    {
        highlightsOut.Clear();
        var fitting = m_GenerallyApplicableHighlightAnims.FindAll(highlight =>
            (supplyId == rootRequestedSupplyId || !highlight.onlyForCompleteSupplyOrder)
            && (highlight.supplyIds is not { Length: > 0 } ids || ids.Contains(supplyId)));
        foreach (var supply in venueSupplies.Where(supply => supply.config.id == supplyId))
            highlightsOut.AddRange(fitting.Where(highlight => MayPointAt(highlight, supply.entity)));
        highlightsOut.AddRange(fitting.Where(static highlight => MayPointAt(highlight, null)));
    }

    public bool ActivateHighestPriorityHighlightAnim(
        List<CookflowHighlightAnimComponent> highlightAnims, GameEntity customerEnt)
    {
        if (highlightAnims.Count == 0)
            return false;
        ActivateHighlightAnim(highlightAnims.MaxBy(static highlight => highlight.priority)!, customerEnt);
        return true;
    }

    public void ActivateHighlightAnim(CookflowHighlightAnimComponent highlightAnim, GameEntity customerEnt)
    {
        m_CurHighlightAnim = highlightAnim;
        Show(true);
        (m_HintCustPartyEntityId, m_HintCustPartyInstanceId) =
            (customerEnt.id.value, customerEnt.customerParty.instanceId);
    }

    private static Supply? GetSupply(int id) => StaticConfigController.Instance.GetSupplyById(id);

    private static int RemoveRandomId(List<int> ids)
    {
        var index = Runtime.Random.Range(0, ids.Count - 1);
        var id = ids[index];
        ids[index] = ids[^1];
        ids.RemoveAt(ids.Count - 1);
        return id;
    }

    private static bool MayPointAt(CookflowHighlightAnimComponent highlight, GameEntity? supply)
    {
        if (highlight.restrictToChildrenOf is not { Length: > 0 } places)
            return true;
        for (var shown = GameEntityLink.GetLinkedGameObject(supply); shown != null; shown = shown.Parent)
        {
            if (places.Contains(shown.Transform))
                return true;
        }
        return false;
    }

    /// <summary>A ring is part of its station's template.</summary>
    private static GameEntity? StationOf(CookflowHighlightAnimComponent highlight) =>
        highlight.animator == null ? null : GameEntityLink.GetLinkedEntity(highlight.animator.SceneObject.Parent);

    private static bool IsProcessing(GameEntity entity) => entity is
    {
        hasStationState: true,
        stationState.value: StationState.Processing or StationState.Transferring or StationState.Holding,
    };

    private bool IsInVenue(GameEntity entity) =>
        SupplyUtils.HasConfig(entity) && !entity.hasRequest
        && GameNodeUtils.FindInParents(entity, m_Context, CustomerStationUtils.HasLayoutList) is null;

    private bool IsApplicable(CookflowHighlightAnimComponent highlight) =>
        highlight.haveQuantityFilter is null or { hasQuantity: true, quantity.amount: > 0 }
        && !Array.Exists(highlight.disableWhenBoostEffectsActive ?? [], m_Boosts.IsEffectActive)
        && highlight.disableWhenTimerOnStationIsActive is not { hasTimeRemaining: true };

    /// <summary>Returns the dishes that already lie on the guest's tray.</summary>
    private List<int> FindGathered(GameEntity customer)
    {
        var gathered = new List<int>();
        var tray = Array.Find(m_Trays.GetEntities(), tray =>
            OrderCollectorStationUtils.GetOrderCollectorStationTargetCustomer(tray) == customer);
        if (tray is not null)
            OrderCollectorStationUtils.GetStationSupplyIds(m_Context, tray, gathered);
        return gathered;
    }

    /// <summary>
    /// Finds supplies that need no hint: the cook has a ticket for them, or they are flying or being processed. The same
    /// holds for what they become.
    /// </summary>
    private void FindSuppliesUnderWay()
    {
        m_NoHighlightSupplyIds.Clear();
        foreach (var supply in m_Supplies.GetEntities())
        {
            var station = supply.hasRequest ? null : GameNodeUtils.FindInParents(supply, m_Context, IsProcessing);
            if (supply.isTicketRequest || supply.hasFlyTo || station is not null)
                m_NoHighlightSupplyIds.Add(EntitySupplyUtils.GetSupplyId(supply));
            if (station is { hasModStation: true })
                m_NoHighlightSupplyIds.Add(station.modStation.currentAction.modId);
        }
    }

    public readonly record struct VenueSupply(GameEntity entity, Supply config)
    {
        public override string ToString() => $"SupplyId: {config.id} EntityId: {entity.id.value}";
    }
}
