/*
 * Shows the completion text for the kind of session the player has finished. Open pushes the scene
 * and fills it, and End updates the viewed items for event sessions before the base class leaves
 * the scene.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tells the player that they have won all VIP levels.</summary>
public sealed class VIPCompletedModal : AVIPModal
{
    [Authored] internal Label m_BodyText;
    [Authored] internal string m_VIPBodyTextEventStringLocId = "";
    [Authored] internal string m_VIPBodyTextLevelStringLocId = "";

    private bool m_IsEvent;

    public static void Open(Action<bool>? onComplete) => Open<VIPCompletedModal>(
        ScenePaths.kVIPCompletedModal, onComplete, "event:/sfx/vip_levels/modal_vip_complete_invoke");

    private protected override void Fill()
    {
        // Kept from opening time, because the current session may have been replaced when End
        // runs.
        m_IsEvent = VIPBodyTexts.IsEvent;
        VIPBodyTexts.Write(m_BodyText, m_VIPBodyTextEventStringLocId, m_VIPBodyTextLevelStringLocId);
    }

    private protected override void End()
    {
        if (m_IsEvent)
            ViewedItemManager.Instance.MarkViewedWith(
                ViewedItemType_IntId.VIPEvent_Expired, ViewedItemType_IntId.VIPEvent_Intro);
        base.End();
    }
}
