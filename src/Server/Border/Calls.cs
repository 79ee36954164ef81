namespace Marrowick.Server;

/// <summary>
/// Answers the game's calls, one after the other. What a call changes and its answer are saved as one, before the
/// answer goes out: whoever has not heard it asks again and gets the same.
/// </summary>
internal sealed partial class Calls : IDisposable
{
    private const string LoginPath = "game/player/login";

    /// <summary>They need no session, and each tells the time anew.</summary>
    private static readonly string[] s_Greetings = ["game/init", "game/timesync"];

    private readonly Records m_Records;
    private readonly RuleBook m_Rules;
    private readonly Documents m_Documents;
    private readonly ServerClock m_Clock;
    private readonly Func<string> m_NewId;
    private readonly ILogger m_Log;
    private readonly Dictionary<string, Func<ApiCall, PlayerRecord, Answer>> m_Calls;
    private readonly HashSet<string> m_UnknownPaths = [];
    private readonly Lock m_Turn = new();

    public Calls(Records records, RuleBook rules, Documents documents, ServerOptions options)
    {
        m_Records = records;
        m_Rules = rules;
        m_Documents = documents;
        m_Clock = new ServerClock(options.Time);
        m_NewId = options.NewId;
        m_Log = options.Log;
        m_Calls = new()
        {
            [LoginPath] = (_, player) => Welcome(player),
            ["game/dashboard"] = (_, _) => s_Dashboard,
            ["game/minigame/get-data"] = (_, _) => s_MiniGames,
            ["game/player/energy/refill"] = RefillEnergy,
            ["game/quest/current"] = (_, _) => s_Quests,
            ["game/reward/detail"] = (call, _) => DefineRewards(call),
            ["game/venue/level/init"] = ShowLevel,
            ["game/venue/level/start"] = StartLevel,
            ["game/venue/level/finish"] = FinishLevel,
            ["game/venue/level/quit"] = QuitLevel,
        };
    }

    /// <summary>What the players have to be told about their saved game, if anything.</summary>
    public SaveRestoration? Restoration { get; init; }

    /// <summary>Closes the records, once the call that changes them is done.</summary>
    public void Dispose()
    {
        lock (m_Turn)
            m_Records.Dispose();
    }

    public byte[] Answer(ApiCall call)
    {
        lock (m_Turn)
        {
            if (call.Path == LoginPath)
                return m_Records.Change(() => Run(call, BeginSession(call)));
            // They do not count: whoever missed an answer before has still missed it.
            if (s_Greetings.Contains(call.Path))
                return Greet(call).Write(call.Security);
            var session = FindSession(call.Security);
            return session.Call == call.Mark ? session.Answer : m_Records.Change(() => GoOn(call, session));
        }
    }

    /// <summary>The game counts on from the last answer that it has heard.</summary>
    private byte[] GoOn(ApiCall call, Session session)
    {
        if (call.Security.SyncSeq == session.Sequence)
            TakeBackStart(session);
        return Run(call, session);
    }

    private byte[] Run(ApiCall call, Session session)
    {
        var player = m_Records.FindPlayer(session.PlayerId)!;
        var answer = m_Calls.TryGetValue(call.Path, out var run) ? run(call, player) : AnswerUnknown(call.Path);
        var sequence = call.Security.SyncSeq;
        var content = answer.Write(new CallSecurity(player.Id, session.Id, sequence + 1));
        m_Records.Save(session with { Sequence = sequence, Call = call.Mark, Answer = content });
        return content;
    }

    private Session FindSession(CallSecurity security)
    {
        var session = m_Records.FindSession(security.SessionId);
        if (session is null || session.PlayerId != security.PlayerId)
            throw new BorderException(StatusCodes.Status401Unauthorized, "the session is over");
        // Its sender has long given it up and gone on.
        if (security.SyncSeq < session.Sequence)
            throw new BorderException(StatusCodes.Status401Unauthorized, "the call comes too late");
        return session;
    }

    /// <summary>The game asks for much that does not exist yet. It takes this for "nothing there".</summary>
    private Answer AnswerUnknown(string path)
    {
        if (m_UnknownPaths.Add(path))
            m_Log.LogInformation("Nothing is known of {Path} so far", new PathString("/" + path));
        return [];
    }
}
