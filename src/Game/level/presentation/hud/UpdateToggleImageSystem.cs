/*
 * Shows the on or off sprite of a toggle image each time the toggle component of its entity is
 * set. The filter drops entities without an image or a pair of sprites, and Execute then swaps the
 * sprite, resizes the image and, for a switch to on, starts an animation.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Switches an image between its two sprites. An animator on its object plays an animation for the change.
/// </summary>
public sealed class UpdateToggleImageSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    public const string kToggledOnState = "toggled_on";

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Toggle.Added());

    protected override bool Filter(GameEntity entity) =>
        entity is { hasToggle: true, hasImage: true, hasToggleImage: true };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            var (image, isOn) = (entity.image.image, entity.toggle.isToggled);
            if (image == null)
                continue;
            image.Sprite = isOn ? entity.toggleImage.toggleOnImage : entity.toggleImage.toggleOffImage;
            // Comes after the new sprite is assigned, so that the size taken is that of the new
            // one.
            image.TakeNativeSize();
            // The var pattern also matches null, so the test after it is what skips objects
            // without an animator.
            if (isOn && GameEntityLink.GetLinkedMonoBehaviour<Animator>(entity) is var animator && animator != null)
                animator.Play(kToggledOnState);
        }
    }
}
