using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// The service by which players sign in, where there is one. It remembers which pass the player has shown to whom, and
/// proves that it is his.
/// </summary>
internal static class HarbourPass
{
    public static bool IsAvailable =>
        StaticConfigController.Instance.Config?.constants is { facebookConnectRewardId: > 0 };

    /// <param name="service">Who wants to know.</param>
    /// <returns>Empty for nobody.</returns>
    public static string Find(string service) => Runtime.Preferences.GetText(KeyOf(service));

    /// <summary>Lets the player choose one of his passes.</summary>
    /// <param name="onDone">With the pass and its proof; null when he did not want to, or it has failed.</param>
    public static void Show(string service, Action<string?, string> onDone) => SceneManager.Instance.ForcePushScene(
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

    private static void Prove(string service, string pass, Action<string?, string> onDone) =>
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
