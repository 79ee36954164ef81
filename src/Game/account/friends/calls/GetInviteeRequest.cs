/*
 * Posts an invitee id to find out who invited that player, and has the answer parsed as a
 * GetInviteeResponse.
 */
namespace Marrowick.Game;

/// <summary>Requests who has invited the player.</summary>
public sealed class GetInviteeRequest : HttpRequest
{
    public GetInviteeRequest(string inviteeId, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(HttpMethod.kPost, "game/referral/invitee", false, onSuccess, onFailure, typeof(GetInviteeResponse)) =>
        RequestParams["inviteeId"] = inviteeId;
}
