/*
 * Reacts to each change of a customer's state and lets AutoModUtils.TryToAutoMod look for a dish
 * to complete. The groups are kept by the context, so a run only copies their present members into
 * new lists.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// With the boost active, completes prepared dishes as soon as a guest orders them, or no longer needs them as they are.
/// </summary>
public sealed class AutoModForWaitingForRequestCustomers(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly ActiveBoostEffects m_Boosts = new(contexts.game);
    private readonly Group<GameEntity> m_Feeders = contexts.game.GetGroup(
        GameMatcher.AllOf(GameMatcher.OrderCollectorFeederStation, GameMatcher.SupplyInputStation));
    private readonly Group<GameEntity> m_Collectors = contexts.game.GetGroup(GameMatcher.OrderCollectorStation);
    private readonly Group<GameEntity> m_BaseIngredients = contexts.game.GetGroup(GameMatcher.BaseIngredientStation);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CustomerState.Added());

    /// <summary>
    /// The changed customer is not looked at, since TryToAutoMod goes through the collectors
    /// itself.
    /// </summary>
    protected override bool Filter(GameEntity entity) => m_Boosts.IsEffectActive(BoostEffect.Type.AutoMod);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        // The empty list means that no dish is counted as already on its way to a guest.
        AutoModUtils.TryToAutoMod(
            m_Context, [], [.. m_BaseIngredients.GetEntities()], [.. m_Feeders.GetEntities()],
            [.. m_Collectors.GetEntities()]);
    }
}
