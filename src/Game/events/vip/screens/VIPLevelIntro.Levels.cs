/*
 * Plays what follows a shift, then prepares the next level. A win goes from AdvanceLevel through
 * the jump and the reward to GoOnTo, which ends in InitLevel or, after the last level, in
 * Complete. A loss goes through FailLevel, which schedules the slide, the flags and InitLevel side
 * by side. Both meet in Select, which shows the new goal and returns ModalState to Idle. Server
 * replies and rewards can arrive late, so their callbacks check that the screen still exists
 * before they touch it.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Animates a win or a loss and shows the next level.</remarks>
public sealed partial class VIPLevelIntro
{
    private const float SecondsBetweenPillars = 0.2f;
    private const float SecondsToFall = 0.5f, SecondsOfFall = 3;
    private const float SecondsToReset = 1.7f, SecondsBetweenResets = 0.1f;

    /// <summary>
    /// An empty trigger fills in the goal but leaves the animator of the play button alone. Of
    /// several win conditions the first is shown, and an unknown venue keeps the previous name.
    /// </summary>
    private void ShowGoal(int levelIndex, string trigger = "")
    {
        var level = VIPUtils.GetLevel(levelIndex);
        var isTimed = VIPUtils.GetEndConditionType(level) == Level.EndConditionType.seconds;
        GameObjectUtils.LazySetActive(m_TimedGoal, isTimed);
        GameObjectUtils.LazySetActive(m_ScoreGoal, !isTimed);
        if (StaticConfigController.Instance.GetVenueById(level.path.venueId) is { } venue)
            m_VenueName.Localize(venue.locIdName);
        var panel = isTimed ? m_TimedGoal : m_ScoreGoal;
        var view = panel.FindBelow<WinConditionView>(withInactive: true);
        if (view != null && VIPUtils.GetWinConditions(level) is [var condition, ..])
            view.SetCondition(condition);
        if (trigger.Length > 0)
            AnimatorTriggers.SetOnly(m_PlayButtonContainer, trigger);
    }

    /// <summary>
    /// k is the index of the level to play next, so k - 1 is the one just won. With k = 3 she jumps
    /// to pillar 2, the reward of level 2 is given and GoOnTo selects node 3. With 0 nothing has
    /// been won.
    /// </summary>
    private void AdvanceLevel(int k)
    {
        if (k <= 0)
        {
            ModalState = VIPLevelIntroState.Idle;
            return;
        }
        // A session may have more levels than there are pillars. Those have no jump.
        if (k > m_LevelNodes.Length)
            TryGiveRewardsForLevel(k - 1, () => GoOnTo(k));
        else
            m_Avatar.JumpToPillar(k - 1, () => TryGiveRewardsForLevel(k - 1, () => GoOnTo(k)));
    }

    private void GoOnTo(int k)
    {
        if (!Live.Exists(this))
            return;
        Trigger(k - 1, "Deselect");
        AnimatorTriggers.SetOnly(m_PlayButtonContainer, "HideGoal");
        After(SecondsBetweenPillars, () =>
        {
            // In a session of 5 levels, k = 4 prepares the last one and k = 5 completes the
            // session. A missing session counts as 0 levels and completes too.
            if (k < (Manager.CurrentSession?.levels.Length ?? 0))
                InitLevel(GetLevelNode(k));
            else
                Complete();
        });
    }

    private void Complete()
    {
        // Going idle lifts the input block, without which DismissModal would refuse to close the
        // screen.
        ModalState = VIPLevelIntroState.Idle;
        VIPCompletedModal.Open(_ =>
        {
            Manager.CompleteVIPSession();
            if (Live.Exists(this))
                DismissModal();
        });
    }

    /// <summary>
    /// Runs the next step whether or not a reward is granted, so a failed collection does not stop
    /// the sequence.
    /// </summary>
    private void TryGiveRewardsForLevel(int levelIndex, Action then)
    {
        var node = GetLevelNode(levelIndex);
        if (node == null)
            Manager.CollectLevelRewards(levelIndex, (_, _, _) => then());
        else if (node.TryCollectReward(_ => then()))
            ModalState = VIPLevelIntroState.Reward;
        else
            then();
    }

    private void FailLevel()
    {
        // The delays count from this moment: the slide starts at 0.5 seconds and the next level is
        // requested at 3.5. Flags follow from the top down, so with last = 3 node 3 is updated at
        // 1.7 seconds, node 2 at 1.8 and node 0 at 2.0.
        for (var i = 0; i < m_LevelNodes.Length; i++)
            Trigger(i, "Reset");
        AnimatorTriggers.SetOnly(m_PlayButtonContainer, "HideGoal");
        After(SecondsToFall, () => m_Avatar.FailToStart());
        After(SecondsToFall + SecondsOfFall, () => InitLevel(GetLevelNode(0)));
        var last = VIPUtils.GetPreviousLevelId();
        for (var n = last; n >= 0; n--)
        {
            var node = GetLevelNode(n);
            if (node != null)
                After(SecondsToReset + (last - n) * SecondsBetweenResets, node.OnPostReset);
        }
    }

    /// <summary>Requests the details of the next level, after which it can be played.</summary>
    private void InitLevel(VIPLevelNode? node) => LevelConfigController.Instance.CallLevelInit(
        VIPUtils.GetCurrentLevel().path, Level.LevelType.vip, null,
        (_, _) =>
        {
            if (Live.Exists(this))
                Select(node);
        },
        (_, _, _) =>
        {
            if (Live.Exists(this))
                GoIdleAndLeave();
        });

    private void Select(VIPLevelNode? node)
    {
        AudioManager.Instance.PlaySound("event:/sfx/vip_levels/next_level_unlock_sequence");
        if (node != null)
            node.TriggerAnimation("Select");
        var intro = GetComponent<LevelIntro>();
        if (intro != null)
            intro.Populate();
        After(SecondsBetweenPillars, () =>
        {
            ShowGoal(VIPUtils.GetCurrentLevelId(), "ShowGoalSimple");
            // The phase tells a loss from a win, so it must be read before the change to Idle
            // below, which also gives input back.
            if (m_ModalState == VIPLevelIntroState.Fail)
                m_Avatar.ShowSpeechBubbleNegative();
            else
                m_Avatar.ShowSpeechBubblePositive();
            ModalState = VIPLevelIntroState.Idle;
        });
    }

    private void After(float seconds, Action step) =>
        new Sequence().AppendInterval(seconds).BoundTo(this).OnEnd(step);
}
