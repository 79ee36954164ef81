namespace Marrowick.Game;

/// <summary>Active boosts of an entity. The component is replaced whenever the list changes.</summary>
public static partial class EntityBoostUtils
{
    /// <returns>Whether the boost was new.</returns>
    public static bool TryAddActiveBoost(GameEntity? entity, Boost boost)
    {
        var active = entity is { hasActiveBoosts: true } ? entity.activeBoosts.active : [];
        if (entity is null || active.Contains(boost))
            return false;
        active.Add(boost);
        entity.ReplaceActiveBoosts(active);
        return true;
    }

    /// <returns>Whether the boost was active.</returns>
    public static bool TryRemoveActiveBoost(GameEntity? entity, Boost boost)
    {
        if (entity is not { hasActiveBoosts: true })
            return false;
        var active = entity.activeBoosts.active;
        var wasLowered = LowersHappiness(active);
        if (!active.Remove(boost))
            return false;
        if (active.Count == 0)
            entity.RemoveActiveBoosts();
        else
            entity.ReplaceActiveBoosts(active);
        if (wasLowered && !LowersHappiness(active))
            EntityLowerHappinessUtils.EndMeterAnim(entity);
        return true;
    }

    /// <summary>Returns the value that differs most from the centre, for the selected venue.</summary>
    public static int GetExtremeValue(IEnumerable<Boost>? boosts, BoostEffect.Type effectType, int centerValue) =>
        Boost.GetExtremeValue(
            boosts, effectType, Math.Max(LevelSelectionController.Instance.GetSelectedVenueId(), 0), centerValue);

    internal static bool LowersHappiness(List<Boost> boosts) =>
        GetExtremeValue(boosts, BoostEffect.Type.SetHappinessPercent, 0) < 0;
}
