/*
 * Answers questions about composition, the array of part ids in a supply's config. CompositionOf
 * reads one level, while BaseSuppliesOf descends until it meets supplies without parts, so the
 * config must not contain a cycle. FindMissingIngredientIdFromSelectedEntity collects deliveries
 * and open requests, FindMissingIngredientIdFromSelectedDelivery goes through the requests, and
 * FindFirstMissingRequest compares one request with one delivery. In that chain kNone means that
 * there is nothing to add.
 */
namespace Marrowick.Game;

/// <summary>Composite supplies, which consist of others. Base supplies have no parts.</summary>
public static partial class SupplyUtils
{
    /// <summary>
    /// Negative ids such as kNone are turned away before the lookup. An unknown id has an empty
    /// composition and so gives false.
    /// </summary>
    public static bool IsCompositeSupply(int supplyId) => supplyId >= 0 && CompositionOf(supplyId, Config).Length > 0;

    public static bool CompositionContains(int supplyId, int compositionId) =>
        CompositionOf(supplyId, Config).Contains(compositionId);

    /// <summary>
    /// Looks at direct parts only. If 9 consists of [5, 6] and 5 consists of [1, 2], then 5 is
    /// found in 9 but 1 is not; IsIngredientOfComposite gives the opposite answers.
    /// </summary>
    public static bool IsNonRecursiveIngredientOfAnyComposite(
        int ingredientId, IEnumerable<int> compositeIds, StaticConfigController? configs = null) =>
        compositeIds.Any(id => CompositionOf(id, configs ?? Config).Contains(ingredientId));

    /// <summary>
    /// Adds to the caller's set without clearing it, so results of several calls can be gathered. A
    /// base supply adds its own id, an unknown id adds nothing.
    /// </summary>
    public static void AddBaseSupplyIdsForSupplyId(
        int supplyId, HashSet<int> baseSupplyIds, StaticConfigController? configs = null) =>
        baseSupplyIds.UnionWith(BaseSuppliesOf(supplyId, configs ?? Config).Select(supply => supply.id));

    /// <summary>
    /// Returns whether the ingredient is the composite itself or one of its base supplies. Intermediate composites do
    /// not count.
    /// </summary>
    public static bool IsIngredientOfComposite(
        int ingredientId, int compositeId, StaticConfigController? configs = null) =>
        ingredientId == compositeId
        || BaseSuppliesOf(compositeId, configs ?? Config).Any(supply => supply.id == ingredientId);

    /// <param name="strictOrdering">True if the composite must start with the supply.</param>
    public static bool SupplyIsSubsetOfCompositeSupply(Supply supply, Supply compositeSupply, bool strictOrdering)
    {
        var whole = compositeSupply.composition;
        if (whole.Length == 0)
        {
            DebugUtils.LogError("SupplyIsSubsetOfCompositeSupply: Composite supply had empty composition!");
            return false;
        }
        // A base supply stands for itself as a single part. With a whole of [1, 2, 3], the parts
        // [2, 3] pass the loose test but fail the strict one, which needs the same ids from the
        // start, such as [1, 2]. The loose test ignores order and repeats.
        var parts = supply.composition.Length > 0 ? supply.composition : [supply.id];
        return strictOrdering ? whole.AsSpan().StartsWith(parts) : parts.All(whole.Contains);
    }

    /// <summary>
    /// Compares a supply with a request. Guests accept one ingredient too many or too few, but comment on it.
    /// </summary>
    public static SupplyMatchResult CheckSupplyMatchesRequest(int supplyId, int requestSupplyId)
    {
        if (supplyId == requestSupplyId)
            return new SupplyMatchResult { isExactMatch = true };
        // Helper orders are met only by the exact id above. Equal lengths are refused too, so a
        // supply with one ingredient swapped for another is no match.
        if (Config.GetSupplyById(supplyId) is not { } delivered
            || Config.GetSupplyById(requestSupplyId) is not { isHelperOrder: false } requested
            || delivered.composition.Length == requested.composition.Length)
            return default;

        var (more, less, remark) = delivered.composition.Length < requested.composition.Length
            ? (requested, delivered, "LOC_CUSTOMER_MISSING_INGREDIENT")
            : (delivered, requested, "LOC_CUSTOMER_UNWANTED_INGREDIENT");
        // Adding less.id lets a base supply, whose composition is empty, count as its own part.
        // For a request of [1, 2], delivering base supply 1 leaves [2], a single difference, so
        // the guest accepts it; delivering base supply 3 leaves [1, 2] and is refused.
        if (more.composition.Except([.. less.composition, less.id]).ToArray() is not [var difference]
            || Config.GetSupplyById(difference) is not { } ingredient)
            return default;
        return new SupplyMatchResult
        {
            isSufficientMatch = true,
            happinessLevelChange = -1,
            feedbackString = StringManager.Instance.FormatString(remark, [ingredient.locIdName]),
        };
    }

    /// <summary>
    /// Returns the next ingredient to add at the selected station, so that the supply matches a request.
    /// </summary>
    public static int FindMissingIngredientIdFromSelectedEntity(
        GameContext context, IEnumerable<GameEntity> requesterEntities,
        IEnumerable<GameEntity> availableDeliveryEntities, GameEntity selectedDeliveryEntity)
    {
        // The index passed on refers to this list, not to the entities, because stations without a
        // supply are left out of it. If the selected entity holds nothing, or its supply is not
        // among the deliveries, the result is kNone.
        var deliveries = GetFirstComposableSupplyFromEachStation(context, availableDeliveryEntities);
        var selected = GetFirstComposableSupplyFromEachStation(context, [selectedDeliveryEntity]);
        var requests = new List<Supply>();
        CustomerRequestLayoutUtils.GetPendingComposableSupplyRequests(context, requesterEntities, requests);
        return selected is [var supply] && deliveries.IndexOf(supply) is >= 0 and var index
            ? FindMissingIngredientIdFromSelectedDelivery(requests, deliveries, index)
            : kNone;
    }

    public static List<Supply> GetFirstComposableSupplyFromEachStation(
        GameContext context, IEnumerable<GameEntity> stations) =>
    [
        .. stations.Select(station => GetConfig(GameNodeUtils.FindFirst(station, context, StationUtils.HasSupply)))
            .OfType<Supply>(),
    ];

    /// <summary>
    /// Returns the next missing ingredient. Requests that another delivery already fulfils are ignored.
    /// </summary>
    public static int FindMissingIngredientIdFromSelectedDelivery(
        IEnumerable<Supply> requests, IReadOnlyList<Supply> deliveries, int selectedIndex)
    {
        var selected = deliveries[selectedIndex];
        // Leaves out the selected delivery by position, not by value. If two deliveries hold the
        // same supply, the one that is not selected still covers a request for it.
        var others = deliveries.Where((_, index) => index != selectedIndex);
        foreach (var request in requests.Where(request => !others.Contains(request)))
        {
            var missing = FindFirstMissingRequest(request.composition, selected.composition, selected.id);
            // The second try treats the delivery as one finished part instead of its ingredients.
            // For a request of [5, 6] and a delivery 5 made of [1, 2], the first try fails because
            // 1 is not requested, while the second finds 5 and returns 6.
            if (missing == kNone)
                missing = FindFirstMissingRequest(request.composition, [selected.id], selected.id);
            if (missing != kNone)
                return missing;
        }
        return kNone;
    }

    /// <summary>
    /// Returns kNone both when nothing is missing and when the delivery has a part that the request
    /// lacks, since adding more could not make it fit. For a request of [1, 2], a delivery of [1]
    /// gives 2 and a delivery of [1, 3] gives kNone.
    /// </summary>
    public static int FindFirstMissingRequest(int[] requestComposition, int[] deliveryComposition, int deliverySupplyId)
    {
        if (deliveryComposition.Length == 0)
            return FindNextMissingElement(deliverySupplyId, requestComposition, kNone);
        return deliveryComposition.All(requestComposition.Contains)
            ? FindFirstMissingElement(deliveryComposition, requestComposition, kNone)
            : kNone;
    }

    public static int FindNextMissingElement(int deliveryElement, int[] requiredElements, int resultIfNoneAreMissing) =>
        requiredElements.Contains(deliveryElement)
            ? FindFirstMissingElement([deliveryElement], requiredElements, resultIfNoneAreMissing)
            : resultIfNoneAreMissing;

    /// <summary>
    /// The order of requiredElements decides which missing element is returned. Repeats are not
    /// counted: with [1] to search and [1, 1] required, nothing is missing.
    /// </summary>
    public static int FindFirstMissingElement(
        int[] elementsToSearch, int[] requiredElements, int resultIfNoneAreMissing) =>
        requiredElements.FirstOrDefault(element => !elementsToSearch.Contains(element), resultIfNoneAreMissing);

    /// <summary>
    /// An unknown id yields an empty array, just as a base supply does, so callers that must tell
    /// them apart have to look up the supply itself.
    /// </summary>
    private static int[] CompositionOf(int supplyId, StaticConfigController configs) =>
        configs.GetSupplyById(supplyId)?.composition ?? [];

    /// <summary>Returns the base supplies in depth-first order.</summary>
    private static IEnumerable<Supply> BaseSuppliesOf(int supplyId, StaticConfigController configs) =>
        configs.GetSupplyById(supplyId) switch
        {
            null => [],
            { composition: [] } supply => [supply],
            var composite => composite.composition.SelectMany(id => BaseSuppliesOf(id, configs)),
        };

    public struct SupplyMatchResult
    {
        /// <summary>True when the supply is accepted although it is not exactly what was ordered.</summary>
        public bool isSufficientMatch;
        /// <summary>
        /// Never set together with isSufficientMatch by CheckSupplyMatchesRequest, so a caller that
        /// accepts both outcomes must test both flags. The default value, with neither set, means
        /// no match.
        /// </summary>
        public bool isExactMatch;
        public int happinessLevelChange;

        /// <summary>Comment of the guest on the difference.</summary>
        public string? feedbackString;
    }
}
