/*
 * Sends the ids of read and deleted messages in one call and gets the inbox back as an
 * InboxResponse.
 */
namespace Marrowick.Game;

/// <summary>Reports which messages the player has read or deleted.</summary>
public sealed class InboxUpdateRequest : HttpRequest
{
    /// <summary>
    /// The caller's own list, not a copy, so it should stay unchanged while the request is pending.
    /// </summary>
    public readonly List<string> ReadIds;
    public readonly List<string> DeletedIds;

    public InboxUpdateRequest(
        List<string> readIds, List<string> deletedIds, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(HttpMethod.kPost, "game/inbox/update", false, onSuccess, onFailure, typeof(InboxResponse))
    {
        (ReadIds, DeletedIds) = (readIds, deletedIds);
        RequestParams["read"] = readIds;
        RequestParams["deleted"] = deletedIds;
    }
}
