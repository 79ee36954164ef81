using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Order bubble: marks the dishes that the heroine is carrying, or in cooking venues, those that are ready for this guest,
/// and faintly those that are still being made. The whole bubble lights up only when nothing else is missing.
/// </summary>
public sealed class HeldDishes : Component
{
    /// <summary>Phase of the bubble's animation in which everything is lit. Bubbles of one dish always are.</summary>
    internal const string kWholePhase = "whole";

    /// <summary>Opacity of the mark of a dish that is still being made.</summary>
    private const float Faint = 0.7f;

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
    private readonly List<int> m_Later = [];

    /// <summary>Label of the highlighted bubble; null without highlight.</summary>
    private string? m_Shown;

    protected override void Disabled() => m_Shown = null;

    protected override void LateFrame()
    {
        var isLit = GameEntityLink.GetLinkedEntity(SceneObject) is { } layout
            && CustomerRequestLayoutUtils.StateOf(layout) == CustomerRequestListState.TransitToHighLight;
        m_Held.Clear();
        m_Later.Clear();
        if (isLit || m_Gathered != null)
            FindHeld();
        if (!isLit)
            m_Held.Clear();

        var (shown, open, held) = (0, 0, 0);
        for (var i = 0; i < m_Dishes.Length; i++)
        {
            var order = isLit || m_Later.Count > 0 ? GameEntityLink.GetLinkedEntity(m_Dishes[i]) : null;
            var isShown = order is not null && DeliveryUtils.IsPendingSupplyRequest(order);
            var isOpen = isShown && (m_Gathered == null || !m_Gathered.IsGathered(i));
            var isHeld = isOpen && TakeMatch(m_Held, order!);
            var isLater = isOpen && !isHeld && TakeMatch(m_Later, order!);
            shown += isShown ? 1 : 0;
            open += isOpen ? 1 : 0;
            held += isHeld ? 1 : 0;
            m_Marks[i].IsActive = isHeld || isLater;
            if (!m_Marks[i].IsActive)
                continue;
            var picture = m_Marks[i].GetComponent<SpriteRenderer>()!;
            picture.Colour = picture.Colour with { A = isHeld ? 1 : Faint };
            // The dishes of a new order grow.
            m_Marks[i].Transform.Position = m_Dishes[i].Transform.Position;
            m_Marks[i].Transform.LocalScale = m_Dishes[i].Transform.LocalScale * m_MarkSize;
        }
        if (isLit && held == open)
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
            m_Later.AddRange(guest.nextDishes.laterSupplyIds);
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

    private static bool TakeMatch(List<int> dishes, GameEntity order)
    {
        var match = dishes.FindIndex(
            id => SupplyUtils.CheckSupplyMatchesRequest(id, order.supply.config!.id).isExactMatch);
        if (match >= 0)
            dishes.RemoveAt(match);
        return match >= 0;
    }
}
