/*
 * A used happiness button is consumed once and throws one heart at each interactable, unhappy
 * guest. If entities with SetHappinessPercent still exist, the button's id is kept in m_Waiting
 * instead, and the per-frame Execute uses it when that group is empty. There is one waiting slot,
 * so a later button replaces an earlier one.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Throws a sugar heart at every guest who is not completely happy. While a guest cheers up others, it waits for that.
/// </summary>
public sealed class FlingToInteractableCustomersOnHappinessBoostUsedSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game), IExecuteSystem, ITearDownSystem
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Customers = contexts.game.GetGroup(GameMatcher.CustomerState);
    private readonly Group<GameEntity> m_Flying = contexts.game.GetGroup(GameMatcher.SetHappinessPercent);

    /// <summary>Entity id of the button whose use waits.</summary>
    private int? m_Waiting;

    private static int VenueId => LevelSelectionController.Instance.GetSelectedVenueId(0);

    /// <summary>
    /// Handles new uses first and then the waiting one, so a button stored in this frame can
    /// already be used if nothing is flying.
    /// </summary>
    void IExecuteSystem.Execute()
    {
        Execute();
        if (m_Waiting is not { } buttonId || m_Flying.Count > 0)
            return;
        // Cleared before the use, so a button that is gone or finds no unhappy guest is not tried
        // again each frame.
        m_Waiting = null;
        if (m_Context.GetEntityWithId(buttonId) is { } button)
            Use(button);
    }

    public void TearDown() => m_Waiting = null;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.ItemUsed.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.isItemUsed
        && EntityBoostUtils.AppliesEffect(
            entity, VenueId, BoostEffect.Type.SetHappinessPercent, maxInapplicableValue: 0);

    /// <summary>Runs at most once per frame.</summary>
    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var button = entities[0];
        if (m_Flying.Count == 0)
            Use(button);
        // Another click while its own hearts fly has no effect.
        else if (!Array.Exists(
            m_Flying.GetEntities(), heart => heart.hasConnector && heart.connector.sourceId == button.id.value))
            m_Waiting = button.id.value;
    }

    private void Use(GameEntity button)
    {
        // Looked up before consuming: with nobody to cheer up, the boost is kept.
        var unhappy = Array.FindAll(m_Customers.GetEntities(), FlingUtils.InteractableAndUnhappy);
        if (unhappy.Length == 0
            || EntityBoostUtils.ConsumeBoost(button, VenueId, PlayerDataController.Instance.BoostConsumer)
                is not { } effects)
            return;
        // The use is over only if happiness was the sole effect; with further effects the flag
        // stays set.
        if (effects.Count == 1)
            button.isItemUsed = false;
        // Filter lets only buttons with this effect through, also those that wait, so a match is
        // expected here.
        var happiness = effects.Find(effect => effect.type == BoostEffect.Type.SetHappinessPercent)!;
        foreach (var customer in unhappy)
            FlingUtils.FlingBoostEffect(button, customer, happiness, VenueId);
    }
}
