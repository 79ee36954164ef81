using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Star of the outro. It fills according to this attempt's progress, and lands once full. Times are in seconds.
/// </summary>
public sealed partial class SingleStar : Component
{
    /// <summary>Time for which a new star shows its check mark.</summary>
    public const float EarnedCheckMarkAnimTime = 0.35f;

    public const string IntroState = "Intro", LoopState = "Loop";

    private const float Peak = 1.15f;

    [Authored] internal SceneObject m_EarnedNode, m_UnearnedNode;

    /// <summary>Rises within the empty star.</summary>
    [Authored] internal Image m_Filling;

    /// <summary>Replaces a new star. Plays the intro state, then the loop.</summary>
    [Authored] internal Animator m_Celebration;

    [Authored] internal SceneObject m_Checkmark;

    /// <summary>Parent of the count.</summary>
    [Authored] internal SceneObject? m_GoalIcon;

    [Authored] internal Label? m_GoalCountText;

    /// <summary>Reward of the goal besides the star.</summary>
    [Authored] internal SceneObject m_GoalReward;

    /// <summary>Place of the reward while it is not won: beside the goal, so that it reads as its price.</summary>
    [Authored] internal CanvasTransform? m_PlaceOfPromise;

    [Authored] internal AsyncImageLAF m_GoalRewardIcon;
    [Authored] internal Label m_GoalRewardCountText;

    /// <summary>Time between the star being full and landing.</summary>
    [Authored] internal float m_LandingTime = 0.15f;

    [Authored] internal bool m_InstantFill;

    private float m_FillPercent;
    private float m_FillTime;
    private Tween? m_FillSequence;
    private AudioEventInstance? m_StarFillSfx;

    /// <summary>Called once, but not when the player skips the star's animation.</summary>
    private Action? m_OnProcessDone;

    public enum EarnStateType
    {
        AlreadyEarned = 0,
        JustEarned = 1,
        WontEarn = 2,
    }

    public EarnStateType StateType { get; private set; } = EarnStateType.WontEarn;

    /// <param name="rewardId">Reward id of the goal.</param>
    /// <param name="rewardCount">Points required for the star.</param>
    /// <param name="rewardDelta">Points between the previous star and this one.</param>
    /// <param name="playerRewardDelta">Points that the player has earned beyond the previous star.</param>
    /// <param name="inAttainableRange">False for stars after the next one, whose requirement is hidden.</param>
    /// <param name="starFillTime">Time to fill an empty star completely.</param>
    public void Configure(
        EarnStateType earnType, int rewardId, int rewardCount, int rewardDelta, int playerRewardDelta,
        bool inAttainableRange, float starFillTime)
    {
        StateType = earnType;
        var isOld = earnType == EarnStateType.AlreadyEarned;
        m_FillPercent = earnType != EarnStateType.WontEarn ? 1
            : rewardDelta > 0 ? playerRewardDelta / (float)rewardDelta
            : 0;
        m_FillTime = m_InstantFill ? 0 : starFillTime * m_FillPercent;
        SetFill(0);
        if (m_GoalCountText != null)
            m_GoalCountText.Text = StringUtils.FormatNumber(rewardCount);
        GameObjectUtils.LazySetActive(m_GoalIcon, !isOld && inAttainableRange);
        var isPromise = earnType == EarnStateType.WontEarn && m_PlaceOfPromise != null;
        ShowGoalReward(isOld || isPromise && !inAttainableRange ? null : RewardManager.Instance.GetRewardSync(rewardId));
        if (isPromise)
            ((CanvasTransform)m_GoalReward.Transform).AnchoredPosition = m_PlaceOfPromise!.AnchoredPosition;
        GameObjectUtils.LazySetActive([m_EarnedNode, m_Checkmark], isOld);
        GameObjectUtils.LazySetActive(m_UnearnedNode, !isOld);
        GameObjectUtils.LazySetActive(m_Celebration, false);
        SceneObject.IsActive = false;
    }

    public void Show(float delay, float scaleUpTime, float scaleDownTime, Action? onShowDone) =>
        new OutroPop(delay, scaleUpTime, scaleDownTime, Peak)
            .Show(SceneObject, skip: false, OutroSounds.StarIn, onShowDone);

    /// <summary>
    /// Plays the star's animation. Ends at once for a star that was earned earlier or has no progress.
    /// </summary>
    public void Process(int starIndex, Action? onProcessDone)
    {
        m_OnProcessDone = onProcessDone;
        if (StateType == EarnStateType.AlreadyEarned || m_FillPercent == 0)
        {
            EndProcess();
            return;
        }
        m_StarFillSfx ??= AudioManager.Instance.PlaySound(OutroSounds.StarFill);
        var steps = new Sequence().Append(Tween.Value(static () => 0f, SetFill, m_FillPercent, m_FillTime));
        var isEarned = StateType == EarnStateType.JustEarned;
        if (isEarned)
            steps.AppendCall(() => GameObjectUtils.LazySetActive(m_Celebration, true)).AppendInterval(m_LandingTime);
        m_FillSequence = steps.BoundTo(this).OnEnd(() =>
        {
            StopStarFillSfx();
            GameObjectUtils.LazySetActive(m_UnearnedNode, !isEarned);
            AudioManager.Instance.PlaySound(isEarned ? OutroSounds.StarEarned(starIndex) : OutroSounds.StarFillEnd);
            PlayVaultRewardCollectAnim(starIndex, EndProcess);
        });
    }

    public void SkipShowAndProcess()
    {
        m_OnProcessDone = null;
        m_FillSequence?.Kill();
        StopStarFillSfx();
        new OutroPop(0, 0, 0, Peak).Show(SceneObject, skip: true);
        SetFill(m_FillPercent);
        if (StateType != EarnStateType.JustEarned)
            return;
        if (m_CanCollectVaultRewards)
            ShowVaultReward(false);
        GameObjectUtils.LazySetActive(m_UnearnedNode, false);
        m_Celebration.SceneObject.IsActive = true;
        m_Celebration.Play(LoopState, restarts: false);
    }

    public void Hide(float delay, float scaleUpTime, float scaleDownTime, bool skip)
    {
        var pop = new OutroPop(delay, scaleUpTime, scaleDownTime, Peak);
        if (StateType == EarnStateType.JustEarned)
        {
            // At once, or the check mark would lie on it.
            (pop with { UpTime = 0, DownTime = 0 }).Hide(m_GoalIcon, skip);
            pop.Hide(m_GoalReward, skip);
            pop.Show(m_Checkmark, skip);
            pop = pop with { Delay = delay + EarnedCheckMarkAnimTime };
        }
        pop.Hide(SceneObject, skip, skip ? null : static () => AudioManager.Instance.PlaySound(OutroSounds.StarOut));
    }

    public void StopStarFillSfx()
    {
        m_StarFillSfx?.Stop(0.5f);
        m_StarFillSfx = null;
    }

    protected override void Destroyed() => m_StarFillSfx?.Stop(0);

    private void EndProcess()
    {
        var onProcessDone = m_OnProcessDone;
        m_OnProcessDone = null;
        InvokeUtils.ProtectedInvoke(onProcessDone);
    }

    /// <summary>Shows the goal's reward, unless it is only the star itself.</summary>
    private void ShowGoalReward(RewardForClient? reward)
    {
        var item = reward is { contents: [var only] } ? only.GetItemQuantity() : null;
        if (item?.HasNeighborhoodStarCurrency() == true)
            item = null;
        GameObjectUtils.LazySetActive(m_GoalReward, item is not null);
        if (reward is null || item is null)
            return;
        m_GoalRewardIcon.SetSpriteAsync(reward.GetIcon() ?? item.GetAssetInfo());
        GameObjectUtils.LazySetActive(m_GoalRewardCountText.SceneObject, !item.IsClothes);
        var quantity = EpisodeUtils.GetQuantityWithTotem(item);
        m_GoalRewardCountText.Text =
            quantity == item.quantity ? StringUtils.FormatNumbers($"+{quantity}") : EpisodeUtils.FormatGain(quantity);
    }

    private void SetFill(float share) => m_Filling.FillAmount = share;
}
