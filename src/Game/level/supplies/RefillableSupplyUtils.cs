using System.Numerics;

namespace Marrowick.Game;

/// <summary>Supplies such as a coffee pot, which have a station to return to.</summary>
public static class RefillableSupplyUtils
{
    private const float FlingSpeed = 20;
    private const float FlingStartRotation = -45;

    /// <returns>Whether the container held one, and is empty now.</returns>
    public static bool TryFlingRefillableSupplyToStation(GameEntity playerContainer, GameContext context)
    {
        var supply = ContainerUtils.GetOccupant(playerContainer, context);
        if (supply is not { hasRefillableSupply: true, hasLocationEntity: true })
            return false;
        var station = context.GetEntityWithId(supply.locationEntity.locationEntityId);
        var home = GameNodeUtils.FindFirst(station, context, ContainerUtils.HasContainer);
        if (home is null || !ContainerUtils.CanAcceptType(playerContainer, home, context))
            return false;
        supply.ReplaceFling(GetLocalPosition(supply, station!), Vector2.Zero, 0, FlingSpeed, FlingStartRotation, null);
        return ContainerUtils.Transfer(playerContainer, home, context);
    }

    private static Vector2 GetLocalPosition(GameEntity entity, GameEntity seenFrom)
    {
        var (place, frame) = (GameEntityLink.GetLinkedTransform(entity), GameEntityLink.GetLinkedTransform(seenFrom));
        return place == null || frame == null
            ? Vector2.Zero
            : Vector3.Transform(place.Position, frame.WorldToLocal).AsVector2();
    }
}
