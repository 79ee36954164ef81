/*
 * Drives the map button of the tasting board by asking BriskoDelightManager for its state. Started
 * registers for state events and requests the milestone state; the progress bar is shown only once
 * that answer arrives. Frame then polls the countdown, the particle size and the unclaimed
 * rewards. Two fields remember the last seconds and animation, so an unchanged value causes no
 * further work. A tap goes through Open, which checks eligibility again before it pushes the
 * screen.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens Otis's tasting board and shows when there are rewards to collect.</summary>
public sealed class RightHud_BriskoDelightButton : MapHudItemView
{
    private const float MinParticleScale = 0.05f;

    [Authored] internal AssetRequirementSet[] m_AssetRequirements = [];
    [Authored] internal Label m_TimeRemainingTMP;
    [Authored] internal SkeletonGraphic m_IconAnim;

    /// <summary>Badge that stays until all rewards are collected.</summary>
    [Authored] internal SceneObject m_UnclaimedRewardsObject;
    [Authored] internal SceneObject m_UnclaimedRewardsParticleEffect;
    [Authored] internal Transform m_ParticleSystem;

    [Authored] internal CanvasTransform m_Bar, m_BarMask, m_Fill;

    private int m_LastSecondsRemaining = -1;
    private string m_CurAnim = "";

    private static BriskoDelightManager Board => BriskoDelightManager.Instance;

    public static bool ShouldShow() => Board.GetIsUserEligibleForBriskoDelight();

    public void OnTapped()
    {
        AudioManager.Instance.PlaySound(TapSound);
        Open();
    }

    protected override void Started()
    {
        GameEventManager.AddObserver<BriskoDelightStateEvent>(OnStateChanged);
        UpdateTimeRemaining();
        Board.GetBriskoDelightMilestoneState(isKnown =>
        {
            // The answer can arrive after the button has been destroyed, so its existence is
            // tested before the bar is used.
            if (!isKnown || !Live.Exists(this))
                return;
            Board.ShowProgressBar(m_Bar, m_BarMask, m_Fill, showBarNotch: false, null);
            Board.ShowBriskoDelightScreenForFirstMilestone();
        });
    }

    protected override void Enabled() => UpdateTimeRemaining();

    protected override void Frame()
    {
        UpdateTimeRemaining();
        UpdateParticleScale();
        UpdateUnclaimedRewards();
    }

    protected override void Destroyed() =>
        GameEventManager.RemoveObserver<BriskoDelightStateEvent>(OnStateChanged);

    private void Open()
    {
        if (IsFree(Open, m_AssetRequirements) && ShouldShow())
            SceneManager.Instance.PushScene(ScenePaths.kBriskoDelightScreen);
    }

    private void OnStateChanged(GameEvent gameEvent) => UpdateTimeRemaining();

    private void UpdateTimeRemaining()
    {
        var seconds = Board.GetSecondsRemaining();
        // An unchanged count ends here, which also keeps the expiry steps below from running again
        // on each frame while it stays at 0.
        if (seconds == m_LastSecondsRemaining)
            return;
        m_LastSecondsRemaining = seconds;
        if (seconds > 0)
        {
            ShowTimeLeft(m_TimeRemainingTMP, seconds);
            return;
        }
        Board.ShowCollectAllRewardModal();
        BriskoDelightManager.hasExpired = true;
    }

    /// <summary>Scales the particles so that they disappear before the button has faded.</summary>
    private void UpdateParticleScale()
    {
        // The fifth power falls faster than the alpha: 0.9 gives about 0.59, while 0.5 gives
        // 0.031, which is below the minimum and becomes 0. The cut-off lies at an alpha of about
        // 0.55.
        var scale = MathF.Pow(GameObjectUtils.GetCombinedCanvasGroupAlpha(SceneObject), 5);
        if (scale < MinParticleScale)
            scale = 0;
        m_ParticleSystem.LocalScale = new Vector3(scale, scale, 1);
    }

    private void UpdateUnclaimedRewards()
    {
        var isAnyReady = Board.GetReadyToClaimRewardCount() > 0;
        GameObjectUtils.LazySetActive(m_UnclaimedRewardsObject, isAnyReady);
        GameObjectUtils.LazySetActive(m_UnclaimedRewardsParticleEffect, isAnyReady);
        var anim = isAnyReady ? "Active" : "Idle";
        if (anim == m_CurAnim)
            return;
        m_CurAnim = anim;
        SkeletonUtils.Play(m_IconAnim, anim, isLooped: true, null);
    }
}
