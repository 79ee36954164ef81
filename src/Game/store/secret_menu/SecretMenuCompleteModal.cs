/*
 * Plays an intro that ends in the celebration, and on closing an outro that ends in the removal of
 * the scene, both through Play, which calls back when the curtain clip is over.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tells the player that the last reward of the pass can be collected.</summary>
public sealed class SecretMenuCompleteModal : Component
{
    /// <summary>Plays when activated.</summary>
    [Authored] internal SceneObject m_Celebration;

    [Authored] internal Animator m_Animator;
    [Authored] internal SkeletonGraphic m_CurtainAnimation;

    private bool m_IsClosing;

    public void OnCloseButtonPressed()
    {
        // A second press during the outro would play it again and pop the scene twice.
        if (m_IsClosing)
            return;
        m_IsClosing = true;
        m_Animator.Play("CompleteModalOutro");
        Play("Outro", () => SceneManager.Instance.PopScene(SceneObject.Scene, allowWhenTransitioning: true));
    }

    protected override void Started()
    {
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnCloseButtonPressed, true);
        m_Animator.Play("CompleteModalIntro");
        Play("Intro", () =>
        {
            if (this == null)
                return;
            m_Celebration.IsActive = true;
            AudioManager.Instance.PlaySound("event:/sfx/map/common_cutscene/awesome_stinger");
        });
    }

    protected override void Destroyed() => AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButtonPressed);

    private void Play(string clip, Action whenDone)
    {
        // Without an animation state or a track nothing would report completion, so the callback
        // runs at once and the window can still close.
        if (m_CurtainAnimation.State?.SetAnimation(0, clip, loop: false) is not { } track)
            whenDone();
        else
            track.Completed += _ => whenDone();
    }
}
