/*
 * Compares, late in each frame, the wishes in the bubble with the supplies on the tray of the same
 * service point. FindGathered fills m_Gathered with the tray's ids, and LateFrame uses them up one
 * wish at a time, switching marks and fading pictures. The active flag of a mark is also the
 * stored state, which IsGathered reads.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Order bubble at a counter: dishes that already lie on the tray are faded and get a check mark.</summary>
public sealed class GatheredDishes : Component
{
    private const float Faded = 0.35f;

    /// <summary>Dish pictures, each with its parts.</summary>
    [Authored] internal SceneObject[] m_Dishes = [];

    /// <summary>Check marks, one per dish.</summary>
    [Authored] internal SceneObject[] m_Marks = [];

    private readonly List<int> m_Gathered = [];

    internal bool IsGathered(int index) => m_Marks[index].IsActive;

    protected override void LateFrame()
    {
        FindGathered();
        for (var i = 0; i < m_Dishes.Length; i++)
        {
            var (dish, mark) = (m_Dishes[i], m_Marks[i]);
            // Remove takes out one occurrence, so each dish on the tray answers one wish: with two
            // wishes for 4 and a single 4 lying there, only the first gets the mark.
            var isThere = GameEntityLink.GetLinkedEntity(dish) is { hasSupply: true, hasRequest: true } wish
                && m_Gathered.Remove(wish.supply.config!.id);
            if (mark.IsActive == isThere)
                continue;
            mark.IsActive = isThere;
            foreach (var picture in dish.FindAllBelow<SpriteRenderer>(withInactive: true))
                picture.Colour = picture.Colour with { A = isThere ? Faded : 1 };
        }
    }

    private void FindGathered()
    {
        // Cleared before the early returns, so that without a service point or tray the marks go
        // off.
        m_Gathered.Clear();
        var context = Contexts.sharedInstance.game;
        if (GameEntityLink.GetLinkedEntity(SceneObject) is not { } bubble
            || GameNodeUtils.FindInParents(bubble, context, static entity => entity.isCustomerServicePoint)
                is not { } place)
            return;
        foreach (var tray in context.GetGroup(GameMatcher.OrderCollectorStation).GetEntities())
        {
            if (tray.orderCollectorStation.servicePoint != place)
                continue;
            OrderCollectorStationUtils.GetStationSupplyIdsExcludingFlyTo(context, tray, m_Gathered);
            return;
        }
    }
}
