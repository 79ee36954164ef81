/*
 * Passes an outfit id to the figure's listeners, plays a sound and switches on the outfit effect
 * that SuperHelperChefUtil and HelperSuperChefSkinEffectSystem consult.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Notifies the helper's figure of a new outfit.</summary>
public sealed class HelperSuperChefSkinEventSystem(GameContext context)
    : ReactiveSystem<GameEntity>(context), ITearDownSystem
{
    private const string Sound = "event:/sfx/general_gameplay/pimsy_frenzy_activate";

    /// <summary>
    /// The flag lives outside this system, so it must be cleared here or it would stay on after the
    /// level.
    /// </summary>
    public void TearDown() => SuperHelperChefUtil.IsSuperHelperChefActive = false;

    /// <summary>
    /// Outfit and listener can arrive in either order; the filter waits until the entity has both.
    /// </summary>
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.HelperSuperChefSkin.Added(), GameMatcher.HelperSuperChefSkinListener.Added());

    protected override bool Filter(GameEntity entity) =>
        entity is { hasHelperSuperChefSkin: true, hasHelperSuperChefSkinListener: true };

    protected override void Execute(List<GameEntity> entities)
    {
        foreach (var helper in entities)
        {
            // The copy allows a listener to register or leave during its own call.
            foreach (var listener in helper.helperSuperChefSkinListener.value.ToArray())
                listener.OnHelperSuperChefSkin(helper, helper.helperSuperChefSkin.superHelperChefSkinId);
            AudioManager.Instance.PlaySound(Sound);
            SuperHelperChefUtil.IsSuperHelperChefActive = true;
        }
    }
}
