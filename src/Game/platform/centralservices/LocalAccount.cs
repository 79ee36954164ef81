using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// The device's side of the account. First the server forgets the player, then this machine does: without an answer
/// nothing is lost.
/// </summary>
internal static class LocalAccount
{
    private const string Path = "game/player/delete";

    /// <param name="arguments">The service, the id of the request, the action, further ids, and whom to answer.</param>
    public static object? RequestOperation(object?[] arguments)
    {
        var (id, front) = (arguments[1], (string)arguments[^1]!);
        switch ((AccountAction)(int)arguments[2]!)
        {
            case AccountAction.QUERY:
                Answer(AccountStatus.ErrorCode.Success);
                break;
            case AccountAction.DELETE:
                RequestDeletion(Answer);
                break;
            default:
                // What is deleted is gone at once.
                Answer(AccountStatus.ErrorCode.ErrorCancelDeletion);
                break;
        }
        return null;

        void Answer(AccountStatus.ErrorCode code)
        {
            var answer = new Dictionary<string, object?> { ["id"] = id, ["code"] = (int)code };
            if (code != AccountStatus.ErrorCode.Success)
                answer["error"] = StringManager.Instance.GetString("DeleteAccountModal:Failed");
            DeviceBridge.Instance.SendMessage(
                front, nameof(NativeVeskaCentralServices.OnAccountCallback), JsonUtil.ToJson(answer));
        }
    }

    private static void RequestDeletion(Action<AccountStatus.ErrorCode> answer) =>
        SessionManager.Instance.ApiRequest(new HttpRequest(
            HttpMethod.kPost,
            Path,
            canFailSilently: true,
            HttpUtils.IfSuccessful<BaseSuccessResponse>((_, _) =>
            {
                ForgetPlayer();
                answer(AccountStatus.ErrorCode.Success);
            }),
            (_, code, _) => answer(
                code == (long)OrbanitStatusCode.NoResponse
                    ? AccountStatus.ErrorCode.ErrorNotConnectedToInternet
                    : AccountStatus.ErrorCode.ErrorInternal),
            typeof(BaseSuccessResponse)));

    /// <summary>Whoever has asked deletes the preferences, and with them the save file, and restarts the game.</summary>
    private static void ForgetPlayer()
    {
        // What still wants to be sent belongs to somebody who is no more.
        SessionManager.GetClient().PauseRequestQueue();
        PlayerDataController.Instance.StatsController.ClearAll();
        LocalSaveManager.TryDelete(ViewedItemManager.PathOf(LocalSaveManager.Instance.GetPlayerId()));
        Log.Book.Erase();
    }
}
