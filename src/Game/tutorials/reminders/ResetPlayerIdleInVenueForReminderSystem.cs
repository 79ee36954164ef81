using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Resets the idle time when a guest reaches the front of the line, so that the player can react first.
/// </summary>
public sealed class ResetPlayerIdleInVenueForReminderSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Destination2D.Removed(), GameMatcher.CustomerState.Added());

    protected override bool Filter(GameEntity entity) =>
        entity is { hasCustomerState: true, customerState.state: CustomerState.ReadyToTravel };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        TutorialManager.Instance.VenueReminders?.IdleReset();
    }
}
