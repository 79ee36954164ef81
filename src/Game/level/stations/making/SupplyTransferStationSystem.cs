/*
 * Moves a supply from a giver in Occupied to the receiver whose object name begins with the
 * giver's prefix. A state change on either side wakes the system, and it then checks the whole
 * group of givers, so a receiver that becomes free releases a giver that was waiting. TryTransfer
 * moves the node at once, and Pass then leads the giver to WaitingForRequest and the receiver to
 * TransferReceived, where ProcessReceivedSupplySystem takes over.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Transfers a finished supply to the next station as soon as that is free.</summary>
public sealed class SupplyTransferStationSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    /// <summary>What the cook says when the next station is full. What lies there can be carried.</summary>
    public const string Full = "HelperNothingFits";

    /// <summary>
    /// Durations up to this value, including zero and negative ones, skip the countdown and the
    /// Transferring state.
    /// </summary>
    private const float MinSeconds = 0.01f;

    private readonly GameContext m_Context = contexts.game;

    private readonly Group<GameEntity> m_Givers = contexts.game.GetGroup(
        GameMatcher.AllOf(GameMatcher.SupplyTransferStation, GameMatcher.StationState));

    private readonly Group<GameEntity> m_Receivers = contexts.game.GetGroup(
        GameMatcher.AllOf(GameMatcher.SupplyTransferRecipientStation, GameMatcher.View));

    /// <summary>
    /// hasView is tested first because the name is read from the view. The match is by prefix, so
    /// "Oven" would accept both "Oven1" and "Oven2".
    /// </summary>
    public static bool IsReceiver(GameEntity station, GameEntity giver) =>
        station is { isSupplyTransferRecipientStation: true, hasView: true } && StringUtils.StartsWith(
            station.view.gameObject!.Name, giver.supplyTransferStation.recipientStationPrefix);

    /// <summary>Returns whether the station passes on what it has made, or will in this frame.</summary>
    public static bool IsHandingOver(GameEntity giver, GameContext context) =>
        StationUtils.IsInState(giver, StationState.Transferring)
        || IsReady(giver) && Array.Exists(
            context.GetGroup(GameMatcher.SupplyTransferRecipientStation).GetEntities(),
            receiver => IsReceiver(receiver, giver) && CanReceive(receiver));

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.StationState.Added());

    protected override bool Filter(GameEntity entity) => IsReady(entity) || CanReceive(entity);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var giver in m_Givers.GetEntities())
        {
            if (!IsReady(giver) || FindReceiver(giver) is not { } receiver)
                continue;
            // The refusal needs a giver that is itself among the changed entities, so that a state
            // change elsewhere does not repeat it. The giver must also hold something ordered
            // while the receiver is blocked by something that is not.
            if (CanReceive(receiver))
                TryTransfer(giver, receiver);
            else if (entities.Contains(giver) && HoldsOrder(giver, m_Context) && IsForgotten(receiver))
                StationUtils.Deny(receiver, Full);
        }
    }

    private static bool IsReady(GameEntity giver) =>
        giver.hasSupplyTransferStation && StationUtils.IsInState(giver, StationState.Occupied);

    /// <summary>
    /// A recipient that has no StationState yet counts as free, like one in WaitingForRequest.
    /// </summary>
    private static bool CanReceive(GameEntity receiver) =>
        receiver.isSupplyTransferRecipientStation
        && (!receiver.hasStationState || receiver.stationState.value == StationState.WaitingForRequest);

    /// <summary>
    /// Serves both sides despite the parameter's name: Execute asks it about the giver, IsForgotten
    /// about the receiver.
    /// </summary>
    private static bool HoldsOrder(GameEntity receiver, GameContext context) =>
        FindSupply(receiver, context) is { } supply
        && VisitDiscardStationSystem.IsWanted(EntitySupplyUtils.GetSupplyId(supply), context);

    /// <summary>
    /// Uses the same test as ProcessReceivedSupplyCountdownSystem, so both pick a node with a
    /// config and pass over those with a request.
    /// </summary>
    private static GameEntity? FindSupply(GameEntity station, GameContext context) => GameNodeUtils.FindFirst(
        station, context, static entity => SupplyUtils.HasConfig(entity) && !entity.hasRequest);

    private static void Pass(GameEntity station, StationState next, float seconds)
    {
        if (seconds <= MinSeconds)
        {
            station.ReplaceStationState(next);
            return;
        }
        station.ReplaceCountdown(seconds);
        StationUtils.PassThrough(station, StationState.Transferring, next);
    }

    /// <summary>Returns whether something waits there that nobody has ordered or is coming for.</summary>
    private bool IsForgotten(GameEntity receiver) =>
        !receiver.hasCheckedCountInQueue && StationUtils.IsInState(receiver, StationState.Occupied)
        && !HoldsOrder(receiver, m_Context);

    private GameEntity? FindReceiver(GameEntity giver) =>
        Array.Find(m_Receivers.GetEntities(), receiver => IsReceiver(receiver, giver));

    private void TryTransfer(GameEntity giver, GameEntity receiver)
    {
        // A giver without a supply keeps its state, so it is tried again on a later run.
        if (FindSupply(giver, m_Context) is not { } supply)
            return;
        // The node joins the receiver before the states change, because with a very short duration
        // Pass sets TransferReceived immediately. Both stations get the same duration, so the two
        // sides of the transfer run in parallel.
        GameNodeUtils.Add(receiver, supply, m_Context);
        var seconds = giver.supplyTransferStation.transferDuration;
        Pass(giver, StationState.WaitingForRequest, seconds);
        Pass(receiver, StationState.TransferReceived, seconds);
    }
}
