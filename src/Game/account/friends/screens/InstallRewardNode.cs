/*
 * Shows a reward as pending, ready to collect, or collected with a check mark and a
 * half-transparent icon. Readiness has no field of its own: it is read from the enabled
 * background, so changing the backgrounds changes what GetIsReadyForCollect returns.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Reward for one friend in the reward bar.</summary>
public sealed class InstallRewardNode : Component
{
    private const float CollectedAlpha = 0.5f;

    [Authored] internal Image m_BG;
    [Authored] internal Image m_ReadyToCollectedBG;
    [Authored] internal Image m_CollectCheckmark;
    [Authored] internal RewardDisplay m_RewardDisplay;
    [Authored] internal CanvasTransform m_NodeSize;

    private bool m_Collected;

    public Rect NodeRect => m_NodeSize.Rect;

    /// <summary>
    /// The callback sets the alpha again, so an icon populated after SetStateToCollected is dimmed
    /// too.
    /// </summary>
    public void Initialize(RewardForClient reward) => m_RewardDisplay.Populate(reward, "x", (_, _) => ShowIcon());

    public bool GetIsReadyForCollect() => m_ReadyToCollectedBG.IsEnabled;

    public bool GetIsCollected() => m_Collected;

    public void SetStateToReadyForCollect() => ShowBackground(isReady: true);

    public void SetStateToCollected()
    {
        // Set first, because ShowIcon chooses the alpha from it.
        m_Collected = true;
        ShowIcon();
        GameObjectUtils.LazySetActive(m_CollectCheckmark, true);
        ShowBackground(isReady: false);
    }

    private void ShowBackground(bool isReady) => (m_BG.IsEnabled, m_ReadyToCollectedBG.IsEnabled) = (!isReady, isReady);

    private void ShowIcon()
    {
        var icon = m_RewardDisplay.ItemIcon;
        if (icon != null)
            icon.Colour = icon.Colour.WithAlpha(m_Collected ? CollectedAlpha : 1);
    }
}
