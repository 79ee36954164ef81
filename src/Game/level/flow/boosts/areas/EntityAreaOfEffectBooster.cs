using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Tracks which entities are inside which areas of effect. Returned lists are reused by the next call.
/// </summary>
public sealed class EntityAreaOfEffectBooster : ASingleton<EntityAreaOfEffectBooster>
{
    private readonly List<AreaOfEffectBoostComponent> m_Areas = [];

    private static GameContext Context => Contexts.sharedInstance.game;

    private static AreaOfEffectBooster Areas => AreaOfEffectBooster.Instance;

    /// <summary>
    /// Adds a member's area, which affects others but not the member's own table. Each member has at most one area.
    /// </summary>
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

    /// <summary>Returns whether either entity is below the other, counting the first one's owner.</summary>
    public bool FoundEntityInOwnersInChildren(GameEntity ownedEntity, int targetEntityId, GameContext context) =>
        ownedEntity.hasOwnerEntity && GameNodeUtils.FoundAnyParentWithId(
            context.GetEntityWithId(targetEntityId), context, ownedEntity.ownerEntity.ownerEntityId)
        || GameNodeUtils.FoundAnyParentWithId(ownedEntity, context, targetEntityId);

    /// <summary>Returns all areas except the entity's own.</summary>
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

    /// <summary>Updates the entity's boosts according to the areas that contain it.</summary>
    /// <returns>Whether anything has changed.</returns>
    public bool ToggleChangedSources(GameEntity entity)
    {
        var boosts = GetActiveBoosts(entity);
        if (!Areas.ToggleChangedSources(PlaceOf(entity), ref boosts, GetAreasExcludingSource(entity)))
            return false;
        entity.ReplaceActiveBoosts(boosts!);
        return true;
    }

    /// <returns>Change of the effect's value.</returns>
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
