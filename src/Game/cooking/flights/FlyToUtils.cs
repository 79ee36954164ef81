using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Starts straight flights of supplies between stations that share an id. <see cref="FlyToSystem"/> moves and lands
/// them.
/// </summary>
public static class FlyToUtils
{
    /// <summary>Units per second.</summary>
    private const float Speed = 20;

    private const string Sound = "event:/sfx/general_ui/swish_multi";

    /// <param name="canFlyToFilter">Accepts or rejects a destination; null accepts all.</param>
    /// <returns>False when the supply stays where it is.</returns>
    public static bool StartFly(
        GameContext context, GameEntity? flyToEntity, GameEntity? flyer, Predicate<GameEntity>? canFlyToFilter)
    {
        if (!GameEntityLink.HasViewObject(flyToEntity) || !GameEntityLink.HasViewObject(flyer)
            || flyToEntity is not { hasFlyToLink: true, flyToLink: var link }
            || FindDestination(context, link, canFlyToFilter) is not var (destination, index))
            return false;

        var landing = destination.flyFromLink;
        var (start, end) = (GetStart(link, index), landing.transform == null ? default : landing.transform.Position);
        if (flyer!.hasFlyTo)
        {
            DebugUtils.LogError(
                "When starting to fly, the flyer shouldn't already be flying. To avoid interrupting gameplay, now "
                + "removing the previous Fly-To component. KQZ-28641",
                maxRepetitions: 1, unrepeatedDetails: flyer.ToString());
            flyer.RemoveFlyTo();
        }
        flyer.AddFlyTo(
            start, end, 0, Vector2.Distance(start.AsVector2(), end.AsVector2()) / Speed, destination.id.value,
            landing.destroysIncomingFlyers);
        flyer.view.gameObject!.Transform.Position = start;
        AudioManager.Instance.PlaySound(Sound);
        return true;
    }

    public static bool OriginIsLinkedToDestination(
        FlyToLinkComponent originatingFlyTo, FlyFromLinkComponent destinedFlyFrom) =>
        (originatingFlyTo.flyIds ?? []).Intersect(destinedFlyFrom.flyIds ?? []).Any();

    public static bool OriginEntityIsLinkedToAnyDestinationEntity(
        GameEntity originatingFlyToEntity, GameEntity[] destinedFlyFromEntities) =>
        originatingFlyToEntity.hasFlyToLink
        && Array.Exists(destinedFlyFromEntities, destination => destination.hasFlyFromLink
            && OriginIsLinkedToDestination(originatingFlyToEntity.flyToLink, destination.flyFromLink));

    /// <summary>Returns the supply that is flying to the destination or has landed there in this frame.</summary>
    public static GameEntity? GetFlyToEntityForDestination(
        GameContext context, GameEntity destinationEntity, bool ignoreFlyFinished)
    {
        // Called several times per frame: no LINQ.
        var id = destinationEntity.id.value;
        foreach (var flyer in context.GetGroup(GameMatcher.FlyTo).GetEntities())
        {
            if (flyer.flyTo.destinationEntityId == id)
                return flyer;
        }
        if (ignoreFlyFinished)
            return null;
        foreach (var flyer in context.GetGroup(GameMatcher.FlyFinished).GetEntities())
        {
            if (flyer.flyFinished.destinationEntityId == id)
                return flyer;
        }
        return null;
    }

    public static bool AreNoEntitiesFlyingTo(
        GameContext context, GameEntity destinationEntity, bool ignoreFlyFinished) =>
        GetFlyToEntityForDestination(context, destinationEntity, ignoreFlyFinished) is null;

    public static void AddEachIfNotADestination(
        GameContext gameContext, List<GameEntity> inEntsThatMightBeDestinations,
        List<GameEntity> outEntsThatAreNotDestinations, bool ignoreFlyFinished) =>
        outEntsThatAreNotDestinations.AddRange(inEntsThatMightBeDestinations.Where(
            entity => AreNoEntitiesFlyingTo(gameContext, entity, ignoreFlyFinished)));

    /// <summary>Returns the last destination for the first id that has any, and the index of that id.</summary>
    private static (GameEntity Destination, int Index)? FindDestination(
        GameContext context, FlyToLinkComponent link, Predicate<GameEntity>? filter)
    {
        var candidates = context.GetGroup(GameMatcher.FlyFromLink).GetEntities();
        foreach (var (i, id) in (link.flyIds ?? []).Index())
        {
            var found = Array.FindLast(candidates, candidate =>
                (candidate.flyFromLink.flyIds ?? []).Contains(id) && filter?.Invoke(candidate) != false);
            if (found is not null)
                return (found, i);
        }
        return null;
    }

    /// <summary>Returns the start position, at a depth just in front of the camera.</summary>
    private static Vector3 GetStart(FlyToLinkComponent link, int index)
    {
        var place = link.transforms is { Length: > 0 and var count } transforms ? transforms[index % count] : null;
        var start = place == null ? default : place.Position;
        var camera = Runtime.Drawing.MainCamera;
        return camera == null ? start : start with { Z = camera.Transform.Position.Z + 1 };
    }
}
