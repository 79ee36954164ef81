/*
 * Advances the ticket rail frame by frame: the spawn station's children are matched in order with
 * the slots and moved towards them. Execute derives the speed once after Initialize, then IsAtSlot
 * moves a conveyor and its tickets through MoveTowards, by the distance from GetStep. The conveyor
 * at the first slot is flagged isTicketsReadyToProcess when it has arrived and the helper is not
 * frozen; from then on this system leaves it in place.
 */
using System.Numerics;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Moves tickets along the rail to the next free slot before the helper.</summary>
public sealed class TicketQueueConveyorSystem(Contexts contexts) : IInitializeSystem, IExecuteSystem
{
    private const float BoostFactor = 10;
    private const float CutInFactor = 3;

    /// <summary>Squared distance below which two positions count as the same.</summary>
    private const float SamePlace = 9.9999994e-11f;

    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_SpawnStations = contexts.game.GetGroup(GameMatcher.TicketQueueSpawnStation);
    private readonly Group<GameEntity> m_SlotParents = contexts.game.GetGroup(GameMatcher.TicketQueueSlotsParent);
    /// <summary>
    /// World positions cached on first use; a slot that moves later is not followed until
    /// Initialize clears them.
    /// </summary>
    private readonly Dictionary<GameEntity, Vector2> m_SlotPositions = [];
    private float m_Speed = 1;
    private bool m_NeedsSpeed = true;

    public void Initialize()
    {
        m_NeedsSpeed = true;
        m_SlotPositions.Clear();
    }

    public void Execute()
    {
        if (contexts.input.isPaused || m_Context.hasLevelEndDelay
            || m_Context.venueHelperEntity is not { } helper
            || m_SlotParents.First is not { } slotParent || m_SpawnStations.First is not { hasNode: true } station)
            return;
        var slots = GameNodeUtils.GetChildren(slotParent, m_Context);
        if (m_NeedsSpeed && slots.Count > 0)
            ComputeSpeed(station, slots[0]);
        if (station.node.childrenIds is null or [] || !contexts.input.hasDeltaTime)
            return;

        var i = 0;
        // Children without a conveyor or node use up no slot, while a ready conveyor still counts
        // and so keeps its slot from the next one. Conveyors beyond the last slot wait where they
        // are. IsAtSlot must be evaluated before i == 0, because it also does the moving for the
        // later slots.
        foreach (var conveyor in GameNodeUtils.GetChildren(station, m_Context))
        {
            if (!conveyor.hasTicketQueueConveyor || !conveyor.hasNode)
                continue;
            // New orders are on the rail even while the helper may not work.
            if (i < slots.Count && !conveyor.isTicketsReadyToProcess && IsAtSlot(conveyor, slots[i])
                && i == 0 && !helper.isFrozen)
                conveyor.isTicketsReadyToProcess = true;
            i++;
        }
    }

    private void ComputeSpeed(GameEntity station, GameEntity firstSlot)
    {
        // Cleared first, so a missing or non-positive duration is not retried and m_Speed keeps
        // its value. Otherwise the speed covers the drop in the configured time: 5 units in 2000
        // ms give 2.5 units per second.
        m_NeedsSpeed = false;
        var seconds = StaticConfigController.Instance.GetConstants()?.ticketQueueMinDurationInMilliseconds / 1000f;
        if (seconds > 0)
            m_Speed = MathF.Abs(GameTransformUtils.GetWorldPosition(station).y - PositionOf(firstSlot).Y)
                / seconds.Value;
    }

    private Vector2 PositionOf(GameEntity slot)
    {
        if (!m_SlotPositions.TryGetValue(slot, out var position))
            m_SlotPositions[slot] = position = GameTransformUtils.GetWorldPosition2d(slot);
        return position;
    }

    /// <summary>Returns whether the conveyor is at the slot, and otherwise moves it there.</summary>
    private bool IsAtSlot(GameEntity conveyor, GameEntity slot)
    {
        // The frame that makes the last move still yields false; arrival is reported on the next
        // one.
        var wasThere = !MoveTowards(conveyor, PositionOf(slot), GetStep(conveyor));
        var view = GameEntityLink.GetLinkedTransform(slot);
        var place = conveyor.transform.position.Position2d;
        foreach (var ticket in Enumerable.Reverse(GameNodeUtils.GetChildren(conveyor, m_Context)))
        {
            // The huge step snaps the ticket onto the conveyor. Tickets already there keep their
            // depth.
            if (!MoveTowards(ticket, place, float.MaxValue))
                continue;
            var shown = GameEntityLink.GetLinkedTransform(ticket);
            if (shown != null)
                shown.Position = shown.Position with { Z = view == null ? 0 : view.Position.Z };
        }
        return wasThere;
    }

    private float GetStep(GameEntity conveyor)
    {
        // A tutorial override replaces the multiplied speed, but the factors below still apply;
        // both together give 10 * 3 = 30 times the step.
        var speed = TutorialVariables.TryGetOverride(TutorialState.TicketQueueMovementSpeed, out float given)
            ? given
            : BriskoModeUtils.ApplyMultiplier(m_Speed, isSpeedMultiply: true);
        return speed * contexts.input.deltaTime.value
            * (conveyor.isHelperBoostActive ? BoostFactor : 1) * (conveyor.isCutsInLine ? CutInFactor : 1);
    }

    /// <returns>False when the entity is already there.</returns>
    private static bool MoveTowards(GameEntity entity, Vector2 destination, float step)
    {
        if (!entity.hasTransform)
            return false;
        var way = destination - entity.transform.position.Position2d;
        if (way.LengthSquared() < SamePlace)
            return false;
        var length = way.Length();
        // Steps back from the destination by what remains of the way: from 5 to 1 with step 1, 1 -
        // (-4) * (1 - 1 / 4) = 4.
        GameTransformUtils.SetEntityPosition2d(
            entity, length <= step ? destination : destination - way * (1 - step / length));
        return true;
    }
}
