using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Sign-in service. It remembers which pass the player uses for which provider, and proves the ownership.
/// </summary>
internal static class HarbourPass
{
    public delegate void ProvedDelegate(string? pass, string token);

    public static bool IsAvailable =>
        StaticConfigController.Instance.Config?.constants is { facebookConnectRewardId: > 0 };

    /// <param name="service">Provider that asks.</param>
    /// <returns>Empty when there is none.</returns>
    public static string Find(string service) => Runtime.Preferences.GetText(KeyOf(service));

    /// <summary>Lets the player choose one of their passes.</summary>
    /// <param name="onDone">
    /// Receives the pass and its proof, or null when the player has cancelled or an error occurred.
    /// </param>
    public static void Show(string service, ProvedDelegate onDone) => SceneManager.Instance.ForcePushScene(
        HarbourPassWindow.Scene,
        scene => scene.Find<HarbourPassWindow>()!.Open(pass =>
        {
            if (pass.Length == 0)
                onDone(null, "");
            else
                Prove(service, pass, onDone);
        }),
        _ => onDone(null, ""));

    public static void Forget(string service) => Runtime.Preferences.Delete(KeyOf(service));

    /// <param name="onDone">Receives null when the request has failed.</param>
    public static void GetCredentialState(string service, string pass, Action<UserCredentialState?> onDone) =>
        SessionManager.Instance.ApiRequest(new HttpRequest(
            HttpMethod.kPost,
            "game/social/pass/state",
            canFailSilently: true,
            HttpUtils.IfSuccessful<HarbourPassStateResponse>((_, response) => onDone(response.State)),
            (_, _, _) => onDone(null),
            typeof(HarbourPassStateResponse))
        {
            RequestParams = { ["service"] = service, ["passId"] = pass },
        });

    /// <param name="onDone">Receives null when the request has failed.</param>
    public static void Prove(string service, string pass, ProvedDelegate onDone) =>
        SessionManager.Instance.ApiRequest(new HttpRequest(
            HttpMethod.kPost,
            "game/social/pass",
            canFailSilently: true,
            HttpUtils.IfSuccessful<HarbourPassResponse>((_, response) =>
            {
                Runtime.Preferences.SetText(KeyOf(service), pass);
                onDone(pass, response.Token);
            }),
            (_, _, _) => onDone(null, ""),
            typeof(HarbourPassResponse))
        {
            RequestParams = { ["passId"] = pass },
        });

    private static string KeyOf(string service) => $"HarbourPass-{service}";
}
