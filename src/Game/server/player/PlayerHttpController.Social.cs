/*
 * Links and unlinks Facebook and Apple accounts, with one SingleCall for each of the four
 * operations, so they don't block one another. Each request method passes its SingleCall to shared
 * handler factories, whose handlers call End to free it and fetch the waiting callback. A
 * successful link goes on to OnLinked, which either loads the returned player or, on a conflict,
 * holds the callback until the player has chosen a game.
 */
namespace Marrowick.Game;

/// <remarks>Sign-in with external accounts.</remarks>
public sealed partial class PlayerHttpController
{
    private readonly SingleCall<LinkFacebookDelegate> m_LinkFacebookCall = new();
    private readonly SingleCall<LinkFacebookDelegate> m_LinkAppleIdCall = new();
    private readonly SingleCall<UnlinkFacebookDelegate> m_UnlinkFacebookCall = new();
    private readonly SingleCall<UnlinkFacebookDelegate> m_UnlinkAppleIdCall = new();

    /// <param name="stayLoggedIn">Whether the account belongs to the current game.</param>
    /// <param name="shouldRestart">Whether the account leads to a different game, which needs a restart.</param>
    public delegate void LinkFacebookDelegate(bool successful, string? message, bool stayLoggedIn, bool shouldRestart);

    public delegate void UnlinkFacebookDelegate(bool successful, string? message);

    /// <param name="fbToken">Access token that proves ownership of the account.</param>
    public void RequestLinkFacebook(string fbId, string fbToken, LinkFacebookDelegate? onComplete) =>
        m_LinkFacebookCall.Send(onComplete, () => new LinkFacebookRequest(
            fbId, fbToken, TellOfLink(m_LinkFacebookCall), TellOfFailure(m_LinkFacebookCall, FacebookManager.ForgetAccount)));

    public void RequestLinkAppleId(string userId, string token, string authCode, LinkFacebookDelegate? onComplete) =>
        m_LinkAppleIdCall.Send(onComplete, () => new LinkAppleIdRequest(
            userId, token, authCode, TellOfLink(m_LinkAppleIdCall),
            TellOfFailure(m_LinkAppleIdCall, SignInWithApple.ClearCachedPlayerId)));

    /// <summary>
    /// A null onComplete keeps the callback of an unlink that is still running; with none running,
    /// nobody is told of the result.
    /// </summary>
    public void RequestUnlinkFacebook(UnlinkFacebookDelegate? onComplete = null) =>
        m_UnlinkFacebookCall.Send(onComplete, () => new UnlinkFacebookRequest(
            TellOfSuccess(m_UnlinkFacebookCall), TellOfFailure(m_UnlinkFacebookCall)));

    public void RequestUnlinkAppleId(UnlinkFacebookDelegate? onComplete = null) =>
        m_UnlinkAppleIdCall.Send(onComplete, () => new UnlinkAppleIdRequest(
            TellOfSuccess(m_UnlinkAppleIdCall), TellOfFailure(m_UnlinkAppleIdCall)));

    private static SuccessHandler TellOfLink(SingleCall<LinkFacebookDelegate> call) =>
        HttpUtils.IfSuccessful<LinkSocialIdResponse>((_, response) => OnLinked(call, response));

    /// <summary>
    /// The forget action runs before the popup and the callback, so a callback that starts a new
    /// link does so after the account was forgotten.
    /// </summary>
    private static FailureHandler TellOfFailure(SingleCall<LinkFacebookDelegate> call, Action forget) =>
        (_, _, message) =>
        {
            forget();
            SceneUtils.DisplayGenericLocalizedMessagePopup("Facebook:LoggedOut:Title", "Facebook:LoggedOut:Message");
            call.End()?.Invoke(false, GetDebugMessage(message), false, false);
        };

    private static SuccessHandler TellOfSuccess(SingleCall<UnlinkFacebookDelegate> call) =>
        HttpUtils.IfSuccessful<BaseSuccessResponse>((_, _) => call.End()?.Invoke(true, null));

    private static FailureHandler TellOfFailure(SingleCall<UnlinkFacebookDelegate> call) =>
        (_, _, message) => call.End()?.Invoke(false, GetDebugMessage(message));

    private static void OnLinked(SingleCall<LinkFacebookDelegate> call, LinkSocialIdResponse response)
    {
        // Ended before the conflict is examined, so another link can be sent while the player is
        // still choosing. The local variable keeps the callback alive for OnSelected.
        var callback = call.End();
        if (response.ConflictingPlayer is { } other)
        {
            // Subscribed before the dialog is shown, so that no choice is missed.
            SaveFileConflict.OnSaveFileSelected += OnSelected;
            SaveFileConflict.Show(response.Player!, other, syncId: "");
            return;
        }
        // Init comes before the callback, which can then read the updated player.
        InvokeUtils.ProtectedInvoke(PlayerDataController.Instance.Init, response.Player!);
        callback?.Invoke(true, null, true, false);

        void OnSelected(bool isOther)
        {
            // The event outlives this link: without unsubscribing, a later conflict would call
            // this callback again.
            SaveFileConflict.OnSaveFileSelected -= OnSelected;
            // Choosing the other game reports (true, null, true, true), so a restart follows from
            // it; keeping the current one reports (true, null, false, false).
            callback?.Invoke(true, null, isOther, isOther);
        }
    }

    /// <summary>
    /// Frees all four calls and drops their callbacks without calling them.
    /// </summary>
    private void ResetSocial()
    {
        m_LinkFacebookCall.Reset();
        m_LinkAppleIdCall.Reset();
        m_UnlinkFacebookCall.Reset();
        m_UnlinkAppleIdCall.Reset();
    }
}
