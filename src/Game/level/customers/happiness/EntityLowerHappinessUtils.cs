/*
 * Starts and ends the effects that show a meter being lowered. Both entry points play a labelled
 * animation through Play, then handle the particle systems of the meter's linked
 * HappinessFillComponentView. That view also carries a flag for a meter that is inactive when the
 * effect starts, so each start should be paired with an end, which clears the flag and stops the
 * particles.
 */
namespace Marrowick.Game;

/// <summary>Effects on a meter that is being lowered.</summary>
public static class EntityLowerHappinessUtils
{
    public static void StartMeterAnim(GameEntity meter)
    {
        Play(meter, "effect_skipheart");
        var view = GameEntityLink.GetLinkedMonoBehaviour<HappinessFillComponentView>(meter);
        if (view == null || view.HappinessDecreaseBoostPfx.Length == 0)
            return;
        // Inactive meters get the flag in place of a Play call. An active one clears any flag left
        // from an earlier start.
        view.PlayHappinessDecreaseBoostPfxOnEnable = !view.SceneObject.IsActiveInTree;
        foreach (var particles in view.HappinessDecreaseBoostPfx)
        {
            if (particles != null && view.SceneObject.IsActiveInTree)
                particles.Play();
        }
    }

    public static void EndMeterAnim(GameEntity meter)
    {
        Play(meter, "effect_skipheart_outro");
        var view = GameEntityLink.GetLinkedMonoBehaviour<HappinessFillComponentView>(meter);
        if (view == null)
            return;
        view.PlayHappinessDecreaseBoostPfxOnEnable = false;
        foreach (var particles in view.HappinessDecreaseBoostPfx)
        {
            if (particles != null)
                particles.Stop();
        }
    }

    private static void Play(GameEntity meter, string label)
    {
        // The search includes inactive objects because the effect may be switched off, and it is
        // activated before the label is played.
        var view = GameEntityLink.GetLinkedGameObject(meter);
        var effect = view == null ? null : view.FindBelow<FlashAnimController>(withInactive: true);
        if (effect == null)
            return;
        effect.SceneObject.IsActive = true;
        effect.Play(label, playLooped: false);
    }
}
