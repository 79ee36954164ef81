using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Pillar of a VIP level. Its reward floats above until a flag replaces it.</summary>
public sealed class VIPLevelNode : Component
{
    private const float kFlagScale = 0.35f;
    private const float SecondsOfFlag = 1, SecondsOfCollection = 0.5f;
    private const float DimmedAlpha = 0.5f;

    /// <summary>Parent of a picture and a label.</summary>
    [Authored] internal SceneObject m_Reward;
    [Authored] internal SceneObject m_Flag;
    [Authored] internal SkeletonGraphic m_Platform;

    /// <summary>Index in the session.</summary>
    private int m_LevelId = -1;

    private static VIPSession? Session => VIPManager.Instance.CurrentSession;

    /// <summary>Pale for a level whose reward was collected before the player fell back.</summary>
    private SkeletonGraphic? FlagGraphic => m_Flag.FindBelow<SkeletonGraphic>(withInactive: true);

    public void Populate(int levelId, bool hasPassedLevel)
    {
        m_LevelId = levelId;
        LoadReward();
    }

    public void LoadReward()
    {
        VIPRewardView.Show(m_Reward, m_LevelId);
        var isReached = m_LevelId < (VIPUtils.WasInVIPLevel() ? VIPUtils.GetPreviousLevelId() : VIPUtils.GetCurrentLevelId());
        m_Flag.IsActive = isReached || HasCollectedReward() && !IsJustPassed();
        SetFlagAlpha(isReached ? 1 : DimmedAlpha);
    }

    public bool HasCollectedReward() => VIPUtils.CollectedRewardForLevel(m_LevelId);

    /// <param name="onComplete">
    /// Called with whether the player got something. Not called for a reward that was already collected.
    /// </param>
    /// <returns>False when there is no reward to wait for.</returns>
    public bool TryCollectReward(Action<bool> onComplete)
    {
        if (HasCollectedReward())
        {
            RaiseFlag();
            return false;
        }
        VIPManager.Instance.CollectLevelRewards(m_LevelId, (succeeded, levelIndex, rewards) =>
        {
            if (!succeeded || !Live.Exists(this))
            {
                onComplete(false);
                return;
            }
            if (VIPUtils.GetRewardForLevel(m_LevelId) is { } reward && rewards is { Length: > 0 })
            {
                AnimateCollection(m_Reward);
                PlayerDataUtils.ShowRewardAndCollectRewardItems(
                    reward, rewards, Finish, StringManager.Instance.GetString("vip:title"));
            }
            else
            {
                Finish();
            }

            void Finish()
            {
                Session?.levels.ElementAtOrDefault(levelIndex)?.UpdateRewardClaimed(true);
                if (Live.Exists(this))
                    RaiseFlag();
                onComplete(true);
            }
        });
        return true;
    }

    /// <param name="targetScale">Height of the flag.</param>
    /// <param name="sfxKey">Empty for no sound.</param>
    public void TransitionFlag(float targetScale, Ease ease, string sfxKey)
    {
        m_Flag.IsActive = true;
        m_Flag.Transform.LocalScale = new Vector3(kFlagScale, kFlagScale - targetScale, 1);
        SetFlagAlpha(1);
        m_Flag.Transform.TweenScale(new Vector3(kFlagScale, targetScale, 1), SecondsOfFlag).WithEase(ease);
        if (sfxKey.Length > 0)
            AudioManager.Instance.PlaySound(sfxKey);
    }

    public void AnimateCollection(SceneObject? obj)
    {
        if (obj == null)
            return;
        const float size = 5;
        var group = obj.GetComponent<CanvasGroup>();
        if (group != null)
            group.TweenAlpha(0, SecondsOfCollection).WithEase(Ease.InSine);
        obj.Transform.TweenScale(size, SecondsOfCollection).WithEase(Ease.InSine).OnEnd(() => obj.IsActive = false);
    }

    /// <summary>Called when the player is back at the first pillar.</summary>
    public void OnPostReset()
    {
        if (!m_Reward.IsActive && HasCollectedReward())
            SetFlagAlpha(DimmedAlpha);
    }

    public void TriggerAnimation(string trigger) => AnimatorTriggers.SetOnly(SceneObject.GetComponent<Animator>(), trigger);

    public void OnTiltPlatform() => SkeletonUtils.Play(m_Platform, "transition_tilt", isLooped: false, null);

    public void OnUntiltPlatform() => SkeletonUtils.Play(m_Platform, "transition_flat", isLooped: false, null);

    /// <summary>True until Nell has jumped there and the flag goes up.</summary>
    private bool IsJustPassed() => VIPUtils.WasInVIPLevel()
        && VIPUtils.GetCurrentLevelId() > 0 && m_LevelId <= VIPUtils.GetPreviousLevelId();

    private void RaiseFlag() => TransitionFlag(kFlagScale, Ease.OutElastic, "");

    private void SetFlagAlpha(float alpha)
    {
        var graphic = FlagGraphic;
        if (graphic != null)
            graphic.Colour = graphic.Colour.WithAlpha(alpha);
    }
}
