using System.Net;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Player name and transfer of the game to another device.</remarks>
public sealed partial class PlayerHttpController
{
    private readonly SingleCall<GetSyncIdCompleteDelegate> m_SyncIdCall = new();
    private readonly SingleCall<SetUsernameDelegate> m_SetUsernameCall = new();
    private readonly SingleCall<LinkEmailDelegate> m_RecoveryCall = new();

    /// <param name="expiration">UTC.</param>
    public delegate void GetSyncIdCompleteDelegate(bool successful, string? syncId, DateTime expiration);

    /// <param name="error">Text id or server message.</param>
    public delegate void SetUsernameDelegate(bool successful, string username, string error);

    /// <returns>Whether it was sent. False without a player, or while another request is in progress.</returns>
    public bool RequestSyncCode(GetSyncIdCompleteDelegate? onComplete)
    {
        var player = LocalSaveManager.Instance.GetPlayerId();
        return player.Length > 0 && m_SyncIdCall.Send(onComplete, () => new GetSyncIdRequest(
            player,
            HttpUtils.IfSuccessful<GetSyncIdResponse>(
                (_, response) => m_SyncIdCall.End()?.Invoke(true, response.SyncId, response.Expiration)),
            (_, _, _) => m_SyncIdCall.End()?.Invoke(false, null, Runtime.Clock.LocalDate.DateTime)));
    }

    /// <summary>Sets the name permanently: it can only be chosen once.</summary>
    public void RequestSetUsername(string username, SetUsernameDelegate? onComplete) =>
        m_SetUsernameCall.Send(onComplete, () => new SetUsernameRequest(
            username,
            HttpUtils.IfSuccessful<PlayerCostsResponse>((_, _) => m_SetUsernameCall.End()?.Invoke(true, username, "")),
            (request, code, message) =>
            {
                var error = FindNameError(code);
                request.WasFailureHandled |= error is not null;
                m_SetUsernameCall.End()?.Invoke(false, "", error ?? GetDebugMessage(message));
            }));

    /// <summary>
    /// Sends a recovery code to the address if it belongs to a player. The response does not reveal whether it does.
    /// </summary>
    /// <returns>False while another request is in progress.</returns>
    public bool GetRecoveryTokenViaEmail(string email, LinkEmailDelegate? onComplete) =>
        m_RecoveryCall.Send(onComplete, () => new GetRecoveryTokenViaEmailRequest(
            email,
            (_, _) => m_RecoveryCall.End()?.Invoke(true, null),
            (request, _, message) =>
            {
                request.WasFailureHandled = true;
                m_RecoveryCall.End()?.Invoke(false, GetDebugMessage(message));
            }));

    /// <summary>Returns the text id for an invalid name, or null for other errors.</summary>
    private static string? FindNameError(long code) => code switch
    {
        (long)HttpStatusCode.Forbidden => "UserNameError:Inappropriate",
        (long)HttpStatusCode.Gone => "UserNameError:Unavailable",
        _ => null,
    };

    private void ResetAccount()
    {
        m_SyncIdCall.Reset();
        m_SetUsernameCall.Reset();
        m_RecoveryCall.Reset();
        m_LinkEmailCall.Reset();
        m_ValidateEmailCall.Reset();
        m_RedeemCall.Reset();
        ResetSocial();
    }
}
