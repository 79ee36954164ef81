/*
 * Takes a loaded conversation from its intro through its lines to its outro. BeginIntro hands
 * StartPiece to the user interface, which starts the first line by calling it. The next button
 * ends the current line and starts the following one, or begins the outro after the last; the skip
 * button goes directly to the outro. The outro leads to EndConversation, which resets the state.
 * The caller's hooks can hold up the intro and the end, as each receives the continuation as an
 * action.
 */
namespace Marrowick.Game;

/// <remarks>Course of the conversation, from the first line to the last.</remarks>
public sealed partial class ConversationModal
{
    private const string kMapSounds = "SFX_Common_Map";
    private const string kNoSound = "0";
    private const float kLoopFadeOut = 2.5f;

    private AudioEventInstance? m_ActiveLoopingSound;
    private string m_ActiveLoopingSoundPath = "";
    /// <summary>
    /// Quest last announced during the current line, or 0 for none.
    /// </summary>
    private int m_ToasterQuestId;

    /// <summary>
    /// Null without a conversation or past its last line; ShowCurrentPiece then shows an empty text
    /// and no speaker.
    /// </summary>
    private ConversationPiece? CurrentPiece =>
        ConversationCfg is { } conversation && DialogPieceIndex < conversation.pieces.Length
            ? conversation.pieces[DialogPieceIndex] : null;

    public void HandleNextButtonPressed()
    {
        // With three pieces, index 1 gives 2 < 3 and moves on, while index 2 gives 3 < 3 and
        // begins the outro. Without a conversation the comparison with null is false too.
        if (DialogPieceIndex + 1 < ConversationCfg?.pieces.Length)
        {
            MoveToNextDialogPiece();
        }
        else
        {
            EndPiece();
            BeginOutro();
        }
        PlayMapSound("event:/sfx/quest/quest_conversation_dialogue_next");
    }

    public void HandleSkipButtonPressed()
    {
        BeginOutro();
        PlayMapSound("event:/sfx/quest/quest_conversation_dialog_skip");
        InvokeUtils.ProtectedInvoke(OnSkipped);
    }

    public void MoveToNextDialogPiece()
    {
        // Has to come before the index changes, so the old line's toaster is gone when the new
        // line may add its own.
        EndPiece();
        DialogPieceIndex++;
        StartPiece();
        SceneManager.Instance.SortCanvases();
    }

    private static void PlayMapSound(string path)
    {
        // Without the loaded bank the sound is left out.
        if (AudioBankUtils.Instance.IsBankLoaded(kMapSounds))
            AudioManager.Instance.PlaySound(path);
    }

    private void BeginIntro()
    {
        if (!m_LoadedSuccessfully)
            return;
        // Nothing appears until the caller invokes ComeIn; without a hook it runs at once.
        if (OnBackgroundShown is { } onShown)
            InvokeUtils.ProtectedInvoke(onShown, ComeIn);
        else
            ComeIn();

        void ComeIn()
        {
            if (m_ConversationBG != null)
                m_ConversationBG.BeginIntroTransition();
            // Animations, sounds and the quest toaster of the first line wait for this callback,
            // although its text is already set by FinishLoading.
            if (m_ConversationUI != null)
                m_ConversationUI.BeginIntroTransition(StartPiece);
            PlayMapSound("event:/sfx/quest/quest_conversation_start");
        }
    }

    private void BeginOutro()
    {
        if (!m_LoadedSuccessfully)
            return;
        if (m_ConversationBG != null)
            m_ConversationBG.BeginOutroTransition();
        if (m_ConversationUI != null)
            m_ConversationUI.BeginOutroTransition(GoOut);
        PlayMapSound("event:/sfx/quest/quest_conversation_end");

        void GoOut()
        {
            // The conversation stays in place until the caller invokes EndConversation.
            if (OnBackgroundAboutToClear is { } onAboutToClear)
                InvokeUtils.ProtectedInvoke(onAboutToClear, EndConversation);
            else
                EndConversation();
        }
    }

    private void StartPiece()
    {
        if (CurrentPiece is { } piece)
        {
            foreach (var change in piece.animChanges)
            {
                // Here the index refers to the slot, not to the speaker.
                if (!change.animList.IsEmpty() && change.speakerIndex >= 0 && change.speakerIndex < Slots.Length)
                    Slots[change.speakerIndex].PlayAnimList(change.animList);
            }
            PlaySound(piece.oneShotSFXPath, isLoop: false);
            // Also called with an empty path, because that is what ends the loop of an earlier
            // line.
            PlaySound(piece.loopingSFXPath, isLoop: true);
            Announce(piece.toasterNewQuestId);
        }
        ShowCurrentPiece();
    }

    private void EndPiece()
    {
        if (m_ConversationUI != null)
            m_ConversationUI.DismissToaster();
        m_ToasterQuestId = 0;
    }

    private void Announce(int questId)
    {
        // Ids below 1 announce nothing, and a quest already announced in this line is not
        // repeated.
        if (questId < 1 || questId == m_ToasterQuestId)
            return;
        m_ToasterQuestId = questId;
        // The quest must be known and have both a configuration and a status; otherwise the line
        // goes on without a toaster.
        if (m_ConversationUI == null
            || !QuestManager.Instance.GetQuestById(questId, out var quest)
            || quest is not { config: { } config, status: not null })
            return;
        var texts = StringManager.Instance;
        m_ConversationUI.AddToaster(
            config.GetAsset("default")?.Path ?? default,
            texts.GetString("ConversationUI:Toaster:Title:NewQuest"),
            texts.GetString(config.locIdName));
    }

    /// <summary>Shows the current line and its speaker.</summary>
    private void ShowCurrentPiece()
    {
        // A negative index means a line without a speaker: the name tag is hidden and no slot
        // counts as speaking.
        var speakerIndex = CurrentPiece?.speakerIndex ?? -1;
        var speaking = speakerIndex < 0 ? null : SlotOf(speakerIndex);
        // Goes through the whole array so that the previous speaker is switched off as the new one
        // is switched on.
        foreach (var slot in Slots)
            slot.SetSpeaking(ReferenceEquals(slot, speaking));
        if (m_ConversationUI == null)
            return;
        m_ConversationUI.SetNameTagVisible(speaking != null);
        m_ConversationUI.SetDialogBGFlipped(speaking != null && speaking.FlipConversationUIDialogBG);
        if (speaking != null)
        {
            var place = speaking.Transform.LocalPosition;
            m_ConversationUI.PositionNameTagAsCloseAsPossibleTo(new(place.X, place.Y));
        }
        m_ConversationUI.SetDialogText(
            CurrentPiece is { } piece ? StringManager.Instance.GetString(piece.locIdText) : "");
        m_ConversationUI.SetSpeakerNameText(NameOf(speakerIndex));
    }

    private string NameOf(int speakerIndex)
    {
        var speakers = ConversationCfg?.speakers ?? [];
        if (speakerIndex < 0)
            return "";
        // A bad index is logged and shows a visible placeholder instead of throwing.
        if (speakerIndex >= speakers.Length)
        {
            DebugUtils.LogError(
                $"Speaker index '{speakerIndex}' is out of range for the conversation! Only {speakers.Length} speakers "
                + "are defined for the conversation! (note that indexes are 0 based and start at '0' for the 1st "
                + "speaker)",
                maxRepetitions: 1);
            return $"<Speaker index '{speakerIndex}' out of range!>";
        }
        var speaker = speakers[speakerIndex];
        if (speaker.IsPlayer())
            return StringManager.Instance.GetString("LOC_ID_PIMSY_NAME");
        return speaker.character is { locIdName: { Length: > 0 } name }
            ? StringManager.Instance.GetString(name)
            : $"Speaker w/index '{speakerIndex}' missing char name!>";
    }

    /// <summary>Plays a sound. A loop continues until a line names another one or none.</summary>
    private void PlaySound(string path, bool isLoop)
    {
        // The path "0" means silence, just like an empty one.
        var isSilent = path is "" or kNoSound;
        if (!isLoop)
        {
            if (!isSilent)
                AudioManager.Instance.PlaySound(path);
            return;
        }
        // The same loop plays on without a restart. Lines with loops A, A and none start A once
        // and fade it out at the third line.
        if (!isSilent && path == m_ActiveLoopingSoundPath)
            return;
        StopLoopingSound();
        // The path is remembered only if a sound instance came back, so a later line with the same
        // path tries again after a failure.
        if (isSilent || AudioManager.Instance.PlaySound(path) is not { } loop)
            return;
        (m_ActiveLoopingSound, m_ActiveLoopingSoundPath) = (loop, path);
    }

    /// <summary>
    /// Does nothing audible when no loop is active, so clearing and destroying can call it freely.
    /// </summary>
    private void StopLoopingSound()
    {
        m_ActiveLoopingSound?.Stop(kLoopFadeOut);
        (m_ActiveLoopingSound, m_ActiveLoopingSoundPath) = (null, "");
    }
}
