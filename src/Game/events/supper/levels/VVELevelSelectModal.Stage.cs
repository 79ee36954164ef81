/*
 * Sets the stage and, a short pause after scrolling ends, uncovers the tables up to the suggested
 * level, picks the characters' reactions and may open the next panel. Started calls
 * UpdateSpineBGAnimation and GoIdle first. SetSelectedNextSuggestedLevel runs after the scroll and
 * again when a reward display ends. Both stages read the WayIn flags, which UpdateAsNeeded clears
 * at its end, so the opening must have read them by then.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Uncovers the next level. The characters on the stage react to the last one.</remarks>
public sealed partial class VVELevelSelectModal
{
    private const float SecondsUntilLevels = 0.4f;

    /// <summary>Animation event at which the flickering sign makes its sound.</summary>
    internal const string SoundEvent = "Sound";

    private const string Sounds = "event:/sfx/vVE_SFX/";

    /// <summary>Sign over the stage.</summary>
    [Authored] internal SkeletonGraphic m_BgAnimation;

    /// <summary>Spotlight on the host, lit once the show has begun.</summary>
    [Authored] internal SkeletonGraphic m_HostAnimation;

    /// <summary>Curtain, removed when the show begins.</summary>
    [Authored] internal SkeletonGraphic m_ForegroundAnimation;

    [Authored] internal SkeletonGraphic m_SpeakerAnimation;

    /// <summary>Waiter, who reacts to the player's result.</summary>
    [Authored] internal SkeletonGraphic m_OskettAnimation;

    /// <summary>Nell.</summary>
    [Authored] internal SkeletonGraphic m_PimsyAnimation;

    private AudioEventInstance? m_BuzzsAudioEvent;

    private static LevelPath Suggested => m_suggestedEventLevelId;

    private protected override void OnScrollToTweenCompleted() => After(SecondsUntilLevels, SetSelectedNextSuggestedLevel);

    /// <summary>Uncovers the next level, and lets the characters react to the last one.</summary>
    private void SetSelectedNextSuggestedLevel()
    {
        // A level already chosen takes precedence. While a node is collecting a reward this just
        // gives up, because the reward callback in PopulateLevelSelectNode calls it again.
        if (m_SelectedLevelPath.IsDefined || !Suggested.IsDefined
            || m_LevelSelectNodes.Values.Any(static node => node.IsCollectingReward))
            return;
        UncoverTables();
        if (m_LevelSelectNodes.TryGetValue(Suggested, out var next))
            UpdateAsNeeded((VVELevelSelectNode)next);
    }

    /// <summary>Uncovers all tables up to the next level, and the milestones after it.</summary>
    private void UncoverTables()
    {
        if (!Live.Exists(this) || !Suggested.IsDefined)
            return;
        var isBeyond = false;
        // Relies on the nodes coming in path order, as SpawnLevelNodes adds them. With five
        // tables, the third suggested and the fifth a milestone, tables 1 to 3 and 5 are selected
        // and 4 is left alone.
        foreach (var (level, node) in m_LevelSelectNodes)
        {
            var isMilestone = VenueEvent!.IsMilestoneLevel(level);
            if (!isBeyond || isMilestone)
                node.SetSelected(true, useFade: false, animateVenueImage: isMilestone || level == Suggested);
            // Set after the node is handled, so that the suggested table itself is still
            // uncovered.
            isBeyond |= level == Suggested;
        }
    }

    private void UpdateAsNeeded(VVELevelSelectNode next)
    {
        var instance = VenueEvent!;
        if (instance.GetFirstMilestoneLevel(out var milestone) && milestone == Suggested)
            TeachMilestones(next);
        var hasWonAll = instance.AreAllLevelsPassed();
        // Arriving from town brings a greeting instead of a reaction to the last level. If that
        // level was of another type or has no path, the characters just go on idling.
        if (WayIn.ComesFromTown)
        {
            React(hasWonAll ? "Jump" : "Cheer", "Celebration");
        }
        else if (Selection.LastLevelPlayed is { type: Level.LevelType.vve, path: { IsDefined: true } last })
        {
            if (hasWonAll)
                React("Jump", "Celebration");
            else
                React(last, instance);
        }
        OpenAllLevelsPlayedIfRequired(instance, null);
        // Has to read the flag before it is cleared below. With all levels won there is nothing to
        // go on to.
        if (WayIn.GoesOn && !hasWonAll)
            next.OpenWhenReady();
        // The flags live in GameState, not in this screen, so a later run would otherwise greet or
        // go on again.
        SetWayIn(false, false);
    }

    private void React(LevelPath last, LTEventInstanceVVE instance)
    {
        var wasMilestone = instance.IsMilestoneLevel(last);
        // Judges by position, not by score: if the suggestion has not moved past the last level,
        // that counts as a loss. After level 4, a suggestion of 4 brings sad faces and one of 5
        // applause.
        if (instance.GetLevelNumberOfSequence(Suggested) <= instance.GetLevelNumberOfSequence(last))
        {
            React(wasMilestone ? "CinematicDissapointed" : "CinematicSad", wasMilestone ? "CinematicSad" : "CinematicConfusedALT");
            return;
        }
        AudioManager.Instance.PlaySound(Sounds + "SFX_CrowdApplause");
        PlayOnce(m_SpeakerAnimation, "Speaker_Active", "Speaker_Idle");
        if (wasMilestone)
            React("Jump", "ExcitedJump");
        else
            React("CinematicExcited", instance.IsMilestoneLevel(Suggested) ? "CinematicDeclaration" : "CinematicExcited");
    }

    private void React(string waiter, string heroine)
    {
        PlayOnce(m_OskettAnimation, waiter, "Chatting");
        PlayOnce(m_PimsyAnimation, heroine, "CinematicIdle");
    }

    /// <summary>Plays the opening of the show only when the player comes from the town.</summary>
    private void UpdateSpineBGAnimation()
    {
        m_BuzzsAudioEvent = AudioManager.Instance.PlaySound(Sounds + "SFX_BuzzLoop");
        if (m_BgAnimation.State is { } sign)
            sign.Happened += OnSignHappened;
        MusicManager.Instance.PlayMusicState(
            WayIn.ComesFromTown ? MusicManager.MusicState.MapVVEMusicWithIntro : MusicManager.MusicState.MapVVEMusic);
        GameObjectUtils.LazySetActive(m_HostAnimation, false);
        // From town, the idle stage waits for the intro to end. If Play returns false it is shown
        // directly, since otherwise the curtain would stay and the host remain hidden.
        if (!WayIn.ComesFromTown || !SkeletonUtils.Play(m_BgAnimation, "Intro_Background", false, _ => ShowIdleStage()))
            ShowIdleStage();
    }

    private void ShowIdleStage()
    {
        SkeletonUtils.Play(m_BgAnimation, "Idle", true, null);
        GameObjectUtils.LazySetActive(m_ForegroundAnimation, false);
        GameObjectUtils.LazySetActive(m_HostAnimation, true);
    }

    private static void OnSignHappened(TrackEntry track, SkeletonNews news)
    {
        if (news.Event.Name == SoundEvent)
            AudioManager.Instance.PlaySound(Sounds + "SFX_SignFlicker");
    }

    private void StopBuzz()
    {
        m_BuzzsAudioEvent?.DoStop();
        m_BuzzsAudioEvent = null;
    }

    private void GoIdle()
    {
        SkeletonUtils.Play(m_OskettAnimation, "Chatting", true, null);
        SkeletonUtils.Play(m_PimsyAnimation, "CinematicIdle", true, null);
    }

    /// <summary>
    /// The loop is chained to the end of the single run, so that a figure goes on moving after its
    /// reaction.
    /// </summary>
    private static void PlayOnce(SkeletonGraphic figure, string animation, string idle) =>
        SkeletonUtils.Play(figure, animation, false, _ => SkeletonUtils.Play(figure, idle, true, null));

    private void TeachMilestones(VVELevelSelectNode next)
    {
        // Registered before the trigger, so that the node is already listening if the tutorial
        // asks for the new name at once.
        next.RegisterForRenamingSelected();
        TutorialManager.Instance.Trigger(new TutorialTrigger(
            TutorialTriggerType.PushScene, TutorialUtils.TutorialTrigger_OdalieVaultFirstMilestoneunlock));
    }

    /// <summary>Celebrates once per run that all tables are won.</summary>
    /// <param name="onDone">Always called.</param>
    private static void OpenAllLevelsPlayedIfRequired(LTEventInstanceVVE instance, Action? onDone)
    {
        // The key contains the instance id, so another run celebrates anew: instance 12 uses
        // alc12.
        var (saves, key) = (LocalSaveManager.Instance, $"alc{instance.instanceId}");
        if (!instance.AreAllLevelsPassed() || saves.GetIntValue(key, 0) == 1)
        {
            InvokeUtils.ProtectedInvoke(onDone);
            return;
        }
        // Saved before the modal opens, so that leaving during the celebration does not bring it
        // back.
        saves.SetIntValue(key, 1);
        VVEAllLevelUnlockedModal.Open(onDone);
    }
}
