using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Ice over the order of a guest who has to wait for somebody who cut in line.</summary>
public sealed class CustomerFreezeEffectAnimator : Component
{
    internal const string kFreezeAnimLabel = "FreezeOrder3";
    internal const string kUnfreezeAnimLabel = "UnfreezeOrder3";

    /// <summary>One per dish.</summary>
    [Authored] internal SkeletonAnimation[] m_FreezeEffects = [];

    public void PlayFreezeOrUnfreezeEffect(bool freeze)
    {
        foreach (var effect in m_FreezeEffects)
        {
            effect.SceneObject.IsActive = true;
            effect.TrySetAnimation(freeze ? kFreezeAnimLabel : kUnfreezeAnimLabel, loop: false);
        }
    }

    protected override void Created() => Hide();

    protected override void Disabled() => Hide();

    private void Hide()
    {
        foreach (var effect in m_FreezeEffects)
        {
            effect.SceneObject.IsActive = false;
            effect.State?.ClearTrack(0);
        }
    }
}
