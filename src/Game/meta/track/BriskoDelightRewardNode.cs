using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Reward on the tasting board with its current action.</summary>
public sealed class BriskoDelightRewardNode : Component
{
    /// <summary>Index of the reward. For the last one it is the number of the others.</summary>
    public int RewardIndex;

    [Authored] internal Image? m_BG, m_ReadyToCollectedBG;
    [Authored] internal RewardDisplay m_RewardDisplay;
    [Authored] internal CanvasTransform m_NodeSize;
    [Authored] internal SceneObject m_CollectCheckmark;
    [Authored] internal SceneObject? m_PlayButton;
    [Authored] internal SceneObject m_ClaimButton;

    /// <summary>Replaces the buttons of all rewards that are ready, since one click collects them together.</summary>
    [Authored] internal SceneObject? m_ClaimAllButton;
    [Authored] internal SceneObject? m_CompletedButton;

    /// <summary>Drawing in the place of the buttons until it is this reward's turn.</summary>
    [Authored] internal SceneObject? m_Later;

    /// <summary>Set for the reward for collecting all others.</summary>
    [Authored] internal bool m_IsMetaReward;

    private const float CollectedAlpha = 0.5f;

    private bool m_Collected;
    private bool m_IsClaiming;

    public Rect NodeRect => m_NodeSize.Rect;

    public void Initialize(RewardForClient reward)
    {
        m_RewardDisplay.Populate(reward, "x", (_, _) => DimIcon());
        DisableAllButtons();
    }

    public void DisableAllButtons()
    {
        m_ClaimButton.IsActive = false;
        if (!m_IsMetaReward)
            GameObjectUtils.LazySetActive([m_PlayButton, m_CompletedButton, m_ClaimAllButton], false);
        GameObjectUtils.LazySetActive(m_Later, true);
    }

    public void EnablePlayButton() => ShowBelow(m_PlayButton);

    public void SetStateToReadyForCollect()
    {
        ShowBackground(isReady: true);
        ShowBelow(m_ClaimButton);
        var shake = FindShake();
        if (shake != null)
            shake.DoShake();
    }

    /// <summary>Shows one button for all rewards from this one to another, in the middle below them.</summary>
    /// <param name="last">Ready, too. Null hides the button of this reward.</param>
    public void ShareClaimButton(BriskoDelightRewardNode? last)
    {
        DisableAllButtons();
        GameObjectUtils.LazySetActive(m_Later, false);
        if (last == null || m_ClaimAllButton == null)
            return;
        var x = m_ClaimButton.Transform.LocalPosition.X + (last.Transform.LocalPosition.X - Transform.LocalPosition.X) / 2;
        m_ClaimAllButton.Transform.LocalPosition = m_ClaimAllButton.Transform.LocalPosition with { X = x };
        m_ClaimAllButton.IsActive = true;
    }

    public void SetStateToCollected()
    {
        m_Collected = true;
        DimIcon();
        GameObjectUtils.LazySetActive(m_CollectCheckmark, true);
        ShowBackground(isReady: false);
        ShowBelow(m_IsMetaReward ? null : m_CompletedButton);
        var shake = FindShake();
        if (shake != null)
            shake.StopShake();
    }

    public bool GetIsReadyForCollect() => m_ReadyToCollectedBG != null && m_ReadyToCollectedBG.IsEnabled;

    public void ClickOnPlayButton() => BriskoDelightManager.Instance.PlayLevel();

    public void OnClaimRewardClicked()
    {
        if (m_IsClaiming)
            return;
        m_IsClaiming = true;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_3");
        BriskoDelightManager.Instance.CollectWithOthers(RewardIndex, () => m_IsClaiming = false);
    }

    private void ShowBelow(SceneObject? part)
    {
        DisableAllButtons();
        GameObjectUtils.LazySetActive(m_Later, false);
        GameObjectUtils.LazySetActive(part, true);
    }

    private ShakeGameObject? FindShake() => m_RewardDisplay.SceneObject.GetComponent<ShakeGameObject>();

    private void ShowBackground(bool isReady)
    {
        if (m_BG != null)
            m_BG.IsEnabled = !isReady;
        if (m_ReadyToCollectedBG != null)
            m_ReadyToCollectedBG.IsEnabled = isReady;
    }

    private void DimIcon()
    {
        var icon = m_RewardDisplay.ItemIcon;
        if (icon != null)
            icon.Colour = icon.Colour.WithAlpha(m_Collected ? CollectedAlpha : 1);
    }
}
