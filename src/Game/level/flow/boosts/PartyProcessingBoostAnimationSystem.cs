/*
 * Keeps a CustomerVisitedAnimationListener on the view of exactly those changed stations whose
 * active boosts fix the processing time. The listener's presence is the only record of this, so
 * Execute compares it with the boosts and adds or destroys it where the two differ.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Plays an effect when guests sit down while a boost makes them eat faster.</summary>
public sealed class PartyProcessingBoostAnimationSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.ActiveBoosts.Added());

    /// <summary>
    /// A station without the effect passes only while it still has a listener to be taken away.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        GameEntityLink.HasViewObject(entity)
        && (HasEffect(entity) || GameEntityLink.GetLinkedMonoBehaviour<CustomerVisitedAnimationListener>(entity) != null);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities)
        {
            var listener = GameEntityLink.GetLinkedMonoBehaviour<CustomerVisitedAnimationListener>(station);
            if (!HasEffect(station))
            {
                if (listener != null)
                    listener.Destroy();
            }
            else if (listener == null)
            {
                // Reached only when there is no listener yet, so further boosts do not add a
                // second one. Filter has made sure of the view.
                station.view.gameObject!.AddComponent<CustomerVisitedAnimationListener>();
            }
        }
    }

    private static bool HasEffect(GameEntity entity) =>
        EntityBoostUtils.HasEffect(entity, BoostEffect.Type.FixedPartyProcessingInMilliseconds);
}
