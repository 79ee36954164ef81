/*
 * Posts the player's id to the vault endpoint and names VaultEventsRefreshResponse as the type of
 * the answer; PlayerId keeps the id readable afterwards.
 */
namespace Marrowick.Game;

/// <summary>Requests the vaults and the player's progress in them.</summary>
public sealed class VaultEventRefreshRequest : HttpRequest
{
    public VaultEventRefreshRequest(string playerId, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/store/vaults", false, onSuccess, onFailure, typeof(VaultEventsRefreshResponse))
    {
        PlayerId = playerId;
        RequestParams["playerId"] = playerId;
    }

    public string PlayerId { get; }
}
