using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>In a bubble at a counter: what lies on the tray already fades, and gets a mark.</summary>
public sealed class GatheredDishes : Component
{
    private const float Faded = 0.35f;

    /// <summary>Each with its parts.</summary>
    [Authored] internal SceneObject[] m_Dishes = [];

    /// <summary>One for each of them.</summary>
    [Authored] internal SceneObject[] m_Marks = [];

    protected override void LateFrame()
    {
        var gathered = FindGathered();
        foreach (var (dish, mark) in m_Dishes.Zip(m_Marks))
        {
            var isThere = GameEntityLink.GetLinkedEntity(dish) is { hasSupply: true, hasRequest: true } wish
                && gathered.Remove(wish.supply.config!.id);
            if (mark.IsActive == isThere)
                continue;
            mark.IsActive = isThere;
            foreach (var picture in dish.FindAllBelow<SpriteRenderer>(withInactive: true))
                picture.Colour = picture.Colour with { A = isThere ? Faded : 1 };
        }
    }

    private List<int> FindGathered()
    {
        var (context, ids) = (Contexts.sharedInstance.game, new List<int>());
        if (GameEntityLink.GetLinkedEntity(SceneObject) is { } bubble
            && GameNodeUtils.FindInParents(bubble, context, static entity => entity.isCustomerServicePoint) is { } place
            && Array.Find(
                context.GetGroup(GameMatcher.OrderCollectorStation).GetEntities(),
                tray => tray.orderCollectorStation.servicePoint == place) is { } tray)
            OrderCollectorStationUtils.GetStationSupplyIdsExcludingFlyTo(context, tray, ids);
        return ids;
    }
}
