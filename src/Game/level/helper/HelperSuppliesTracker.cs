using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Ensures that the helper's dishes remain sufficient for all orders when ingredients are combined. Id lists contain an
/// id once per unit.
/// </summary>
public sealed class HelperSuppliesTracker(GameContext context)
{
    private const string CountsDiffer =
        "AreHelperSuppliesValidForRequests: Expected number of helper supplies in circulation to match number of "
        + "helper supplies requested.";

    private readonly Group<GameEntity> m_Supplies =
        context.GetGroup(GameMatcher.AllOf(GameMatcher.Supply, GameMatcher.Node).NoneOf(GameMatcher.Request));

    private readonly Group<GameEntity> m_RequestLayouts =
        context.GetGroup(GameMatcher.AllOf(GameMatcher.CustomerRequestLayoutList, GameMatcher.RequestList));

    /// <summary>
    /// Works like <see cref="StationUtils.TryPrepareRecipe"/>, but skips recipes that would use up a dish somebody else
    /// is waiting for.
    /// </summary>
    public bool TryPrepareAllowedRecipes(
        StationRecipe[] recipes, int[] requestIds, int[] inputIds, bool inPlace, out int outputId)
    {
        var isRestricted =
            Array.Exists(recipes, recipe => recipe.ingredients.Length > 0 && SupplyUtils.IsHelperOrder(recipe.supplyId))
            && Array.Exists(inputIds, SupplyUtils.IsHelperOrder);
        var allowed = new List<StationRecipe>(recipes);
        if (isRestricted)
            RemoveProhibitedRecipes(allowed, inputIds);
        var isPrepared = StationUtils.TryPrepareRecipe([.. allowed], requestIds, inputIds, inPlace, out outputId);
        // Without the ingredient, the station itself names it.
        if (allowed.Count < recipes.Length && !isPrepared)
            HelperUtils.AddSpeechBubble(context, "HelperOrderWrongStep");
        return isPrepared;
    }

    /// <param name="supplyIds">A composite that is no longer wanted. Receives the ids of its ingredients that can be
    /// removed.</param>
    /// <param name="alsoUnwanted">Other supplies that were made for nobody and are still there.</param>
    public void AddConstituentSupplyIdsForPossibleRemoval(List<int> supplyIds, List<int>? alsoUnwanted = null)
    {
        if (supplyIds is not [var compositeId])
        {
            DebugUtils.LogError("HelperSuppliesTracker.AddConstituentSupplyIdsForPossibleRemoval: "
                + "Expected list to contain 1 element.");
            return;
        }
        if (!SupplyUtils.IsCompositeSupply(compositeId))
        {
            DebugUtils.LogError("HelperSuppliesTracker.AddConstituentSupplyIdsForPossibleRemoval: "
                + "Expected composite supply.");
            return;
        }
        var (requests, supplies) = (new List<int>(), new List<int>());
        GetPendingHelperRequests(requests);
        GetHelperSuppliesInCirculation(supplies);
        requests.AddRange(alsoUnwanted?.Where(SupplyUtils.IsHelperOrder) ?? []);
        foreach (var id in supplies)
        {
            if (supplyIds.Contains(id) || !BeginsWith(compositeId, id))
                continue;
            var rest = new List<int>(supplies);
            rest.Remove(id);
            // At closing time nothing is ordered any more, whatever is left.
            if (requests.Count == 0 || AreHelperSuppliesValidForRequests(rest, [.. requests]))
                supplyIds.Add(id);
        }
    }

    public void GetPendingHelperRequests(List<int> supplyIds)
    {
        supplyIds.Clear();
        foreach (var layout in m_RequestLayouts.GetEntities())
            AddUnits(CustomerRequestLayoutUtils.GetAllPendingSupplyRequestsFromLayoutList(layout, context), supplyIds);
    }

    /// <summary>Adds the helper's supplies, including those still being made.</summary>
    public void GetHelperSuppliesInCirculation(List<int> supplyIds) => AddUnits(m_Supplies.GetEntities(), supplyIds);

    public void RemoveProhibitedRecipes(List<StationRecipe> recipes, int[] inputIds)
    {
        var (requests, supplies) = (new List<int>(), new List<int>());
        GetPendingHelperRequests(requests);
        GetHelperSuppliesInCirculation(supplies);
        recipes.RemoveAll(recipe =>
        {
            if (!SupplyUtils.IsHelperOrder(recipe.supplyId)
                || !StationUtils.HasRequiredInputs(recipe.ingredients, inputIds))
                return false;
            var then = new List<int>(supplies);
            foreach (var ingredient in recipe.ingredients)
                then.Remove(ingredient);
            then.Add(recipe.supplyId);
            return !AreHelperSuppliesValidForRequests(then, [.. requests]);
        });
    }

    /// <summary>Returns whether the supplies cover all requests. Modifies both lists.</summary>
    public static bool AreHelperSuppliesValidForRequests(List<int> supplyIds, List<int> requestedSupplyIds)
    {
        if (supplyIds.Count != requestedSupplyIds.Count)
        {
            // Expected for a moment after a guest with a pending helper order has left.
            Log.Warning(CountsDiffer);
            return true;
        }
        for (var i = supplyIds.Count - 1; i >= 0; i--)
        {
            if (requestedSupplyIds.LastIndexOf(supplyIds[i]) is not (>= 0 and var match))
                continue;
            requestedSupplyIds.RemoveAt(match);
            supplyIds.RemoveAt(i);
        }
        return supplyIds.Count == 0
            || MatchSuppliesToCompositeRequestsRecursive(supplyIds, requestedSupplyIds, 0, supplyIds.Count);
    }

    /// <summary>Tries all orders of the supplies from the index on.</summary>
    public static bool MatchSuppliesToCompositeRequestsRecursive(
        List<int> supplyIds, List<int> requestedSupplyIds, int index, int count)
    {
        if (index + 1 >= count)
            return MatchSuppliesToCompositeRequestsInOrder(supplyIds, requestedSupplyIds, count);
        for (var i = index; i < count; i++)
        {
            // Skip duplicates that were already tried at this position, and supplies that do not fit here.
            if (supplyIds.IndexOf(supplyIds[i], index, i - index) >= 0
                || !CanBecome(supplyIds[i], requestedSupplyIds[index]))
                continue;
            (supplyIds[index], supplyIds[i]) = (supplyIds[i], supplyIds[index]);
            var isMatch = MatchSuppliesToCompositeRequestsRecursive(supplyIds, requestedSupplyIds, index + 1, count);
            (supplyIds[index], supplyIds[i]) = (supplyIds[i], supplyIds[index]);
            if (isMatch)
                return true;
        }
        return false;
    }

    public static bool MatchSuppliesToCompositeRequestsInOrder(
        List<int> supplyIds, List<int> requestedSupplyIds, int count)
    {
        for (var i = 0; i < count; i++)
        {
            if (!CanBecome(supplyIds[i], requestedSupplyIds[i]))
                return false;
        }
        return true;
    }

    private static bool CanBecome(int supplyId, int requestedId) =>
        SupplyUtils.IsCompositeSupply(requestedId) && BeginsWith(requestedId, supplyId);

    private static bool BeginsWith(int compositeId, int supplyId) =>
        StaticConfigController.Instance.GetSupplyById(compositeId) is { } composite
        && StaticConfigController.Instance.GetSupplyById(supplyId) is { } supply
        && SupplyUtils.SupplyIsSubsetOfCompositeSupply(supply, composite, strictOrdering: true);

    private static void AddUnits(IEnumerable<GameEntity> entities, List<int> supplyIds)
    {
        foreach (var entity in entities)
        {
            var id = EntitySupplyUtils.GetSupplyId(entity);
            if (SupplyUtils.IsHelperOrder(id))
                supplyIds.AddRange(Enumerable.Repeat(id, Math.Max(SupplyUtils.GetUnits(entity), 0)));
        }
    }
}
