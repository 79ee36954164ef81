/*
 * Posts the id of the vault to start and names VaultEventStartResponse as the type of the answer.
 */
namespace Marrowick.Game;

public sealed class VaultEventStartRequest : HttpRequest
{
    public VaultEventStartRequest(int eventId, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/store/vault/start", true, onSuccess, onFailure, typeof(VaultEventStartResponse))
    {
        EventId = eventId;
        RequestParams["vaultEventId"] = eventId;
    }

    public int EventId { get; }
}
