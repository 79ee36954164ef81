using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Stops the burning with a tap from a distance, at certain stations. The same tap sends the heroine there if somebody
/// wants the dish; otherwise the cook says that it can stay.
/// </summary>
public sealed class TapToCancelRuinTimerSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Requests = SupplyUtils.GetRequestGroup(contexts.game);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Tapped.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.isTapped && StationUtils.IsBurning(entity)
        && GameEntityTagUtils.HasTag(entity, GameEntityTag.TapToCancelRuinTimer);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities)
        {
            StationUtils.CancelRuinTimer(station);
            station.isTapped = IsWanted(station);
            if (!station.isTapped)
                HelperUtils.AddSpeechBubble(m_Context, "HelperKeepsWarm");
        }
    }

    private bool IsWanted(GameEntity station)
    {
        var slot = StationUtils.FindSupplyProcessingSlot(station, m_Context);
        var dishes = GameNodeUtils.GetChildren(slot, m_Context).Select(EntitySupplyUtils.GetSupplyId).ToArray();
        return Array.Exists(m_Requests.GetEntities(), request => DeliveryUtils.IsPendingSupplyRequest(request)
            && Array.Exists(
                dishes, dish => SupplyUtils.IsIngredientOfComposite(dish, EntitySupplyUtils.GetSupplyId(request))));
    }
}
