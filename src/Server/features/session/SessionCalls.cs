using System.Text.Json.Nodes;
using Marrowick.Protocol;

namespace Marrowick.Server;

/// <summary>First calls of a session: configuration and login.</summary>
internal static class SessionCalls
{
    public const string GreetPath = "game/init";
    public const string LoginPath = "game/player/login";

    /// <summary>One week. After a longer pause the game restarts.</summary>
    private const int InactivityTimeoutMinutes = 7 * 24 * 60;

    private static readonly string s_Version = typeof(SessionCalls).Assembly.GetName().Version!.ToString(3);

    /// <summary>Returns the versions of configuration and texts. Every answer contains the server's time.</summary>
    [Call(GreetPath, NeedsSession = false)]
    [Call("game/timesync", NeedsSession = false)]
    public static object Greet(Turn turn, GreetRequest request)
    {
        var (configuration, texts) = (turn.Documents.Configuration, turn.Documents.TextsIn(request.Language));
        return new
        {
            StaticDataUrl = $"{RequestHandler.Root}/{configuration.Path}",
            CurrentStaticDataVersion = configuration.Version,
            LocaleFile = $"{RequestHandler.Root}/{texts.Path}",
            LocaleFileVersion = $"{texts.Version:x8}",
            BaseAssetUrl = $"{ServerAddress.Api}/{Downloads.Root}",
            AssetVersion = "1",
            turn.Downloads.ShippedAssets,
            ServerVersion = s_Version,
            ServerTime = turn.Now,
            InactivityTimeoutMinutes,
        };
    }

    /// <summary>Logs in. A request without an id creates a new player.</summary>
    /// <param name="turn">Turn without a player. Its changes are not saved.</param>
    public static Session Begin(Turn turn, ApiRequest request)
    {
        var login = (LoginRequest)request.Read(typeof(LoginRequest));
        var id = login.PlayerId;
        if (id.Length > 64 || !id.All(letter => char.IsAsciiLetterOrDigit(letter) || letter == '-'))
            throw new RefusedException("this is no player's id");
        var player = Logins.FindPlayer(turn, login);
        return new Session(turn.NewId(), player, Sequence: 0, Call: "", Answer: []);
    }

    [Call(LoginPath)]
    public static object LogIn(Turn turn, LoginRequest login)
    {
        var other = Logins.Admit(turn, login);
        Players.Welcome(turn);
        return Describe(turn, other);
    }

    /// <summary>
    /// Returns the same as a login, but within the session. The game calls it when it has lost an answer.
    /// </summary>
    [Call("game/player/reload")]
    public static object Reload(Turn turn)
    {
        // The record contains the rewards, so that a repeated report must not return them again.
        turn.State<LevelState>().Plays.ForEach(static play => play.SettledIn = "");
        return Describe(turn, other: null);
    }

    /// <param name="other">See <see cref="Logins.Admit"/>.</param>
    private static JsonObject Describe(Turn turn, string? other)
    {
        var answer = JsonFormat.ToObject(new LoginAnswer(
            turn.Describe(AnswerPart.Player),
            other is null ? null : turn.DescribePlayer(other),
            turn.Describe(AnswerPart.Overrides),
            DateTexts.Write(turn.Now),
            turn.Restoration));
        JsonMerge.Add(answer, turn.Describe(AnswerPart.Login));
        JsonMerge.Add(answer, turn.Describe(AnswerPart.AfterShift));
        return answer;
    }

    internal sealed record GreetRequest(string Language);
}
