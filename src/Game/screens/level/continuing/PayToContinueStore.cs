namespace Marrowick.Game;

/// <summary>Price of continuing the current level, as last reported by the server, and its purchase.</summary>
public sealed class PayToContinueStore
{
    public bool ContinueAvailable { get; private set; }

    /// <summary>Whether the player can continue by watching an ad.</summary>
    public bool AdContinueAvailable { get; private set; }

    public Cost? ContinueCost { get; private set; }

    /// <summary>Response to the last purchase.</summary>
    public LevelContinueResponse? ContinueResponse { get; private set; }

    public static bool IsAdAllowed =>
        VeskaAdsManager.Instance.AdAllowedForPlacement(VeskaAdsManager.AdPlacement.kAdPlacementCookingContinue)
            == VeskaAdsManager.AdPermission.kAdPermission_Allowed;

    public bool CanAffordContinue =>
        ContinueCost is { components.Length: > 0 } cost && PlayerDataUtils.CanAffordCost(cost);

    public void OnVenueLevelLoaded()
    {
        var start = LevelConfigController.Instance.CurrentStartResponse;
        (ContinueAvailable, AdContinueAvailable, ContinueCost) =
            (start?.ContinueAvailable ?? false, start?.AdContinueAvailable ?? false, start?.PayToContinueCost);
    }

    /// <summary>
    /// Buys and uses a continue. The server takes a ticket if the player has one, otherwise the price.
    /// </summary>
    /// <param name="callback">Receives whether the level can continue.</param>
    public void OptionallyPurchaseAndUseContinue(Action<bool>? callback)
    {
        var stats = LevelOutroController.Instance.PTCController.PayToContinueTracker.GetStatsAtTimeOfContinue();
        SessionManager.Instance.ApiRequest(new LevelContinueRequest(
            stats,
            isPurchase: true,
            (_, answer) =>
            {
                ContinueResponse = answer as LevelContinueResponse;
                if (ContinueResponse is not null)
                    Take(ContinueResponse);
                InvokeUtils.ProtectedInvoke(callback, ContinueResponse is not null);
            },
            (_, _, _) => InvokeUtils.ProtectedInvoke(callback, false)));
    }

    private void Take(LevelContinueResponse answer)
    {
        (ContinueAvailable, AdContinueAvailable, ContinueCost) =
            (answer.ContinueAvailable, answer.AdContinueAvailable, answer.PayToContinueCost);
        var player = PlayerDataController.Instance;
        player.PayCosts(answer.Costs);
        player.DeductItemsFromCachedInventory(answer.Costs);
    }
}
