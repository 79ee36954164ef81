using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Welcomes a party at its table. No table has a colour yet, so none suits it better than another.</summary>
[Unbuilt("boosts")]
public sealed class CheckColorMatchSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private const string SeatedSound = "event:/sfx/general_gameplay/customer_seated";

    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CheckColorMatch.Added());

    protected override bool Filter(GameEntity entity) => entity.hasCheckColorMatch;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var customer in entities)
        {
            ColorMatchUtils.CheckColorMatch(customer, customer.checkColorMatch.otherEntity, m_Context);
            customer.RemoveCheckColorMatch();
            if (CustomerUtils.GetHappinessEntity(customer, m_Context) is { } meter)
                EntityHappinessUtils.PlayHappinessIncreaseAnim(meter, m_Context);
            AudioManager.Instance.PlaySound(SeatedSound, obj: GameEntityLink.GetLinkedGameObject(customer));
        }
    }
}
