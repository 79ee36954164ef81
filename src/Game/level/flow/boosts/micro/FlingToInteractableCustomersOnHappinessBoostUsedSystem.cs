using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Throws a sugar heart at every guest who is not completely happy. While a guest cheers up others, it waits for that.
/// </summary>
public sealed class FlingToInteractableCustomersOnHappinessBoostUsedSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game), IExecuteSystem
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Customers = contexts.game.GetGroup(GameMatcher.CustomerState);
    private readonly Group<GameEntity> m_Flying = contexts.game.GetGroup(GameMatcher.SetHappinessPercent);

    /// <summary>Entity id of the button whose use waits.</summary>
    private int? m_Waiting;

    private static int VenueId => LevelSelectionController.Instance.GetSelectedVenueId(0);

    void IExecuteSystem.Execute()
    {
        Execute();
        if (m_Waiting is not { } buttonId || m_Flying.Count > 0)
            return;
        m_Waiting = null;
        if (m_Context.GetEntityWithId(buttonId) is { } button && FlingUtils.AnyUnhappyAndInteractable(m_Customers.GetEntities()))
            Use(button);
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.ItemUsed.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.isItemUsed
        && EntityBoostUtils.AppliesEffect(
            entity, VenueId, BoostEffect.Type.SetHappinessPercent, maxInapplicableValue: 0)
        && !MustWait(entity) && FlingUtils.AnyUnhappyAndInteractable(m_Customers.GetEntities());

    /// <summary>Runs at most once per frame.</summary>
    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        Use(entities[0]);
    }

    /// <summary>Another click while its own hearts fly has no effect.</summary>
    private bool MustWait(GameEntity button)
    {
        if (m_Flying.Count > 0 && !Array.Exists(
            m_Flying.GetEntities(), heart => heart.hasConnector && heart.connector.sourceId == button.id.value))
            m_Waiting = button.id.value;
        return m_Flying.Count > 0;
    }

    private void Use(GameEntity button)
    {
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
