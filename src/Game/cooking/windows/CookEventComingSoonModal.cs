/*
 * Fills a window for a cooking event that cannot be played yet, with a countdown, an explanation
 * and a way to the rewards. Open pushes the scene and calls Populate, which looks up the active or
 * upcoming instance that the other methods share through m_EventInst. With an instance, Frame
 * refreshes the countdown and closes the window when the event is playable; without one, the
 * countdown is hidden and the panel is shortened.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Tells when the cooking event starts, or what the player must reach first. It closes once the event can be played.
/// </summary>
public sealed class CookEventComingSoonModal : PlainWindow
{
    [Authored] internal Label m_TimeLeftMessage = null!;
    [Authored] internal Label m_BodyMessage = null!;

    /// <summary>Button that shows the rewards. The next one replaces it when there is a grand prize.</summary>
    [Authored] internal SceneObject m_RewardsButton = null!;
    [Authored] internal SceneObject m_RewardsButtonGrandPrize = null!;
    [Authored] internal AsyncImageLAF m_GrandPrizeLAF = null!;
    [Authored] internal Label m_GrandPrizeBonusLabel = null!;

    private LTEventInstance? m_EventInst;

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    private static StringManager Texts => StringManager.Instance;

    public static void Open(int eventId) => SceneUtils.PushAndFill<CookEventComingSoonModal>(
        ScenePaths.kCookEventComingSoonModal, modal => modal.Populate(eventId));

    public void Populate(int eventId)
    {
        m_EventInst = LTEventManager.Instance.GetActiveOrUpcomingInstanceForEventWithId(eventId, Now);
        UpdateTimeLeftMessage(Now);
        m_BodyMessage.Text = GetMessage();
        m_RewardsButton.IsActive = m_EventInst is not null;
        // Reset before ShowGrandPrize, which swaps the two buttons only if it finds a prize and
        // otherwise leaves them as set here.
        m_RewardsButtonGrandPrize.IsActive = false;
        ShowGrandPrize();
        if (m_EventInst is null)
            FitWindow();
    }

    public void UpdateTimeLeftMessage(DateTime now)
    {
        var seconds = GetSecondsUntilEventStart(now);
        // Seconds are rounded up, so 0.2 s still shows as 1. Both 0 and the -1 for a missing event
        // hide the label.
        m_TimeLeftMessage.SceneObject.IsActive = seconds >= 1;
        if (seconds >= 1)
            m_TimeLeftMessage.Localize(
                "cook_event:coming_soon_modal:starts_in", [TimeFormatUtils.TextFormatTimeUntil(seconds)]);
    }

    /// <summary>Returns −1 when there is no event.</summary>
    public int GetSecondsUntilEventStart(DateTime now) =>
        m_EventInst is { } instance ? (int)Math.Ceiling(instance.GetTimeUntilStart(now)) : -1;

    public void OnRewardsButtonPressed()
    {
        if (m_EventInst is { } instance)
            LeaderboardTierInfoModal.Open(instance);
    }

    protected override void Frame()
    {
        // The check for closing keeps OnClosePressed from being called again in each frame until
        // the window is gone.
        if (m_EventInst is not { } instance || m_Window.IsClosing)
            return;
        UpdateTimeLeftMessage(Now);
        // Both conditions are needed: an event that has started but whose unlock level is not
        // reached leaves the window open with the level message.
        if (instance.IsActive(Now) && instance.IsUnlockLevelReached())
            OnClosePressed();
    }

    /// <summary>Without an event, nothing stands below the message.</summary>
    private void FitWindow()
    {
        var panel = m_Window.m_Panel;
        // Distance between the two lower edges in panel coordinates: with the message at -100 and
        // the button at -180, the panel loses 80 in height.
        var spare = LowerEdgeOf(m_BodyMessage.SceneObject) - LowerEdgeOf(m_RewardsButton);
        panel.SetSize(Axis.Vertical, panel.Size.Y - spare);

        float LowerEdgeOf(SceneObject thing)
        {
            var place = (CanvasTransform)thing.Transform;
            // The way through world space makes objects with different parents comparable.
            return panel.FromWorld(place.ToWorld(new Vector3(0, place.Rect.Y, 0))).Y;
        }
    }

    private string GetMessage()
    {
        // A known instance is checked first because it names the exact level to reach; the feature
        // check below also covers the case without an instance.
        if (m_EventInst is { } instance && !instance.IsUnlockLevelReached())
            return Texts.GetString(
                "cook_event:shakes:coming_soon_msg:level_locked", [LevelNames.GetNameInSentence(instance.unlockLevel)]);
        // The server announces no event to players who have not unlocked it.
        return FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.CookingEvent)
            ? Texts.GetString("cook_event:shakes:coming_soon_msg")
            : OpeningUtils.Describe(FeatureUnlockType.CookingEvent, namesRestaurant: true);
    }

    private void ShowGrandPrize()
    {
        // Only a map item counts as a grand prize. If the reward holds several, the last one is
        // taken.
        var prize = LTEventManager.GetLeaderboardTierReward(m_EventInst, 0)?.contents
            .LastOrDefault(static line => line.type == AwardableItemType.MapItem);
        if (prize is null)
            return;
        m_RewardsButton.IsActive = false;
        m_RewardsButtonGrandPrize.IsActive = true;
        m_GrandPrizeLAF.SetSpriteAsync(MapManager.GetMapItemFromId(prize.refId)?.GetLargeIcon());
        m_GrandPrizeBonusLabel.Text =
            "+" + StringUtils.FormatPercent(StaticConfigController.Instance.GetMapItemPrestigeBonusPercent(prize.refId));
    }
}
