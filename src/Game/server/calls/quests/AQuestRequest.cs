/*
 * Shares the setup of requests about one quest: the id is both sent and kept in QuestId, and
 * failures are not silent.
 */
namespace Marrowick.Game;

public abstract class AQuestRequest : HttpRequest
{
    protected AQuestRequest(
        int questId, string path, SuccessHandler? onSuccess, FailureHandler? onFailure, Type responseType)
        : base(HttpMethod.kPost, path, canFailSilently: false, onSuccess, onFailure, responseType)
    {
        QuestId = questId;
        RequestParams["questId"] = questId;
    }

    public int QuestId { get; }
}
