/*
 * Moves the tapped mark from a slot to another slot of the same supply queue. Filter lets a slot
 * through if it is empty or has a checked count, and if FindTarget finds a replacement; Execute
 * then searches again and swaps the marks. FindTarget orders the queue's container ids by distance
 * and takes the first that CanTakeTap accepts.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Redirects a tap on an empty slot to the nearest filled one in the same row.</summary>
public sealed class RedirectTapToOccupiedContainerSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    /// <summary>Lists the neighbours of the origin by distance. At equal distance, the left one comes first.</summary>
    /// <returns>False when the origin is not among the elements.</returns>
    public static bool GetSiblingsByProximity<T>(T[]? elements, T origin, List<T> siblings, bool includesOrigin)
    {
        if (elements is null or [])
            return false;
        siblings.Clear();
        // A value that occurs twice is located at its first position.
        var middle = Array.IndexOf(elements, origin);
        if (middle < 0)
            return false;
        if (includesOrigin)
            siblings.Add(origin);
        // For [a, b, c, d] and origin b, the passes add a and c, then d. The bound lets an origin
        // at one end still reach the other end.
        for (var way = 1; way < elements.Length; way++)
        {
            if (middle - way >= 0)
                siblings.Add(elements[middle - way]);
            if (middle + way < elements.Length)
                siblings.Add(elements[middle + way]);
        }
        return true;
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Tapped.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.isTapped
        && (ContainerUtils.AllEmpty(entity, m_Context) || DestinationUtils.HasCheckedCount(entity))
        && FindTarget(entity) is not null;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var slot in entities)
        {
            // Searched anew because an earlier pass may have marked the target found by Filter. If
            // no other is left, the slot keeps its own tap.
            if (FindTarget(slot) is not { } target)
                continue;
            slot.isTapped = false;
            target.isTapped = true;
        }
    }

    private GameEntity? FindTarget(GameEntity slot)
    {
        var queue = GameNodeUtils.FindInParents(slot, m_Context, static entity => entity.hasSupplyQueue);
        var siblings = new List<int>();
        return queue is not null
            && GetSiblingsByProximity(queue.supplyQueue.containerIds, slot.id.value, siblings, includesOrigin: false)
            ? siblings.Select(m_Context.GetEntityWithId).FirstOrDefault(CanTakeTap)
            : null;
    }

    /// <summary>
    /// The pattern also rejects null, for an id without an entity.
    /// </summary>
    private bool CanTakeTap(GameEntity? slot) =>
        slot is { isTapped: false } && !DestinationUtils.HasCheckedCount(slot)
        && GameNodeUtils.FoundAny(slot, m_Context, ContainerUtils.IsOccupied);
}
