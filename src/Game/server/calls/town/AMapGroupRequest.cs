/*
 * Sends the id of a place and also keeps it in GroupId, by which MapHttpController queues requests
 * and recognises the one that has completed.
 */
namespace Marrowick.Game;

/// <summary>Request about a place in town.</summary>
public abstract class AMapGroupRequest : HttpRequest
{
    protected AMapGroupRequest(
        int groupId, HttpMethod method, string path, bool canFailSilently, SuccessHandler? onSuccess,
        FailureHandler? onFailure, Type responseType)
        : base(method, path, canFailSilently, onSuccess, onFailure, responseType)
    {
        GroupId = groupId;
        RequestParams["mapGroupId"] = groupId;
    }

    public int GroupId { get; }
}
