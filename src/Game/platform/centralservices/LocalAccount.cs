using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Local implementation of the account module. Data is deleted on the server first, and on this machine only after its
/// response, so that an error loses nothing.
/// </summary>
internal static class LocalAccount
{
    private const string Path = "game/player/delete";

    /// <param name="arguments">
    /// Service, request id, action, further ids, and the object that receives the response.
    /// </param>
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
                // Deletion is immediate, so it cannot be cancelled.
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

    /// <summary>
    /// Deletes the player's data on this machine. The caller then deletes preferences and save file, and restarts the
    /// game.
    /// </summary>
    private static void ForgetPlayer()
    {
        // Requests still in the queue belong to the deleted player.
        SessionManager.GetClient().PauseRequestQueue();
        PlayerDataController.Instance.StatsController.ClearAll();
        LocalSaveManager.TryDelete(ViewedItemManager.PathOf(LocalSaveManager.Instance.GetPlayerId()));
        Log.Book.Erase();
    }
}
