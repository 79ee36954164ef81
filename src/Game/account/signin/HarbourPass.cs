using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// The service by which players sign in, where there is one. It remembers which pass the player has shown to whom, and
/// proves that it is his.
/// </summary>
internal static class HarbourPass
{
    public delegate void ProvedDelegate(string? pass, string token);

    public static bool IsAvailable =>
        StaticConfigController.Instance.Config?.constants is { facebookConnectRewardId: > 0 };

    /// <param name="service">Who wants to know.</param>
    /// <returns>Empty for nobody.</returns>
    public static string Find(string service) => Runtime.Preferences.GetText(KeyOf(service));

    /// <summary>Lets the player choose one of his passes.</summary>
    /// <param name="onDone">With the pass and its proof; null when he did not want to, or it has failed.</param>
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

    /// <summary>Whose pass it is can be seen on it.</summary>
    public static AssetPath FindPicture(string pass) => new("bundle_portraits", $"{pass}-default");

    /// <param name="onDone">Gets null when the service could not be asked.</param>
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

    /// <param name="onDone">Gets null when that has failed.</param>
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
