namespace Marrowick.Game;

/// <summary>Whether a placement may show its content now.</summary>
public static class PlacementUtils
{
    /// <summary>The limits that most placements share. Each lets one window through at a return to town.</summary>
    private static readonly string[] s_Lanes = ["to collect", "news"];

    public static Placement? FindWithName(IEnumerable<Placement>? placements, string name) =>
        placements?.FirstOrDefault(placement => placement.name == name);

    public static bool CanTriggerPlacement(Placement? placement, DateTime now) =>
        placement is { ignore: false } && placement.activeDateRange.IsActive(now)
        && !ArePlacementLimitsExceeded(placement.limits, now);

    /// <summary>False for buttons of an event that the player cannot take part in yet.</summary>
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

    /// <summary>Days are those of the server.</summary>
    public static bool ArePlacementLimitsExceeded(PlacementLimit? limit, DateTime now)
    {
        if (limit is null || LocalSaveManager.Instance.GetContentPlacementLimitState(limit.id) is not { } shown)
            return false;
        return limit.HasAllTimeLimit() && shown.numTimesShownEver >= limit.maxPlacementsEver
            || limit.HasDailyLimit() && shown.lastShownTime.Date == now.Date
            && shown.numTimesShownToday >= limit.maxPlacementsPerDay
            || limit.HasCooldown() && Math.Max((now - shown.lastShownTime).TotalSeconds, 0) < limit.cooldownInSeconds;
    }

    /// <summary>For what comes up without a placement, but is not to come on top of those.</summary>
    /// <param name="names">Of limits in the configuration.</param>
    /// <returns>Whether it may come now. Then it has been counted.</returns>
    public static bool TryCount(DateTime now, params string[] names)
    {
        var limits = StaticConfigController.Instance.Config?.contentPlacementLimits.Values
            .Where(limit => names.Contains(limit.name)).ToArray();
        if (ArePlacementLimitsExceeded(limits, now))
            return false;
        UpdatePlacementLimits(limits, now);
        return true;
    }

    /// <summary>
    /// For a window that comes in any case, and without a placement: one of those that have one waits for the next return.
    /// </summary>
    public static void CountInFreeLane(DateTime now)
    {
        foreach (var lane in s_Lanes)
        {
            if (TryCount(now, lane))
                return;
        }
    }

    /// <summary>For a window that waits for a return to town at which nothing else has come.</summary>
    /// <returns>Whether it may come now. Then nothing else does.</returns>
    public static bool TryCountInAllLanes(DateTime now) => TryCount(now, s_Lanes);

    public static void UpdatePlacementLimits(PlacementLimit?[]? limits, DateTime timeShown) =>
        LocalSaveManager.Instance.MarkContentPlacementLimitsAsShown(limits, timeShown);
}
