using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Throws a sugar heart at every guest who is not completely happy.</summary>
public sealed class FlingToInteractableCustomersOnHappinessBoostUsedSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly Group<GameEntity> m_Customers = contexts.game.GetGroup(GameMatcher.CustomerState);
    private readonly Group<GameEntity> m_Flying = contexts.game.GetGroup(GameMatcher.SetHappinessPercent);

    private static int VenueId => LevelSelectionController.Instance.GetSelectedVenueId(0);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.ItemUsed.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.isItemUsed
        && EntityBoostUtils.AppliesEffect(
            entity, VenueId, BoostEffect.Type.SetHappinessPercent, maxInapplicableValue: 0)
        && m_Flying.Count == 0 && FlingUtils.AnyUnhappyAndInteractable(m_Customers.GetEntities());

    /// <summary>Runs at most once per frame.</summary>
    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var button = entities[0];
        var consumer = PlayerDataController.Instance.BoostConsumer;
        if (EntityBoostUtils.ConsumeBoost(button, VenueId, consumer) is not { } effects)
            return;
        if (effects.Count == 1)
            button.isItemUsed = false;
        var happiness = effects.Find(effect => effect.type == BoostEffect.Type.SetHappinessPercent)!;
        foreach (var customer in m_Customers.GetEntities().Where(FlingUtils.InteractableAndUnhappy).ToArray())
            FlingUtils.FlingBoostEffect(button, customer, happiness, VenueId);
    }
}
