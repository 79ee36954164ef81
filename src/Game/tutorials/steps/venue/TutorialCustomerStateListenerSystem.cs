using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Notifies steps when a guest reaches the front of the line, or is seated on the way there.</summary>
public sealed class TutorialCustomerStateListenerSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Destination2D.Removed());

    protected override bool Filter(GameEntity entity) => entity.hasCustomerState;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var guest in entities)
        {
            if (guest.customerState.state is CustomerState.ReadyToTravel or CustomerState.ThinkingAboutRequest)
                TutorialManager.Instance.PerformTutorialAction(TutorialActionType.CustomerReachedFrontOfLine);
        }
    }
}
