/*
 * Shows a running town event with a timer set to its end date and a button that opens it. The
 * button does nothing until SetContent has accepted a TownEventSlotContent; other content is
 * refused and the old one stays.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <inheritdoc cref="TownEventSlotContent"/>
public sealed class TownEventSlot : Component, IProgressModalSlotView
{
    [Authored] internal CanvasTransform m_Transform = null!;
    [Authored] internal CanvasGroup m_CanvasGroup = null!;
    [Authored] internal MarrowickUITimer m_Timer = null!;

    private TownEventSlotContent? m_Content;

    public Vector2 SlotBounds => m_Transform.Rect.Size;

    public IProgressModalSlotContent? Content => m_Content;

    public void SetAlpha(float alpha) => m_CanvasGroup.Alpha = alpha;

    public bool SetContent(IProgressModalSlotContent? content)
    {
        if (content is not TownEventSlotContent shown)
            return false;
        m_Content = shown;
        m_Timer.PopulateEndDateMS(DateTimeUtils.GetUnixTimeInMillisecondsFromDateTime(shown.EndDate));
        return true;
    }

    /// <summary>
    /// The content is held in a local, so the event shown at the tap is opened even if the slot
    /// gets other content on the way to the map. If the map isn't reached, nothing opens.
    /// </summary>
    public void OnActionButtonPressed()
    {
        if (SceneManager.Instance.IsTransitioning || m_Content is not { } content)
            return;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");
        DeepLinkHelper.NavigateToMapAndRemovePopups(isOnMap =>
        {
            if (isOnMap)
                content.Open();
        });
    }
}
