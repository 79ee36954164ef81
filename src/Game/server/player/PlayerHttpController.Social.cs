namespace Marrowick.Game;

/// <remarks>Accounts from elsewhere with which the player can sign in.</remarks>
public sealed partial class PlayerHttpController
{
    private readonly SingleCall<LinkFacebookDelegate> m_LinkFacebookCall = new();
    private readonly SingleCall<LinkFacebookDelegate> m_LinkAppleIdCall = new();
    private readonly SingleCall<UnlinkFacebookDelegate> m_UnlinkFacebookCall = new();
    private readonly SingleCall<UnlinkFacebookDelegate> m_UnlinkAppleIdCall = new();

    /// <param name="stayLoggedIn">The account belongs to the town that is here now.</param>
    /// <param name="shouldRestart">That is another town than before.</param>
    public delegate void LinkFacebookDelegate(bool successful, string? message, bool stayLoggedIn, bool shouldRestart);

    public delegate void UnlinkFacebookDelegate(bool successful, string? message);

    /// <param name="fbToken">Proves that the account is the player's.</param>
    public void RequestLinkFacebook(string fbId, string fbToken, LinkFacebookDelegate? onComplete) => Link(
        m_LinkFacebookCall, "facebook", new() { ["syncId"] = fbId, ["syncData"] = fbToken }, onComplete,
        FacebookManager.ForgetAccount);

    public void RequestLinkAppleId(string userId, string token, string authCode, LinkFacebookDelegate? onComplete) => Link(
        m_LinkAppleIdCall,
        "apple",
        new() { ["syncId"] = userId, ["syncData"] = token, ["authorizationCode"] = authCode },
        onComplete,
        SignInWithApple.ClearCachedPlayerId);

    public void RequestUnlinkFacebook(UnlinkFacebookDelegate? onComplete = null) =>
        Unlink(m_UnlinkFacebookCall, "facebook", onComplete);

    public void RequestUnlinkAppleId(UnlinkFacebookDelegate? onComplete = null) =>
        Unlink(m_UnlinkAppleIdCall, "apple", onComplete);

    private static void Link(
        SingleCall<LinkFacebookDelegate> call, string service, Dictionary<string, object?> parameters,
        LinkFacebookDelegate? onComplete, Action forget) => call.Send(onComplete, () =>
    {
        var request = new HttpRequest(
            HttpMethod.kPost,
            $"game/social/{service}/link",
            canFailSilently: true,
            HttpUtils.IfSuccessful<LinkSocialIdResponse>((_, response) => OnLinked(call, response)),
            (_, _, message) =>
            {
                forget();
                SceneUtils.DisplayGenericLocalizedMessagePopup("Facebook:LoggedOut:Title", "Facebook:LoggedOut:Message");
                call.End()?.Invoke(false, GetDebugMessage(message), false, false);
            },
            typeof(LinkSocialIdResponse));
        foreach (var (name, value) in parameters)
            request.RequestParams[name] = value;
        return request;
    });

    private static void OnLinked(SingleCall<LinkFacebookDelegate> call, LinkSocialIdResponse response)
    {
        var callback = call.End();
        if (response.ConflictingPlayer is { } other)
        {
            SaveFileConflict.OnSaveFileSelected += OnSelected;
            SaveFileConflict.Show(response.Player!, other, syncId: "");
            return;
        }
        InvokeUtils.ProtectedInvoke(PlayerDataController.Instance.Init, response.Player!);
        callback?.Invoke(true, null, true, false);

        void OnSelected(bool isOther)
        {
            SaveFileConflict.OnSaveFileSelected -= OnSelected;
            callback?.Invoke(true, null, isOther, isOther);
        }
    }

    private static void Unlink(
        SingleCall<UnlinkFacebookDelegate> call, string service, UnlinkFacebookDelegate? onComplete) =>
        call.Send(onComplete, () => new HttpRequest(
            HttpMethod.kPost,
            $"game/social/{service}/unlink",
            canFailSilently: true,
            HttpUtils.IfSuccessful<BaseSuccessResponse>((_, _) => call.End()?.Invoke(true, null)),
            (_, _, message) => call.End()?.Invoke(false, GetDebugMessage(message)),
            typeof(BaseSuccessResponse)));

    private void ResetSocial()
    {
        m_LinkFacebookCall.Reset();
        m_LinkAppleIdCall.Reset();
        m_UnlinkFacebookCall.Reset();
        m_UnlinkAppleIdCall.Reset();
    }
}
