using System.Numerics;

namespace Marrowick.Game;

/// <summary>Refillable supplies such as a coffee pot, which return to their station.</summary>
public static class RefillableSupplyUtils
{
    private const float FlingSpeed = 20;
    private const float FlingStartRotation = -45;

    public static void StartRefillableSupplyRefill(GameEntity refillableSupplyEntity, GameContext context)
    {
        if (GetHome(refillableSupplyEntity, context) is not { } station)
            return;
        if (!station.hasCountdown)
            StationUtils.ProcessStationTimer(station, context);
        if (refillableSupplyEntity is { hasPlaySoundLoop: false, hasRefillableSupplyAudio: true })
            AudioUtils.PlayLoop(
                refillableSupplyEntity, refillableSupplyEntity.refillableSupplyAudio.refillLoop,
                GameEntityLink.GetLinkedGameObject(refillableSupplyEntity));
    }

    public static void CancelRefillableSupplyRefill(GameEntity refillableSupplyEntity, GameContext context)
    {
        if (GetHome(refillableSupplyEntity, context) is { } station)
        {
            if (station.hasCountdown)
                station.RemoveCountdown();
            if (station.hasTimeRemaining)
                station.RemoveTimeRemaining();
        }
        SetShouldRefill(refillableSupplyEntity, false);
        if (refillableSupplyEntity is { hasPlaySoundLoop: true, hasRefillableSupplyAudio: true })
            EndLoop(refillableSupplyEntity, refillableSupplyEntity.refillableSupplyAudio.pickupSupplyRefill);
    }

    /// <summary>Returns the station to which the supply returns.</summary>
    public static GameEntity? GetHome(GameEntity supply, GameContext context) =>
        supply is { hasRefillableSupply: true, hasLocationEntity: true }
            ? context.GetEntityWithId(supply.locationEntity.locationEntityId)
            : null;

    public static void SetShouldRefill(GameEntity supply, bool shouldRefill)
    {
        if (supply.refillableSupply.shouldRefill != shouldRefill)
            supply.ReplaceRefillableSupply(shouldRefill);
    }

    /// <param name="sound">Played instead.</param>
    public static void EndLoop(GameEntity supply, string sound)
    {
        AudioUtils.StopLoop(supply, 0);
        PlaySound(supply, sound);
    }

    public static void PlaySound(GameEntity supply, string sound) =>
        AudioUtils.Play(sound, GameEntityLink.GetLinkedGameObject(supply));

    /// <returns>Whether the container held such a supply and is now empty.</returns>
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
