/*
 * Decides which objects lose their colours during a selection and stores that as a
 * ReplacementShader component on entities. One request on a shared entity covers the whole venue
 * and lists the roots to spare. Later changes are handled entity by entity, with
 * AnyEffectApplicable deciding in both cases.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

// Selectable parties keep their colours.
public static partial class CustomerSelectionUtils
{
    /// <summary>
    /// Changes the colours of the whole venue, except for the selectable parties and the boost's button.
    /// </summary>
    /// <param name="shaderEntity">Entity that stores the request.</param>
    public static void SetReplacementShader(
        bool selecting, GameContext context, GameEntity?[] parties, GameEntity shaderEntity)
    {
        Transform[] excludedRoots = [];
        if (selecting)
        {
            // The filter puts null in place of parties that cannot be selected, so their
            // transforms drop out below and they are not spared.
            var places = CustomerStationUtils.GetStationsElseThese(FilterPartiesByBoost(context, parties), context);
            excludedRoots = [.. places.Select(GameEntityLink.GetLinkedTransform).Where(Live.Exists)!];
            AppendSourceTransform(context, ref excludedRoots);
        }
        shaderEntity.ReplaceReplacementShader(selecting, [], excludedRoots, newIncludingAllRoots: true);
    }

    public static void AppendSourceTransform(GameContext context, ref Transform[] excludedRoots)
    {
        // Outside a selection there is no source, and the array stays as it was.
        var source = context.hasCustomerSelectionMode
            ? GameEntityLink.GetLinkedTransform(context.GetEntityWithId(context.customerSelectionMode.sourceId))
            : null;
        if (source != null)
            excludedRoots = [.. excludedRoots, source];
    }

    /// <summary>Updates an entity that has changed during the selection.</summary>
    public static void TransitionReplacementShader(GameEntity entity, GameContext context)
    {
        // The order matters: a table is judged by its occupant, a part of a party by that party,
        // and whatever belongs to neither loses its colours.
        if (!entity.hasView)
            return;
        if (CustomerStationUtils.GetStation(entity, context) is { } station)
            SetReplacementShaderByVacancy(station, context);
        else if (CustomerUtils.GetParentCustomer(entity, context) is { } party)
            SetReplacementShader(!AnyEffectApplicable(context, party), party);
        else
            SetReplacementShader(true, entity);
    }

    public static void SetReplacementShader(bool enabled, GameEntity entity)
    {
        // Inactive objects get no request.
        if (EntityGameObjectUtils.IsObjectActive(entity))
            entity.ReplaceReplacementShader(
                enabled, [GameEntityLink.GetLinkedTransform(entity)!], [], newIncludingAllRoots: false);
    }

    /// <summary>
    /// A table without an occupant passes null, for which AnyEffectApplicable is false, so an empty
    /// table loses its colours.
    /// </summary>
    public static void SetReplacementShaderByVacancy(GameEntity station, GameContext context) => SetReplacementShader(
        !AnyEffectApplicable(context, CustomerStationUtils.GetOccupant(station, context)), station);

    public static void SetReplacementShadersByVacancy(GameEntity[] stations, GameContext context)
    {
        foreach (var station in stations)
            SetReplacementShaderByVacancy(station, context);
    }
}
