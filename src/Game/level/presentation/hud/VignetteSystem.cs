/*
 * Fades the vignette to its active or default colours when an entity gains or loses the enabling
 * flag. The colours and the view both come from the one entity that has the vignette component;
 * without that entity or its view, nothing happens. The view itself runs the fade.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Tints the edges of the room while an entity requests it.</summary>
public sealed class VignetteSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly Group<GameEntity> m_Vignettes = contexts.game.GetGroup(GameMatcher.Vignette);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.VignetteEnabled.AddedOrRemoved());

    /// <summary>
    /// Entities that have just lost the flag must pass too, since they bring the default colours
    /// back.
    /// </summary>
    protected override bool Filter(GameEntity entity) => true;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        if (m_Vignettes.GetSingleEntity() is not { } owner)
            return;
        var view = GameEntityLink.GetLinkedMonoBehaviour<Vignette>(owner);
        if (view == null)
            return;
        var colours = owner.vignette;
        // Show ends the fades of the call before it, so the last entity in the list decides the
        // colours.
        foreach (var entity in entities)
        {
            if (entity.isVignetteEnabled)
                view.Show(colours.innerColor, colours.outerColor);
            else
                view.Show(colours.defaultInnerColor, colours.defaultOuterColor);
        }
    }
}
