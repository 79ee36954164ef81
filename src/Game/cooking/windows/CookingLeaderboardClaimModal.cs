/*
 * Shows the final ranking of an event and hands out the prize when the player collects or closes.
 * Open pushes the window and Populate fills it; the rank follows once the leaderboard has
 * refreshed. Collecting asks the server first, then credits the items, shows them in a rewards
 * window and updates the town. Closing that window marks the event as collected and dismisses this
 * one, after which the camera may move to the changed building.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Final leaderboard of a cooking event, with the player's prize.</summary>
public sealed class CookingLeaderboardClaimModal : PlainWindow
{
    [Authored] internal EventLeaderboard m_Leaderboard;
    [Authored] internal Label m_RankNumberLabel;
    [Authored] internal VenueUtils.VenueSpecificObject[] m_VenueSpecificObjects = [];

    private LTEventInstance? m_EventInstance;
    private bool m_ClaimInProgress;

    /// <summary>Town building that won a new look.</summary>
    private int m_MapGroupToZoomToAfterClosing;

    public static void Open(LTEventInstance? eventInstance)
    {
        if (eventInstance is not null)
            SceneUtils.PushAndFill<CookingLeaderboardClaimModal>(
                ScenePaths.kCookingLeaderboardClaimModal, modal => modal.Populate(eventInstance));
    }

    public void Populate(LTEventInstance eventInstance)
    {
        // Stored even when invalid, so that collecting can detect this and just close the window.
        m_EventInstance = eventInstance;
        if (!eventInstance.IsValid())
            return;
        m_Leaderboard.Populate(eventInstance, OnLeaderboardRefreshed);
        VenueUtils.ShowVenueSpecificObjects(m_VenueSpecificObjects, eventInstance.chapterPath.venueId);
    }

    public void OnLeaderboardRefreshed(bool success)
    {
        if (success)
            m_RankNumberLabel.Text = StringUtils.FormatNumber(m_Leaderboard.GetPlayerRank());
    }

    /// <summary>Collects the prize. Used for the back key too, so that nobody misses it.</summary>
    public void OnCollectButtonTapped()
    {
        // Repeated taps and the back key must not send a second claim. The flag is not reset, as
        // each outcome leads to dismissal.
        if (m_ClaimInProgress)
            return;
        m_ClaimInProgress = true;
        if (!LTEventInstance.IsValid(m_EventInstance))
        {
            DismissModal();
            return;
        }
        var definition = m_Leaderboard.GetPlayerReward();
        LTEventManager.Instance.CollectEventRewards(new LTEventLevelKey(m_EventInstance!.instanceId), (succeeded, _, items) =>
        {
            if (!succeeded || items is null)
            {
                DismissModal();
                return;
            }
            // Credited before the rewards window opens, so the items do not depend on the player
            // closing it.
            PlayerDataUtils.CollectRewardItems(items);
            SceneUtils.DisplayPigOrRewardsModal(
                definition, items,
                () =>
                {
                    m_EventInstance.GetState()?.UpdateCollected(true);
                    DismissModal();
                },
                reason: StringManager.Instance.GetString("RewardsModal:Place"));
            // Runs without waiting for the rewards window to close, and sets the building that
            // DismissModal reads later.
            ShowInTown(items);
        });
    }

    public void DismissModal()
    {
        // Callbacks from the server or the rewards window can come after this window is gone.
        if (!Live.Exists(this))
            return;
        Leave(() =>
        {
            // Zero means that no building changed. The town's camera may also be absent.
            if (m_MapGroupToZoomToAfterClosing > 0 && MapCameraManager.InstanceOrNull is { } camera)
                camera.CameraPanZoomTo(m_MapGroupToZoomToAfterClosing, null, null);
        });
    }

    public override void OnClosePressed() => OnCollectButtonTapped();

    private void ShowInTown(ItemQuantity[] items)
    {
        foreach (var item in items.Where(static item => item.type == AwardableItemType.MapItem))
        {
            if (MapManager.GetMapItemFromId(item.refId)?.mapItemGroup is not { } place)
                continue;
            // With several map items, each group is updated but the camera goes to the last one.
            m_MapGroupToZoomToAfterClosing = place.id;
            MapManager.Instance.SetGroupState(place.id, item.refId, GroupTransition.TransitionSpeed.Instant);
        }
    }
}
