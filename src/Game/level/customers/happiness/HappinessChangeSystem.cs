/*
 * Consumes the happiness change requests placed on meters and turns each into a new percentage.
 * EntityHappinessUtils.ChangePercent works out the result, which is written back with the
 * visibility unchanged. A meter that ends at zero or below is flagged as exhausted, and
 * HappinessExhaustedSystem reacts to that flag by sending the party away.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Applies the happiness changes of the current frame.</summary>
public sealed class HappinessChangeSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private const string ExhaustedSound = "event:/sfx/general_gameplay/happiness_level_exhausted";

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.HappinessChange.Added());

    protected override bool Filter(GameEntity entity) => entity is { hasHappiness: true, hasHappinessChange: true };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var meter in entities)
        {
            var delta = meter.happinessChange.deltaPercent;
            // Read the delta first, since the component is gone after this. Removal comes before
            // the zero check so that a change without effect is used up too.
            meter.RemoveHappinessChange();
            if (Math.Abs(delta) <= float.Epsilon)
                continue;
            var percent = EntityHappinessUtils.ChangePercent(meter.happiness.currentPercent, delta);
            meter.ReplaceHappiness(percent, meter.happiness.isVisible);
            if (percent > 0)
                continue;
            meter.isHappinessExhausted = true;
            AudioManager.Instance.PlaySound(ExhaustedSound, obj: GameEntityLink.GetLinkedGameObject(meter));
        }
    }
}
