/*
 * Leads to the inviter screen and reflects two states of InviterManager in different ways. The
 * label is polled on enabling and on each frame, while the icon is refreshed only in Started and
 * on InviterStateChanged. A change of the gift card state without this event therefore leaves the
 * old icon in place. Started and Destroyed add and remove the same observer.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens the list of invited friends while there are rewards to earn.</summary>
public sealed class RightHud_InviterButton : MapHudItemView
{
    [Authored] internal AssetRequirementSet[] m_AssetRequirements = [];
    [Authored] internal Label m_TimeRemainingTMP;

    /// <summary>Replaces the usual icon while a partner offers gift cards.</summary>
    [Authored] internal SceneObject m_AmazonIcon;
    [Authored] internal SceneObject m_PigIcon;

    private string m_LabelId = "";

    public static bool ShouldShow() => InviterManager.Instance.GetIsAnActiveInviter();

    public void OnTapped()
    {
        AudioManager.Instance.PlaySound(TapSound);
        Open();
    }

    protected override void Started()
    {
        GameEventManager.AddObserver<InviterStateChanged>(OnStateChanged);
        ShowIcon();
    }

    protected override void Enabled() => UpdateLabel();

    protected override void Frame() => UpdateLabel();

    protected override void Destroyed() => GameEventManager.RemoveObserver<InviterStateChanged>(OnStateChanged);

    private void Open()
    {
        if (IsFree(Open, m_AssetRequirements) && ShouldShow())
            SceneManager.Instance.PushScene(ScenePaths.kFriendInviterScreen);
    }

    private void OnStateChanged(GameEvent gameEvent) => ShowIcon();

    private void ShowIcon()
    {
        var hasCards = InviterManager.Instance.IsGiftCardWaiting;
        // Both calls use the same flag, so one of the two icons is shown and the other hidden.
        GameObjectUtils.LazySetActive(m_AmazonIcon, hasCards);
        GameObjectUtils.LazySetActive(m_PigIcon, !hasCards);
    }

    private void UpdateLabel()
    {
        var id = InviterManager.Instance.GetHasFilledInstallBar() ? "MapHUD:EventButton:Collect" : "MapHUD:EventButton:Invite";
        // The key is compared, not the text, so the label is localized once per change and not on
        // every frame.
        if (id == m_LabelId)
            return;
        m_LabelId = id;
        m_TimeRemainingTMP.Localize(id);
    }
}
