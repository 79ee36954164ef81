/*
 * Counts down the build of one map group in a dialog that closes on cancel, on a speedup, or by
 * itself after the build has ended. Init has to supply the group id, which the timer, the cost and
 * the requests use. Pop marks the dialog as closing, and the handlers and the frame update check
 * that mark so that nothing runs twice while the scene goes away.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the remaining time of a construction and offers to finish it at once.</summary>
public sealed class MapConstructionSpeedupUI : Component
{
    /// <summary>Delay after which the result is revealed automatically.</summary>
    private const int AUTO_ACKNOWLEDGE_DELAY_MS = 1000;

    private const string Sounds = "event:/sfx/general_ui/";

    [Authored] internal Label timerText;
    [Authored] internal Label costText;

    private int m_GroupId;
    private bool m_IsClosing;

    public void Init(int mapGroupId)
    {
        m_GroupId = mapGroupId;
        SetCostText();
    }

    public void SetCostText()
    {
        if (MapManager.GetMapItemGroupFromId(m_GroupId) is not { } group || !group.HasBuildAccelerateCost())
            DebugUtils.LogError("Map group in a construction state has no Build Accelerate Cost set!");
        else
            costText.Text = IconUtils.FormatItemQuantitiesWithInlineIconTag(group.buildAccelerateCost, " ");
    }

    public void OnSpeedupButton()
    {
        if (m_IsClosing || MapManager.Instance.GroupHasIssuedRequests(m_GroupId))
            return;
        // The build ran out while the dialog was open, so it closes without a payment.
        if (MapManager.GetGroupBuildTimeLeftInMS(m_GroupId) <= 0)
        {
            Pop();
            return;
        }
        if (MapManager.GetMapItemGroupFromId(m_GroupId) is not { } group)
        {
            DebugUtils.LogError($"Invalid map item group with id '{m_GroupId}'!");
            Pop();
            return;
        }
        var icon = IconUtils.LoadSprite(new AssetPath("bundle_icons", "icon_construction_speedup"));
        var opened = StoreUIUtils.OpenInsufficientCurrencyIfNeeded(
            group.buildAccelerateCost, $"mapgroup{m_GroupId}_accelerate", icon,
            (canPay, _) =>
            {
                if (canPay)
                    Accelerate();
            });
        // With None the build is accelerated right here; otherwise that is left to the callback
        // above, once the player can pay.
        if (opened == StoreUIUtils.OpenICFlowResult.None)
            Accelerate();
    }

    public void OnCancelButton()
    {
        if (m_IsClosing)
            return;
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_dismiss_2");
        Pop();
    }

    public void Pop()
    {
        SceneManager.Instance.PopScene(SceneObject.Scene, allowWhenTransitioning: true);
        m_IsClosing = true;
    }

    protected override void Enabled()
    {
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnCancelButton, true);
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_invoke_3");
    }

    /// <summary>
    /// Must name the same method as the registration in Enabled, or the back button would keep
    /// calling a disabled dialog.
    /// </summary>
    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(OnCancelButton);

    protected override void Frame()
    {
        if (m_IsClosing)
            return;
        // The division drops the rest: 1999 ms shows 1 second and 999 ms shows 0.
        var seconds = (int)(MapManager.GetGroupBuildTimeLeftInMS(m_GroupId) / 1000);
        timerText.Text = TimeFormatUtils.TextFormatTimeToTwoUnits(seconds);
        // Zero seconds is not enough, as the build may have up to 999 ms left. The dialog waits
        // until more than 1000 ms have passed since the end.
        if (seconds > 0 || MapManager.GetGroupTimeSinceBuildEndedInMS(m_GroupId) <= AUTO_ACKNOWLEDGE_DELAY_MS)
            return;
        MapManager.Instance.AcknowledgeGroupBuildComplete(m_GroupId, RefreshQuests);
        Pop();
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_dismiss_1");
    }

    private static void RefreshQuests(bool hasEnded)
    {
        if (hasEnded)
            QuestManager.Instance.RefreshQuests();
    }

    private void Accelerate()
    {
        // The store callback may come late, when this component is gone or the dialog is already
        // closing.
        if (this == null || m_IsClosing)
            return;
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_positive_3");
        // Closing first stops the frame update, which could otherwise acknowledge the same group
        // as well.
        Pop();
        MapManager.Instance.AccelerateGroupBuild(m_GroupId, RefreshQuests);
    }
}
