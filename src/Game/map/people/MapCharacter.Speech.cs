/*
 * Queues a character's lines and shows them one at a time, each under a ticket from a shared
 * queue. UpdateSpeechBubbles, run from DoUpdate, first completes a bubble whose object is gone,
 * then shows the next line once the ticket is active. The ticket is given back after each bubble,
 * so that others can speak in between.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Speech. Only one bubble is visible in the whole town at a time.</remarks>
public partial class MapCharacter
{
    private readonly List<SpeechBubbleData> m_SpeechBubbleQueue = [];
    private SpeechBubbleData? m_CurrentSpeechBubble;
    private SceneObject? m_CurrentSpeechBubbleObj;
    private SpeechBubbleQueue.Ticket? m_SpeechTicket;

    /// <param name="lifetime">Seconds.</param>
    /// <param name="onComplete">Called even if the bubble is never shown.</param>
    public void QueueSpeechBubble(string locId, float lifetime, Action? onComplete = null) =>
        m_SpeechBubbleQueue.Add(new SpeechBubbleData(locId, lifetime, onComplete));

    public void ClearSpeechBubbles()
    {
        if (m_CurrentSpeechBubbleObj != null)
            m_CurrentSpeechBubbleObj.Destroy();
        m_CurrentSpeechBubbleObj = null;
        EndCurrentSpeechBubble();
        // Copied and emptied before the callbacks run, so that a callback can queue a new line
        // without disturbing the loop or losing that line.
        var dropped = m_SpeechBubbleQueue.ToArray();
        m_SpeechBubbleQueue.Clear();
        foreach (var bubble in dropped)
            InvokeUtils.ProtectedInvoke(bubble.OnComplete);
        ReleaseSpeechTicket();
    }

    private void UpdateSpeechBubbles()
    {
        var input = MapSceneManager.InstanceOrNull?.mapInput;
        // In a story, nobody else may delay what its people say.
        if (input != null && !input.MapIsTopScene
            || !isQuestCutsceneControlled && SceneManager.Instance.StoryInProgress)
        {
            ClearSpeechBubbles();
            return;
        }
        // Nothing resets the object field when a bubble ends by itself, so this relies on a
        // destroyed object comparing equal to null. It also completes a line that
        // ShowNextSpeechBubble could not show.
        if (m_CurrentSpeechBubbleObj == null && m_CurrentSpeechBubble is not null)
        {
            EndCurrentSpeechBubble();
            ReleaseSpeechTicket();
        }
        if (m_CurrentSpeechBubbleObj != null || m_SpeechBubbleQueue.Count == 0)
            return;
        // Kept while waiting, instead of requesting another ticket every frame.
        m_SpeechTicket ??= SpeechBubbleQueue.Instance.GetTicket();
        if (m_SpeechTicket.IsActiveTicket())
            ShowNextSpeechBubble();
    }

    private void ShowNextSpeechBubble()
    {
        m_CurrentSpeechBubble = m_SpeechBubbleQueue[0];
        // Removed before anything can fail, so a line without a usable prefab is not retried; the
        // next update runs its callback.
        m_SpeechBubbleQueue.RemoveAt(0);
        var template = MapCharacterManager.Instance == null ? null : MapCharacterManager.Instance.MapSpeechBubblePrefab;
        if (template == null)
            return;
        var made = template.CopyUnder(speechBubbleRoot == null ? SceneObject : speechBubbleRoot);
        var bubble = made.GetComponent<MapSpeechBubble>();
        if (bubble != null)
        {
            m_CurrentSpeechBubbleObj = made;
            bubble.Init(m_CurrentSpeechBubble.LocId, m_CurrentSpeechBubble.Lifetime);
            return;
        }
        DebugUtils.LogError(
            $"Map speech bubble prefab [{template.Name}] needs a MapSpeechBubble component at its root.",
            maxRepetitions: 1);
        made.Destroy();
    }

    private void EndCurrentSpeechBubble()
    {
        // The field is cleared before the callback, which may itself clear the speech and would
        // otherwise be invoked again.
        var ended = m_CurrentSpeechBubble;
        m_CurrentSpeechBubble = null;
        InvokeUtils.ProtectedInvoke(ended?.OnComplete);
    }

    private void ReleaseSpeechTicket()
    {
        // Hiding and destroying the character also lead here, since without further updates it
        // could not give up its turn.
        m_SpeechTicket?.Release();
        m_SpeechTicket = null;
    }

    private sealed record SpeechBubbleData(string LocId, float Lifetime, Action? OnComplete);
}
