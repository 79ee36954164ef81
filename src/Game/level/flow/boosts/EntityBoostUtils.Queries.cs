namespace Marrowick.Game;

public static partial class EntityBoostUtils
{
    /// <summary>Adds the boost to all recipients if it has one of the given effects.</summary>
    /// <returns>Whether it was new to any of them.</returns>
    public static bool TryAddActiveBoost(
        Boost boost, IReadOnlyCollection<GameEntity> recipients, IEnumerable<BoostEffect.Type> applicableTypes)
    {
        if (!boost.HasAnyEffect(applicableTypes))
            return false;
        var isNew = false;
        foreach (var recipient in recipients)
            isNew |= TryAddActiveBoost(recipient, boost);
        return isNew;
    }

    /// <summary>Returns whether the entity has the effect in any venue.</summary>
    public static bool HasEffect(GameEntity? entity, BoostEffect.Type type) =>
        entity is { hasActiveBoosts: true } && Boost.HasEffect(entity.activeBoosts.active, type);

    public static bool AnyEffectHasPositiveValue(
        IEnumerable<GameEntity> entities, BoostEffect.Type type, int venueId) =>
        entities.Any(entity => entity.hasActiveBoosts
            && Boost.AnyEffectHasPositiveValue(entity.activeBoosts.active, type, venueId));

    public static bool AnyEffectHasPositiveValueInSelectedVenue(
        IEnumerable<GameEntity> entities, BoostEffect.Type type) =>
        AnyEffectHasPositiveValue(entities, type, LevelSelectionController.Instance.GetSelectedVenueId(0));

    /// <summary>Returns the boost that the button sells.</summary>
    public static Boost? GetBoost(GameEntity? source) =>
        source is { hasItemQuantity: true } ? UseBoostSystem.GetBoostFromItem(source) : null;

    /// <param name="maxInapplicableValue">The effect's value must be greater than this.</param>
    public static bool AppliesEffect(
        GameEntity boostEntity, int venueId, BoostEffect.Type type, int maxInapplicableValue) =>
        GetBoost(boostEntity)?.GetEffect(type, venueId) is { } effect
        && effect.GetValue(venueId) > maxInapplicableValue;

    /// <summary>Uses up one boost.</summary>
    /// <returns>Effects in this venue; null if there are none, in which case the boost is not used up.</returns>
    public static List<BoostEffect>? ConsumeBoost(
        GameEntity? source, int venueId, LevelPackageConsumer<Boost> consumer)
    {
        if (GetBoost(source) is not { } boost || boost.GetEffects(venueId) is not { Count: > 0 } effects)
            return null;
        consumer.ConsumeItem(boost);
        StationUtils.CountUse(source);
        return effects;
    }
}
