using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Ice over the order of a guest who has to wait for somebody that cut in line.</summary>
public sealed class CustomerFreezeEffectAnimator : Component
{
    private const string kFreezeAnimLabel = "FreezeOrder3";
    private const string kUnfreezeAnimLabel = "UnfreezeOrder3";

    [Authored] internal SkeletonAnimation? m_FreezeEffect;

    public void PlayFreezeOrUnfreezeEffect(bool freeze)
    {
        if (m_FreezeEffect == null)
            return;
        m_FreezeEffect.SceneObject.IsActive = true;
        m_FreezeEffect.TrySetAnimation(freeze ? kFreezeAnimLabel : kUnfreezeAnimLabel, loop: false);
    }

    protected override void Created() => Hide();

    protected override void Disabled() => Hide();

    private void Hide()
    {
        if (m_FreezeEffect == null)
            return;
        m_FreezeEffect.SceneObject.IsActive = false;
        m_FreezeEffect.State?.ClearTrack(0);
    }
}
