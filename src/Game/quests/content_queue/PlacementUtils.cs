namespace Marrowick.Game;

/// <summary>Whether a placement may show its content now.</summary>
public static class PlacementUtils
{
    public static Placement? FindWithName(IEnumerable<Placement>? placements, string name) =>
        placements?.FirstOrDefault(placement => placement.name == name);

    /// <summary>False for buttons of an event that the player cannot take part in yet.</summary>
    public static bool IsPlacementEnabled(Placement placement) =>
        placement.type != ContentType.HudItem
        || !LTEventInstanceVVE.vveHudItems.Contains(placement.name)
        || LTEventManager.IsVVEFeatureAvailable();

    public static bool ArePlacementLimitsExceeded(IEnumerable<PlacementLimit?>? limits, DateTime now) =>
        limits is not null && limits.OfType<PlacementLimit>().Any(limit => IsExceeded(limit, now));

    public static void UpdatePlacementLimits(IReadOnlyCollection<PlacementLimit?>? limits, DateTime timeShown) =>
        LocalSaveManager.Instance.MarkContentPlacementLimitsAsShown(limits, timeShown);

    private static bool IsExceeded(PlacementLimit limit, DateTime now)
    {
        if (LocalSaveManager.Instance.GetContentPlacementLimitState(limit.id) is not { } shown)
            return false;
        return limit.HasAllTimeLimit() && shown.numTimesShownEver >= limit.maxPlacementsEver
            || limit.HasDailyLimit() && shown.lastShownTime.Date == now.Date
            && shown.numTimesShownToday >= limit.maxPlacementsPerDay
            || limit.HasCooldown() && (now - shown.lastShownTime).TotalSeconds < limit.cooldownInSeconds;
    }
}
