using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>
/// Answers the game's calls one at a time. Changes and answer are saved in one transaction before the answer is sent,
/// so a retry gets the same answer.
/// </summary>
internal sealed class Dispatcher(ServerContext server) : IDisposable
{
    /// <summary>Path prefixes of calls for developers.</summary>
    private static readonly string[] s_DeveloperPaths = ["cheats/", "game/rorodediv/"];

    private readonly Lock m_Lock = new();

    /// <summary>Waits for the running call, then closes the save.</summary>
    public void Dispose()
    {
        lock (m_Lock)
            server.Store.Dispose();
    }

    /// <param name="hangUp">
    /// Cancelled when the game stops waiting. A call that has not begun is then skipped, since a later one may have
    /// overtaken it.
    /// </param>
    /// <exception cref="OperationCanceledException">The call was skipped.</exception>
    public byte[] Answer(ApiRequest request, CancellationToken hangUp = default)
    {
        lock (m_Lock)
        {
            hangUp.ThrowIfCancellationRequested();
            var call = FindCall(request.Path);
            if (!call.NeedsSession)
                return Run(call, request);
            var session = request.Path == SessionCalls.LoginPath
                ? SessionCalls.Begin(new Turn(server, playerId: "", sessionId: "", request.Id), request)
                : FindSession(request);
            return session.Call == request.Id ? session.Answer : Run(call, request, session);
        }
    }

    /// <summary>
    /// Runs some calls for a temporary player and discards the changes, so that the first real ones find their code
    /// compiled: the login, and what the player first opens in town.
    /// </summary>
    public void WarmUp()
    {
        RehearseLogin();
        RehearseLogin(static turn => LevelCalls.Show(turn, new LevelCalls.LevelRequest(new LevelPath(1, 1, 1))));
        RehearseLogin(Loyalty.Show);
    }

    /// <remarks>Takes the lock for one call only, so that a real login does not wait for all of them.</remarks>
    private void RehearseLogin(Func<Turn, object>? nextCall = null)
    {
        lock (m_Lock)
        {
            var turn = new Turn(server, playerId: "nobody", sessionId: "", callId: "");
            var login = SessionCalls.LogIn(turn, new LoginRequest(turn.PlayerId));
            Write(nextCall?.Invoke(turn) ?? login, turn.Describe(AnswerPart.Every), new SessionSecurity(turn.PlayerId, "", 1));
            turn.FindChanges();
        }
    }

    private FeatureCall FindCall(string path)
    {
        var isAllowed = server.Options.IsDeveloper || !s_DeveloperPaths.Any(IsAbove);
        return (isAllowed ? server.Features.FindCall(path) : null)
            ?? throw new RefusedException("there is no such call", StatusCodes.Status404NotFound);

        bool IsAbove(string folder) => path.StartsWith(folder, StringComparison.Ordinal);
    }

    private Session FindSession(ApiRequest request)
    {
        var security = request.Security;
        var session = server.Store.FindSession(security.SessionId);
        // The session of a deleted player has an empty player id. Only its last call can still be repeated.
        var isOver = session is { PlayerId: "" } || session?.PlayerId != security.PlayerId;
        if (session is null || (isOver && session.Call != request.Id))
            throw new RefusedException("the session is over", StatusCodes.Status401Unauthorized);
        // An older call was abandoned by its sender; a much later one refers to answers that are no longer saved.
        if (security.SyncSeq < session.Sequence || security.SyncSeq - 1 > session.Sequence)
            throw new RefusedException("the call is out of turn", StatusCodes.Status401Unauthorized);
        return session;
    }

    private byte[] Run(FeatureCall call, ApiRequest request)
    {
        var turn = new Turn(server, playerId: "", sessionId: "", request.Id);
        var content = Write(call.Run(turn, request), [], request.Security);
        server.Clock.Save(turn.SharedState<ClockState>());
        server.Store.Save(turn.FindChanges(), session: null);
        turn.ConfirmSaved();
        return content;
    }

    private byte[] Run(FeatureCall call, ApiRequest request, Session session)
    {
        var turn = new Turn(server, session.PlayerId, session.Id, request.Id);
        var isBusy = session.Call != "" && BusyQuestion.Ask(turn);
        if (session.Call != "" && !isBusy)
            Seasons.Check(turn);
        // The game continues from the sequence number of the last answer it received, and restarts after a login.
        var sequence = session.Call == "" ? 0 : request.Security.SyncSeq;
        if (session.Call != "" && sequence == session.Sequence)
            turn.Tell(new AnswerLost(session.Call));
        if (!isBusy)
            Runs.Settle(turn, server.Features);
        var answer = call.Run(turn, request);
        var (player, additions) = turn.IsPlayerForgotten
            ? ("", [])
            : (session.PlayerId, turn.Describe(AnswerPart.Every));
        var content = Write(answer, additions, new SessionSecurity(player, session.Id, sequence + 1));
        server.Clock.Save(turn.SharedState<ClockState>());
        var (id, kept) = turn.IsAnswerSecret ? ($"{request.Path} ", Array.Empty<byte>()) : (request.Id, content);
        server.Store.Save(
            turn.FindChanges(),
            session with { PlayerId = player, Sequence = sequence, Call = id, Answer = kept },
            forgotten: turn.IsPlayerForgotten ? session.PlayerId : null);
        turn.ConfirmSaved();
        return content;
    }

    private static byte[] Write(object? answer, JsonObject additions, SessionSecurity security)
    {
        var content = JsonFormat.ToObject(new Success(security));
        JsonMerge.Add(content, JsonFormat.ToObject(answer));
        JsonMerge.Add(content, additions);
        return JsonFormat.Write(content);
    }

    /// <summary>Members that every successful answer has.</summary>
    private sealed record Success(SessionSecurity Security)
    {
        [JsonPropertyName("success")]
        public bool IsSuccess => true;

        public string Code => "OK";

        public string DebugMessage => "";
    }
}
