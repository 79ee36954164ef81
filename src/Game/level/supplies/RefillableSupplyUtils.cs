using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Refillable supplies such as a coffee pot, which return to their station.</summary>
public static class RefillableSupplyUtils
{
    /// <summary>Remark that the pot returns by itself.</summary>
    internal const string InHand = "HelperPotInHand";

    private const float FlingSpeed = 20;
    private const float FlingStartRotation = -45;

    /// <summary>True while a click on the stand may still be meant for where the pot was before.</summary>
    internal static bool HasJustMoved =>
        Runtime.Clock.GameTime - GameState.Of<LastMove>().Time is >= 0 and < EarlyTapUtils.Reaction;

    /// <summary>Call when the heroine takes the pot.</summary>
    internal static void NoteTaken(GameEntity? pot, GameContext context)
    {
        GameState.Of<LastMove>().Time = Runtime.Clock.GameTime;
        if (pot is not null)
            ExplainIfUnwanted(pot, context);
    }

    /// <summary>Lets the helper explain once what becomes of a pot that the heroine carries and nobody needs.</summary>
    internal static void ExplainIfUnwanted(GameEntity pot, GameContext context)
    {
        if (!SpeechBubbleSystem.HasBeenSaid(InHand) && !IsWanted(pot, context))
            HelperUtils.AddSpeechBubble(context, InHand, layoutAnimSuffix: HelperUtils.Staying);
    }

    /// <summary>Sends the pot in the heroine's hand to its station, unless a guest waits for what is in it.</summary>
    internal static void PutBack(GameEntity heroine, GameContext context)
    {
        var hand = ContainerUtils.GetContainers(heroine, context)
            .Find(hand => ContainerUtils.GetOccupant(hand, context) is { hasRefillableSupply: true });
        if (hand is null)
            return;
        if (!IsWanted(ContainerUtils.GetOccupant(hand, context)!, context)
            && TryFlingRefillableSupplyToStation(hand, context))
            GameState.Of<LastMove>().Time = Runtime.Clock.GameTime;
        else
            HelperUtils.AddSpeechBubble(context, InHand);
    }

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
        HelperUtils.HideSpeechBubble(context, InHand);
        supply.ReplaceFling(GetLocalPosition(supply, station!), Vector2.Zero, 0, FlingSpeed, FlingStartRotation, null);
        return ContainerUtils.Transfer(playerContainer, home, context);
    }

    private static bool IsWanted(GameEntity pot, GameContext context) => GameNodeUtils.GetChildren(pot, context)
        .Exists(cup => cup.hasSupply && VisitDiscardStationSystem.IsWanted(EntitySupplyUtils.GetSupplyId(cup), context));

    private static Vector2 GetLocalPosition(GameEntity entity, GameEntity seenFrom)
    {
        var (place, frame) = (GameEntityLink.GetLinkedTransform(entity), GameEntityLink.GetLinkedTransform(seenFrom));
        return place == null || frame == null
            ? Vector2.Zero
            : Vector3.Transform(place.Position, frame.WorldToLocal).AsVector2();
    }

    private sealed class LastMove
    {
        /// <summary>Game time at which the heroine took the pot, or put it back.</summary>
        public double Time { get; set; } = double.NegativeInfinity;
    }
}
