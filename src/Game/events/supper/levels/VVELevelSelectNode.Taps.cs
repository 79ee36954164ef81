/*
 * Decides what a tap on a table leads to, from the lock state that InitData has worked out. An
 * unlocked table goes through TryChoose, which opens the level or says which progress in the story
 * is missing. A locked one offers to open a waiting milestone early, or asks for the levels before
 * it.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Handles taps: opens the level, or explains why it is locked.</remarks>
public sealed partial class VVELevelSelectNode
{
    private static StringManager Strings => StringManager.Instance;

    private protected override void OnEventLevelClickedAction()
    {
        // An unlocked table still reacts while the next one is about to open by itself; a locked
        // one stays silent, so that no popup gets in the way.
        if (m_EventInstance is not { } instance || !m_LevelUnlocked && VVELevelSelectModal.IsAboutToGoOn)
            return;
        if (m_LevelUnlocked)
            TryChoose(instance);
        else if (m_IsMilestoneLevel && m_PreviousLevelsPlayed)
            VVEUnlockLevelModal.Open(instance, m_LevelPath, UnlockTimeout, isOpen =>
            {
                if (!isOpen || !Live.Exists(this))
                    return;
                // Has to come first: it refreshes IsWaiting, and while that is true OpenWhenReady
                // only notes the wish and opens nothing.
                InitData(selected: true, animateVenueIcon: true);
                OpenWhenReady();
            });
        else
            SceneUtils.DisplayGenericMessagePopup(
                Strings.GetString("vve:milestone_play_previous_title"),
                Strings.GetString(
                    m_IsMilestoneLevel ? "vve:milestone_play_previous_locked" : "vve:milestone_play_previous"),
                Strings.GetString("AdRewardModal:Button"));
    }

    private void TryChoose(LTEventInstance instance)
    {
        if (LTEventUtils.IsVenueEligible(instance, m_LevelPath, out var needed, out var next, out var isVenueOpen))
        {
            base.OnEventLevelClickedAction();
            return;
        }
        var venueName = Strings.GetString(StaticConfigController.Instance.GetVenueById(m_LevelPath.venueId)?.locIdName);
        // If no story level is missing, the venue itself must be.
        var isFarEnough = needed is null || next is not null && next.Path.CompareTo(needed.Path) >= 0;
        // Text and button are chosen separately. If level 5 is needed and the next is 3, the text
        // names level 5; if the next is 5 or later, it names the venue.
        VVENotEnoughProgressModal.Show(
            Strings.GetString("vve:notenoughprogressmodal:title"),
            isFarEnough
                ? Strings.GetString("vve:milestone_venue_unlock", [venueName])
                : Strings.GetString("vve:milestone_unlock_upgrade", [LevelNames.GetNameInSentence(needed!.Path)]),
            Strings.GetString(isVenueOpen
                ? "vve:notenoughprogressmodal:actionText"
                : "vve:notenoughprogressmodal:unlock"),
            () =>
            {
                if (!isVenueOpen)
                {
                    LTEventUtils.ShowUnlockVenue(m_LevelPath.venueId);
                }
                else if (next is not null)
                {
                    // The level select modal observes this event and dismisses itself, which
                    // clears the way before the move to the venue.
                    AutoDismissEventUI.Post();
                    DeepLinkHelper.NavigateFromMapToVenueGeneric(next.Selection);
                }
            });
    }
}
