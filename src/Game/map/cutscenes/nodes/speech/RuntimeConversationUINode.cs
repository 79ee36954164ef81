/*
 * Opens the conversation scene over the town and stays busy until that scene is popped. OnActivate
 * turns the name into an id and pushes the scene; Begin runs once it is there, hooks up the modal
 * and loads the conversation; End pops the scene, which sets the done flag. Wipe starts a screen
 * wipe and stores the modal's continuation, which OnStep runs when the wipe controller is idle.
 * Leave ends the conversation if the cutscene is cleaned up first.
 */
using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeConversationUINode(ConversationUINode node) : RuntimeBaseNode<ConversationUINode>(node)
{
    private const string MainCamera = "MainCamera";

    private bool m_IsDone;

    /// <summary>Continues the conversation, which waits for the wipe.</summary>
    private Action? m_OnScreenWipeDone;

    /// <summary>
    /// Set by Leave. If the cleanup comes while the scene is still being pushed, Begin sees the
    /// flag and pops the scene instead of starting the conversation.
    /// </summary>
    private bool m_HasEnded;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        (m_IsDone, m_HasEnded, m_OnScreenWipeDone) = (runtimeMapCutscene.IsSkipped, false, null);
        if (m_IsDone)
            return;
        var text = runtimeMapCutscene.Read(Node.conversationNameParam).stringValue;
        if (string.IsNullOrWhiteSpace(text))
        {
            m_IsDone = true;
            return;
        }
        var id = FindId(text);
        // 0 means not found, so the text "0" ends up here too unless a conversation has that name.
        if (id == 0)
        {
            DebugUtils.LogError(
                $"INVALID CUTSCENE CONVERSATION: Unable to load conversation with name or id '{text}' for cutscene! "
                + "Does the conversation asset exist, or is the name specified correctly? Will skip this conversation "
                + "since it cannot be played...",
                maxRepetitions: 1);
            m_IsDone = true;
            return;
        }
        // Forced, because another scene change may be in progress.
        SceneManager.Instance.ForcePushScene(
            ScenePaths.kConversationModal, scene => Begin(runtimeMapCutscene, scene, id), _ => m_IsDone = true);
        runtimeMapCutscene.AddCleanupAction(Leave);
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        // Checked before the done flag, so the node cannot finish while a continuation is still
        // waiting.
        if (m_OnScreenWipeDone is { } goOn)
        {
            if (!ScreenWipeController.Instance.isBusy)
            {
                // Cleared before the call, because the continuation may start another wipe, whose
                // own continuation would otherwise be erased.
                m_OnScreenWipeDone = null;
                InvokeUtils.ProtectedInvoke(goOn);
            }
            return NodeStepResult.Busy;
        }
        if (!m_IsDone)
            return NodeStepResult.Busy;
        // Lifts the pause that Begin may have posted.
        PauseActiveAudioPlayersEvent.Post(false);
        return Finish(runtimeMapCutscene);
    }

    /// <summary>
    /// A name wins over a number: "12" is parsed as an id only if no conversation is called "12".
    /// </summary>
    private static int FindId(string text) =>
        StaticConfigController.Instance.GetConversationByName(text) is { } conversation ? conversation.id
        : int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var id) ? id
        : 0;

    private void Begin(RuntimeMapCutscene run, Scene scene, int id)
    {
        // The scene's own camera is needed only when it is opened alone.
        foreach (var camera in scene.Roots.Where(static root => root.Tag == MainCamera).ToArray())
            camera.IsActive = false;
        PauseActiveAudioPlayersEvent.Post(Node.pauseAudioPlayers);
        var modal = ConversationModal.CurrentInstance;
        if (modal == null || m_HasEnded)
        {
            End();
            return;
        }
        if (Node.introWipe != ConversationUINode.IntroWipe.None)
            modal.OnBackgroundShown = goOn => Wipe(run, isOn: false, "", goOn);
        // The text is read when the background is about to clear, so a binding that changes during
        // the conversation still counts.
        if (Node.outroWipe != ConversationUINode.OutroWipe.None)
            modal.OnBackgroundAboutToClear =
                goOn => Wipe(run, isOn: true, WipeSounds.ReadText(run, Node.outroWipeTextParam), goOn);
        modal.LoadConversationWithId(id);
        modal.OnConversationEnded = End;
        modal.OnSkipped = MapSceneManager.Instance.SkipCutscene;
    }

    private void Wipe(RuntimeMapCutscene run, bool isOn, string text, Action goOn)
    {
        ScreenWipeController.Instance.DoWipe(
            isOn, ImageMode.Radial, Side.Top, fillClockwise: isOn, text, animate: true);
        // A stopped cutscene would otherwise leave the screen covered.
        if (isOn)
            run.AddStopAction(static () => ScreenWipeController.Instance.Reopen());
        // Added rather than assigned, so a continuation that is still waiting is kept and both run
        // together.
        m_OnScreenWipeDone += goOn;
    }

    /// <summary>
    /// Both callbacks set the done flag, so the node finishes whichever of them PopScene calls.
    /// </summary>
    private void End() => SceneManager.Instance.PopScene(
        ScenePaths.kConversationModal, allowWhenTransitioning: true, _ => m_IsDone = true, () => m_IsDone = true);

    /// <summary>Closes the conversation if the cutscene is stopped.</summary>
    private void Leave()
    {
        if (m_IsDone || m_HasEnded)
            return;
        m_HasEnded = true;
        PauseActiveAudioPlayersEvent.Post(false);
        var modal = ConversationModal.CurrentInstance;
        if (modal != null)
            modal.EndConversation();
    }
}
