using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Which entities are within reach of which areas. Lists that it answers hold good until it is asked again.
/// </summary>
public sealed class EntityAreaOfEffectBooster : ASingleton<EntityAreaOfEffectBooster>
{
    private readonly List<AreaOfEffectBoostComponent> m_Areas = [];

    private static GameContext Context => Contexts.sharedInstance.game;

    private static AreaOfEffectBooster Areas => AreaOfEffectBooster.Instance;

    /// <summary>It reaches from the member's table, and nobody there. A member has one area at most.</summary>
    public void AddAreaExcludingStation(GameEntity member, AreaOfEffectBoostComponent? area, GameContext context)
    {
        if (area is null)
            return;
        if (member.hasAreaOfEffectBoost)
        {
            Areas.Destroy(area);
            return;
        }
        var place = CustomerStationUtils.GetStationElseCustomerTransform(member, context);
        if (place != null)
        {
            area.source = place;
            if (!area.excludedRoots.Contains(place))
                area.excludedRoots.Add(place);
        }
        member.AddComponent(GameComponentsLookup.AreaOfEffectBoost, area);
    }

    /// <summary>Whether the other lies below whom this one belongs to, or this one below the other.</summary>
    public bool FoundEntityInOwnersInChildren(GameEntity ownedEntity, int targetEntityId, GameContext context) =>
        ownedEntity.hasOwnerEntity && GameNodeUtils.FoundAnyParentWithId(
            context.GetEntityWithId(targetEntityId), context, ownedEntity.ownerEntity.ownerEntityId)
        || GameNodeUtils.FoundAnyParentWithId(ownedEntity, context, targetEntityId);

    /// <summary>Nobody is reached by his own.</summary>
    public List<AreaOfEffectBoostComponent> GetAreasExcludingSource(GameEntity entity)
    {
        m_Areas.Clear();
        foreach (var source in Context.GetGroup(GameMatcher.AreaOfEffectBoost).GetEntities())
        {
            if (!FoundEntityInOwnersInChildren(entity, source.id.value, Context))
                m_Areas.Add(source.areaOfEffectBoost);
        }
        return m_Areas;
    }

    public List<Boost>? GetActiveBoosts(GameEntity entity) => entity.hasActiveBoosts ? entity.activeBoosts.active : null;

    public bool TryChangeSources(GameEntity entity) => TryChangeSources(entity, GameEntityLink.GetLinkedTransform(entity));

    public bool TryChangeSourcesAtStation(GameEntity entity) => TryChangeSources(entity, PlaceOf(entity));

    /// <summary>Gives the entity the boosts of all areas that reach it, and takes the others from it.</summary>
    /// <returns>Whether that has changed anything.</returns>
    public bool ToggleChangedSources(GameEntity entity)
    {
        var boosts = GetActiveBoosts(entity);
        if (!Areas.ToggleChangedSources(PlaceOf(entity), ref boosts, GetAreasExcludingSource(entity)))
            return false;
        entity.ReplaceActiveBoosts(boosts!);
        return true;
    }

    /// <returns>By how much that has changed the effect.</returns>
    public int ToggleChangedSources(GameEntity entity, BoostEffect.Type effectType, int centerValue)
    {
        var before = GetExtremeValue(entity, effectType, centerValue);
        return ToggleChangedSources(entity) ? GetExtremeValue(entity, effectType, centerValue) - before : 0;
    }

    public int GetExtremeValue(GameEntity entity, BoostEffect.Type effectType, int centerValue) =>
        EntityBoostUtils.GetExtremeValue(GetActiveBoosts(entity), effectType, centerValue);

    private static Transform? PlaceOf(GameEntity entity) =>
        CustomerStationUtils.GetStationElseCustomerTransform(entity, Context);

    private bool TryChangeSources(GameEntity entity, Transform? place) =>
        place != null && Areas.TryChangeSources(place, GetActiveBoosts(entity), GetAreasExcludingSource(entity));
}
