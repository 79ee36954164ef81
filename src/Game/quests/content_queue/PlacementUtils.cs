namespace Marrowick.Game;

/// <summary>Checks whether a placement may show its content now.</summary>
public static class PlacementUtils
{
    /// <summary>Includes the limits that other windows share.</summary>
    private static readonly string[] s_OfferLimits = ["results", "to collect", "news", "offers"];

    public static Placement? FindWithName(IEnumerable<Placement>? placements, string name) =>
        placements?.FirstOrDefault(placement => placement.name == name);

    public static bool CanTriggerPlacement(Placement? placement, DateTime now) =>
        placement is { ignore: false } && placement.activeDateRange.IsActive(now)
        && !ArePlacementLimitsExceeded(placement.limits, now);

    /// <summary>Returns false for buttons of an event that is locked for the player.</summary>
    public static bool IsPlacementEnabled(Placement? placement) =>
        placement?.type != ContentType.HudItem
        || !LTEventInstanceVVE.vveHudItems.Contains(placement.name)
        || LTEventManager.IsVVEFeatureAvailable();

    public static bool ArePlacementLimitsExceeded(PlacementLimit?[]? limits, DateTime now)
    {
        foreach (var limit in limits ?? [])
        {
            if (ArePlacementLimitsExceeded(limit, now))
                return true;
        }
        return false;
    }

    /// <summary>Uses days in server time.</summary>
    public static bool ArePlacementLimitsExceeded(PlacementLimit? limit, DateTime now)
    {
        if (limit is null || LocalSaveManager.Instance.GetContentPlacementLimitState(limit.id) is not { } shown)
            return false;
        return limit.HasAllTimeLimit() && shown.numTimesShownEver >= limit.maxPlacementsEver
            || limit.HasDailyLimit() && shown.lastShownTime.Date == now.Date
            && shown.numTimesShownToday >= limit.maxPlacementsPerDay
            || limit.HasCooldown() && Math.Max((now - shown.lastShownTime).TotalSeconds, 0) < limit.cooldownInSeconds;
    }

    /// <summary>Applies limits to a popup without a placement.</summary>
    /// <param name="names">Names of limits in the configuration.</param>
    /// <returns>Whether it may be shown. If so, it has been counted.</returns>
    public static bool TryCount(DateTime now, params string[] names)
    {
        var limits = FindLimits(names);
        if (ArePlacementLimitsExceeded(limits, now))
            return false;
        UpdatePlacementLimits(limits, now);
        return true;
    }

    /// <summary>Counts an offer that only opens when no other window has, and then keeps all others away.</summary>
    /// <returns>False when it has to wait for another return to town.</returns>
    public static bool TryCountOffer(DateTime now) => TryCount(now, s_OfferLimits);

    /// <summary>Returns whether <see cref="TryCountOffer"/> would succeed.</summary>
    public static bool CanOffer(DateTime now) => !ArePlacementLimitsExceeded(FindOfferLimits(), now);

    /// <summary>Limits of an offer that only opens when no other window has.</summary>
    public static PlacementLimit[]? FindOfferLimits() => FindLimits(s_OfferLimits);

    public static void UpdatePlacementLimits(PlacementLimit?[]? limits, DateTime timeShown) =>
        LocalSaveManager.Instance.MarkContentPlacementLimitsAsShown(limits, timeShown);

    public static PlacementLimit[]? FindLimits(params string[] names) => StaticConfigController.Instance.Config?
        .contentPlacementLimits.Values.Where(limit => names.Contains(limit.name)).ToArray();
}
