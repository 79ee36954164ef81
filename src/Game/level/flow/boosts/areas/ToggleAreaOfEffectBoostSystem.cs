/*
 * Rechecks the avatar whenever an area comes or goes or a transform is set, so that both her own
 * movement and changes around her count.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Updates the heroine's boosts according to the areas that she is in.</summary>
public sealed class ToggleAreaOfEffectBoostSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly Group<GameEntity> m_Avatars = contexts.game.GetGroup(
        GameMatcher.AllOf(GameMatcher.Attendant, GameMatcher.Skeleton, GameMatcher.Direction2D));

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.AreaOfEffectBoost.AddedOrRemoved(), GameMatcher.Transform.Added());

    /// <summary>
    /// The triggering entity is ignored. Filter passes only if an avatar exists, which is why
    /// Execute can use First without a check.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        m_Avatars.First is { } avatar && EntityAreaOfEffectBooster.Instance.TryChangeSources(avatar);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        EntityAreaOfEffectBooster.Instance.ToggleChangedSources(m_Avatars.First!);
    }
}
