using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Order bubble: marks the dishes that the heroine is carrying, or in cooking venues, those that are ready for this guest.
/// The whole bubble lights up only when nothing else is missing.
/// </summary>
/// <remarks>Runs after <see cref="OrderedDishesMotion"/>, so that the marks follow their dishes at once.</remarks>
[FrameOrder(2)]
public sealed class HeldDishes : Component
{
    /// <summary>Phase of the bubble's animation in which everything is lit. Bubbles of one dish always are.</summary>
    internal const string kWholePhase = "whole";

    /// <summary>Dish pictures.</summary>
    [Authored] internal SceneObject[] m_Dishes = [];

    /// <summary>Marks behind the dishes, one per dish.</summary>
    [Authored] internal SceneObject[] m_Marks = [];

    /// <summary>Scale of a mark in its slot.</summary>
    [Authored] internal float m_MarkSize;

    [Authored] internal FlashAnimController m_Bubble = null!;

    /// <summary>Only at counters.</summary>
    [Authored] internal GatheredDishes? m_Gathered;

    private readonly List<int> m_Held = [];

    /// <summary>Label of the highlighted bubble; null without highlight.</summary>
    private string? m_Shown;

    protected override void Disabled() => m_Shown = null;

    protected override void LateFrame()
    {
        var isLit = GameEntityLink.GetLinkedEntity(SceneObject) is { } layout
            && CustomerRequestLayoutUtils.StateOf(layout) == CustomerRequestListState.TransitToHighLight;
        m_Held.Clear();
        if (isLit)
            FindHeld();

        var (shown, open, held) = (0, 0, 0);
        for (var i = 0; i < m_Dishes.Length; i++)
        {
            var order = isLit ? GameEntityLink.GetLinkedEntity(m_Dishes[i]) : null;
            var isShown = order is not null && DeliveryUtils.IsPendingSupplyRequest(order);
            var isOpen = isShown && (m_Gathered == null || !m_Gathered.IsGathered(i));
            var isHeld = isOpen && TakeMatch(order!);
            shown += isShown ? 1 : 0;
            open += isOpen ? 1 : 0;
            held += isHeld ? 1 : 0;
            m_Marks[i].IsActive = isHeld;
            if (!isHeld)
                continue;
            // The dishes of a new order grow.
            m_Marks[i].Transform.Position = m_Dishes[i].Transform.Position;
            m_Marks[i].Transform.LocalScale = m_Dishes[i].Transform.LocalScale * m_MarkSize;
        }
        if (held == open)
            Array.ForEach(m_Marks, static mark => mark.IsActive = false);
        Light(isLit ? LabelOf(shown, held == open) : null);
    }

    private void FindHeld()
    {
        var context = Contexts.sharedInstance.game;
        if (m_Gathered == null)
        {
            GameNodeUtils.FindAndMap(
                context.GetGroup(GameMatcher.PlayerAvatar).First, context, DeliveryUtils.HasSupply,
                OrderCollectorStationUtils.s_GetSupplyIdFromEntity, m_Held);
        }
        else if (GameEntityLink.GetLinkedEntity(SceneObject) is { } bubble
            && GameNodeUtils.FindInParents(bubble, context, static entity => entity.isCustomerServicePoint) is { } place
            && GameNodeUtils.FindFirst(place, context, static entity => entity.hasNextDishes) is { } guest)
        {
            m_Held.AddRange(guest.nextDishes.supplyIds);
        }
    }

    private static string LabelOf(int dishes, bool isWhole) => dishes switch
    {
        < 2 => "order_small_transition",
        2 => "order_medium_",
        _ => "order_large_",
    } + (dishes < 2 ? "" : isWhole ? kWholePhase : "transition");

    /// <summary>The highlight itself begins with the phase "transition", so only later changes are played here.</summary>
    private void Light(string? label)
    {
        if (label != m_Shown && label is not null
            && (m_Shown is not null || label.EndsWith(kWholePhase, StringComparison.Ordinal)))
            m_Bubble.Play(label, playLooped: false);
        m_Shown = label;
    }

    private bool TakeMatch(GameEntity order)
    {
        for (var i = 0; i < m_Held.Count; i++)
        {
            if (!SupplyUtils.CheckSupplyMatchesRequest(m_Held[i], order.supply.config!.id).isExactMatch)
                continue;
            m_Held.RemoveAt(i);
            return true;
        }
        return false;
    }
}
