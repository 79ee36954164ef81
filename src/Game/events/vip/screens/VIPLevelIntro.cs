/*
 * Runs the VIP screen as a state machine around ModalState, whose setter blocks input on leaving
 * Idle and starts the new phase through Enter. Started calls Populate, which compares the session
 * with the last visit and begins with an opening phase. An animation event then calls
 * TryAdvanceOrFailLevel to play the win or loss, and that phase sets Idle when it is done. From
 * Idle the player can leave, or Frame ends the session when its time is up. The blocking object
 * doubles as the record of whether input is frozen.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Screen of the VIP levels: a row of pillars with Nell on the last one won. After a shift she jumps on or slides back
/// before the next level can be played.
/// </summary>
public sealed partial class VIPLevelIntro : Component
{
    /// <summary>Indexed by position in the session.</summary>
    [Authored] internal VIPLevelNode?[] m_LevelNodes = [];
    [Authored] internal VIPLevelAvatar m_Avatar;

    /// <summary>Covers the screen to block input.</summary>
    [Authored] internal SceneObject m_BlockRaycastOnPlay = null!;

    /// <summary>Contains the goal and the play button.</summary>
    [Authored] internal Animator m_PlayButtonContainer;

    // Goals of levels that end after a time, and of those that end after a number of guests.
    [Authored] internal SceneObject m_TimedGoal;
    [Authored] internal SceneObject m_ScoreGoal;

    [Authored] internal Label m_TimerText;

    /// <summary>Restaurant of the next level.</summary>
    [Authored] internal Label m_VenueName;

    /// <summary>
    /// Phase to play after the opening, worked out in Populate and held until an animation event
    /// asks for it. Idle means there is no win or loss to show.
    /// </summary>
    private VIPLevelIntroState m_AdvanceOrFailState;
    /// <summary>
    /// Change it through ModalState. A direct write would skip the input block and the start of the
    /// phase.
    /// </summary>
    private VIPLevelIntroState m_ModalState;

    /// <summary>Pillar where Nell stood at the last visit.</summary>
    private int m_LastLevelViewed;

    /// <summary>Setting it starts the phase.</summary>
    public VIPLevelIntroState ModalState
    {
        get => m_ModalState;
        set
        {
            // Setting the current phase again does not restart it.
            if (m_ModalState == value)
                return;
            if (m_ModalState == VIPLevelIntroState.Idle)
                ExitIdleState();
            // Must come before Enter, which may set the next phase itself. In Advance with level
            // 0, AdvanceLevel sets Idle at once, and a later assignment here would overwrite that
            // with Advance.
            m_ModalState = value;
            Enter(value);
        }
    }

    private static VIPManager Manager => VIPManager.Instance;

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    private static LevelSelectionController Selection => LevelSelectionController.Instance;

    private bool IsFrozen => m_BlockRaycastOnPlay.IsActive;

    public void DismissModal()
    {
        // In Outro the scene is already closing. While frozen, an animation or a request is still
        // to finish, and the back button is refused as well.
        if (m_ModalState == VIPLevelIntroState.Outro || IsFrozen)
            return;
        ModalState = VIPLevelIntroState.Outro;
        MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapMellow);
    }

    public void InfoButtonPressed() => VIPInfoModal.Open();

    /// <summary>
    /// Null for a number outside the row, negative ones included, and for an empty entry.
    /// </summary>
    public VIPLevelNode? GetLevelNode(int n) => m_LevelNodes.ElementAtOrDefault(n);

    // The methods below are called by animation events.
    public void TriggerLevelNodeIntroAnimation(int n) => Trigger(n, "Intro");

    public void TriggerLevelNodeSelectAnimation(int n) => Trigger(n, "Select");

    public void AvatarTransitionToStart() => m_Avatar.TransitionToStart();

    /// <summary>
    /// The field counts the pillars passed: 3 puts her on pillar 2, and 0 gives -1, which stands
    /// for the start.
    /// </summary>
    public void AvatarTeleportToCurrentPillar() => m_Avatar.TeleportToPillar(m_LastLevelViewed - 1);

    public void TryAdvanceOrFailLevel()
    {
        // A repeated event, or one that comes after OnShown has gone idle, finds another phase and
        // does nothing.
        if (m_ModalState is VIPLevelIntroState.Intro or VIPLevelIntroState.Reenter)
            ModalState = m_AdvanceOrFailState;
    }

    /// <summary>Blocks input during the animation.</summary>
    public void ExitIdleState() => Freeze(true);

    public void EnterIdleState() => Freeze(false);

    public void EnterAdvanceState() => AdvanceLevel(VIPUtils.GetCurrentLevelId());

    public void EnterFailState() => FailLevel();

    protected override void Started()
    {
        // Replaces the back action of the level intro on the same object, which has nothing to close here.
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(DismissModal, popActionOnBackButtonPressed: false);
        var modal = GetComponent<AnimatedModal>();
        if (modal != null)
            modal.OnShown += OnShown;
        MarkViewed();
        Populate();
        MusicManager.Instance.PlayMusicState(MusicManager.MusicState.VenuePreGameRad);
    }

    protected override void Frame()
    {
        var seconds = Manager.GetTimeLeftInCurrentSession(Now);
        m_TimerText.Text = LTEventUtils.DescribeTimeLeft(seconds);
        // Waits for Idle so that a jump, a slide or a reward is not cut short. The test runs again
        // in each frame, and leaving Idle keeps the modal from opening twice.
        if (seconds <= 0 && m_ModalState == VIPLevelIntroState.Idle && !IsFrozen)
            ModalState = VIPLevelIntroState.EndSession;
    }

    protected override void Destroyed()
    {
        AndroidBackButtonManager.UnregisterBackButtonAction(DismissModal);
        // The controller may already be gone when the screen is destroyed, hence InstanceOrNull.
        if (LevelConfigController.InstanceOrNull is { } levels)
            levels.CurrentFinishResponse = null;
    }

    /// <summary>Stores that the introduction of this session has been seen.</summary>
    internal static void MarkViewed()
    {
        // This mark is kept under 0 for all sessions, while the one below is kept per event.
        ViewedItemManager.Instance.MarkViewed(ViewedItemType_IntId.VIPLevel_Intro, 0, true);
        if (Manager.CurrentSession is { } session)
            ViewedItemManager.Instance.MarkViewed(ViewedItemType_IntId.VIPEvent_Intro, session.eventId, true);
    }

    private void OnShown()
    {
        // Ends an opening that no animation event has moved on. If Advance or Fail has begun, that
        // phase goes on undisturbed.
        if (m_ModalState is VIPLevelIntroState.Intro or VIPLevelIntroState.Reenter)
            ModalState = VIPLevelIntroState.Idle;
    }

    private void Populate()
    {
        var last = Manager.LastLevelIntroDisplayed;
        // Nodes below this number count as passed: with 2, nodes 0 and 1. It must be set before
        // ModalState, because the opening phases choose their goal and node animations by it.
        m_LastLevelViewed = last.PopulateLastLevelViewed();
        for (var i = 0; i < m_LevelNodes.Length; i++)
        {
            var node = m_LevelNodes[i];
            if (node != null)
                node.Populate(i, i < m_LastLevelViewed);
        }
        m_Avatar.Populate();
        ModalState = last.PopulateIntroState();
        m_AdvanceOrFailState = last.PopulateAdvanceOrFailState();
        // Stays after the reads above, which still need the record of the previous visit.
        last.CopyCurrentToLastAfterPopulated();
        // The player need not watch her run in.
        if (m_AdvanceOrFailState == VIPLevelIntroState.Idle)
            Freeze(false);
    }

    /// <summary>
    /// Reward has no case, since its work is started by TryGiveRewardsForLevel before the phase is
    /// set.
    /// </summary>
    private void Enter(VIPLevelIntroState state)
    {
        switch (state)
        {
            case VIPLevelIntroState.Idle:
                EnterIdleState();
                break;
            case VIPLevelIntroState.Intro:
                AnimatorTriggers.SetOnly(GetComponent<Animator>(), "Intro");
                AudioManager.Instance.PlaySound("event:/sfx/vip_levels/modal_level_intro_sequence");
                // Shows the goal from the last visit. The new one appears in Select, once the jump
                // or slide is over.
                ShowGoal(m_LastLevelViewed);
                break;
            case VIPLevelIntroState.Reenter:
                Reenter();
                break;
            case VIPLevelIntroState.Advance:
                EnterAdvanceState();
                break;
            case VIPLevelIntroState.Fail:
                EnterFailState();
                break;
            case VIPLevelIntroState.EndSession:
                EndSession();
                break;
            case VIPLevelIntroState.Outro:
                Leave();
                break;
        }
    }

    private void Reenter()
    {
        AnimatorTriggers.SetOnly(GetComponent<Animator>(), "Returning");
        AudioManager.Instance.PlaySound("event:/sfx/nip_events/play_button_pop");
        // With 2 levels passed, nodes 0 and 1 are deselected, node 2 is selected and the rest are
        // idle.
        for (var i = 0; i < m_LevelNodes.Length; i++)
            Trigger(i, i < m_LastLevelViewed ? "Deselected" : i == m_LastLevelViewed ? "Selected" : "Idle");
        ShowGoal(m_LastLevelViewed, "ShowGoalSimple");
    }

    private void EndSession() => VIPExpiredModal.Open(_ =>
    {
        // The session is refreshed even if the screen has gone in the meantime. The check below
        // guards the screen alone.
        if (Manager.IsEligibleForVIP())
            Manager.RefreshVIPSession(clean: true, executeFirst: false, null, forceRefresh: true);
        if (Live.Exists(this))
            GoIdleAndLeave();
    });

    private void GoIdleAndLeave()
    {
        // Idle lifts the input block, which would make DismissModal return early. Both steps run
        // in one call, so Frame does not see Idle in between and open the expiry modal again.
        ModalState = VIPLevelIntroState.Idle;
        DismissModal();
    }

    /// <summary>Shows the buttons again when the scene fails to close.</summary>
    private void Leave()
    {
        // Needed when leaving during an opening for which Populate lifted the block, because the
        // setter blocks input just on the way out of Idle.
        Freeze(true);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        SceneManager.Instance.PopScene(SceneObject.Scene, allowWhenTransitioning: false, null, () =>
        {
            if (Live.Exists(this))
                ModalState = VIPLevelIntroState.Idle;
        });
        MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapMellow);
    }

    private void Freeze(bool isFrozen)
    {
        GameObjectUtils.LazySetActive(m_BlockRaycastOnPlay, isFrozen);
        // Kept in step with the blocking object, which stops touches but not the back button.
        AndroidBackButtonManager.Instance.SetBackButtonActionEnabled(DismissModal, !isFrozen);
    }

    /// <summary>
    /// Ignores numbers without a node, so callers need not check the length of the row.
    /// </summary>
    private void Trigger(int n, string trigger)
    {
        var node = GetLevelNode(n);
        if (node != null)
            node.TriggerAnimation(trigger);
    }
}
