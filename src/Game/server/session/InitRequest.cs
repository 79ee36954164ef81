namespace Marrowick.Game;

/// <summary>The first call of every start. It needs no session.</summary>
public sealed class InitRequest : HttpRequest
{
    private const string UnknownLanguage = "xx";

    /// <param name="deviceModel">The kind of client, not the machine.</param>
    /// <param name="isSync">Asks for the time only, unseen by the player.</param>
    public InitRequest(
        string appVersion,
        string locale,
        string deviceModel,
        string platform,
        SuccessHandler? onSuccess,
        FailureHandler? onFailure,
        bool isSync)
        : base(
            HttpMethod.kPost,
            isSync ? "game/timesync" : "game/init",
            canFailSilently: isSync,
            onSuccess,
            onFailure,
            typeof(InitResponse),
            PayloadFormat.kJson)
    {
        RequestParams["appVersion"] = appVersion;
        RequestParams["language"] = GetLanguageString(locale);
        RequestParams["deviceModel"] = deviceModel;
        RequestParams["platform"] = platform;
    }

    /// <summary>"pt" for "pt-BR".</summary>
    public static string GetLanguageString(string? locale) =>
        locale is { Length: >= 2 } ? locale[..2] : UnknownLanguage;
}
