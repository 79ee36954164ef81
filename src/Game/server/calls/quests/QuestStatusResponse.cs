/*
 * Carries quest state from a server reply into QuestManager and InboxManager. ParseResponse fills
 * the private fields and HandleClientModelUpdates later hands them over, so it has to run after
 * parsing. A subclass that overrides either step has to call the base version, since it cannot
 * reach these fields itself.
 */
namespace Marrowick.Game;

/// <summary>Status of a quest after a request, and of all others.</summary>
public class QuestStatusResponse : BaseSuccessResponse
{
    private QuestStatus? m_QuestStatus;
    private QuestStatus[] m_CurrentQuestStatuses = [];
    private ChapterQuestProgress? m_ChapterQuestProgress;
    private int[] m_UpdatedCompletedQuestIds = [];
    private Message[]? m_UpdatedMessages;
    private CurrentQuestChapter? m_CurrentQuestChapter;

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        m_QuestStatus = parser.GetParsedObject("quest", QuestStatus.Parse);
        m_CurrentQuestStatuses = parser.GetParsedObjects("statuses", QuestStatus.Parse);
        m_ChapterQuestProgress = parser.GetParsedObject("chapterQuestProgress", ChapterQuestProgress.Parse);
        m_UpdatedCompletedQuestIds = parser.GetIntArray("completedQuestIds");
        m_UpdatedMessages = parser.GetParsedObjects("messages", Message.Parse, returnEmptyListIfNotFound: false);
        m_CurrentQuestChapter = parser.GetOptParsedObject("currentQuestChapter", CurrentQuestChapter.Parse);
    }

    /// <summary>Updates the local state from the response.</summary>
    public virtual void HandleClientModelUpdates()
    {
        var quests = QuestManager.Instance;
        quests.HandleUpdatedQuestStatusReceived(m_QuestStatus);
        quests.HandleUpdatedQuestList(
            m_CurrentQuestStatuses, m_ChapterQuestProgress, m_UpdatedCompletedQuestIds, m_CurrentQuestChapter);
        // Null means that the reply had no messages field, and the inbox then stays as it is. An
        // empty array is still passed on.
        if (m_UpdatedMessages is not null)
            InboxManager.Instance.UpdateMessages(m_UpdatedMessages);
    }
}
