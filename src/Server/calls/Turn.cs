using System.Text.Json;
using System.Text.Json.Nodes;

namespace Marrowick.Server;

/// <summary>
/// Context of one call by one player: everything a feature needs to answer it, and all changes. They are saved in one
/// transaction with the answer. A call that is refused or fails changes nothing.
/// </summary>
/// <param name="playerId">Empty for calls without a session.</param>
/// <param name="callId">See <see cref="ApiRequest.Id"/>.</param>
internal sealed class Turn(ServerContext server, string playerId, string sessionId, string callId)
{
    /// <summary>Loaded states, each with its JSON at that time, to find changes.</summary>
    private readonly Dictionary<(string PlayerId, Type Type), (object State, string Text)> m_States = [];

    private readonly List<ItemQuantity> m_Granted = [];

    private readonly List<Action> m_WhenSaved = [];

    public string PlayerId => playerId;

    public string SessionId => sessionId;

    public string CallId => callId;

    public Rules Rules => server.Rules;

    public Trial? Trial => server.Trial;

    public Documents Documents => server.Documents;

    public Downloads Downloads => server.Downloads;

    public ServerOptions Options => server.Options;

    public ILogger Log => server.Options.Log;

    /// <inheritdoc cref="ServerContext.RunId"/>
    public string RunId => server.RunId;

    /// <inheritdoc cref="ServerContext.Restoration"/>
    public SaveRestoration? Restoration => server.Restoration;

    /// <summary>Time of the call in Unix milliseconds; constant during the turn.</summary>
    public long Now { get; } = server.Clock.Now;

    /// <summary>See <see cref="ForgetPlayer"/>.</summary>
    public bool IsPlayerForgotten { get; private set; }

    /// <summary>
    /// Set when the answer contains a secret that must not be saved. A retry then runs the call again.
    /// </summary>
    public bool IsAnswerSecret { get; set; }

    /// <summary>Items that the player has received in this turn.</summary>
    public ItemQuantity[] Granted => ItemQuantity.Join(m_Granted);

    /// <inheritdoc cref="ServerOptions.NewId"/>
    public string NewId() => server.Options.NewId();

    /// <summary>
    /// The player's saved state of this type, or a new instance. Changes are saved at the end of the turn.
    /// </summary>
    public T State<T>() where T : class, new() => playerId != ""
        ? StateOf<T>(playerId)
        : throw new InvalidOperationException("This call comes before the login: it has no player.");

    /// <summary>Saved state that all players share.</summary>
    public T SharedState<T>() where T : class, new() => StateOf<T>("");

    /// <summary>Saved state of another player.</summary>
    public T StateOf<T>(string player) where T : class, new()
    {
        if (m_States.TryGetValue((player, typeof(T)), out var known))
            return (T)known.State;
        var text = server.Store.FindState(player, server.Features.NameOf(typeof(T)));
        var state = text is null ? new T() : JsonSerializer.Deserialize<T>(text, JsonFormat.Saved)!;
        m_States.Add((player, typeof(T)), (state, text ?? Write(state)));
        return state;
    }

    /// <summary>Saves state immediately, even if the call is refused later.</summary>
    /// <param name="player">Empty for shared state.</param>
    public void SaveNow<T>(string player = "") where T : class, new()
    {
        var (state, name) = (StateOf<T>(player), server.Features.NameOf(typeof(T)));
        var text = Write(state);
        server.Store.Save([new SavedState(player, name, text)], session: null);
        m_States[(player, typeof(T))] = (state, text);
    }

    /// <summary>Removes the costs from the player's inventory.</summary>
    /// <exception cref="RefusedException">The player has too little.</exception>
    public void Pay(params IEnumerable<ItemQuantity> costs) => Inventory.Pay(this, costs);

    /// <summary>Gives items of any type, through the feature that handles the type.</summary>
    public void Grant(params IEnumerable<ItemQuantity> items)
    {
        foreach (var item in items.Where(item => item.Quantity > 0))
        {
            if (server.Features.Grant(this, item) is { } instead)
            {
                Grant(instead);
                continue;
            }
            m_Granted.Add(item);
            Tell(new ItemReceived(item));
        }
    }

    /// <summary>Returns whether the player has unlocked the item and can use it.</summary>
    public bool CanOffer(ItemQuantity item) => server.Features.CanOffer(this, item);

    /// <summary>Calls all listeners to news of this type before it returns.</summary>
    public void Tell(object news) => server.Features.Tell(this, news);

    /// <summary>Deletes the player's saved state at the end of this turn.</summary>
    public void ForgetPlayer() => IsPlayerForgotten = true;

    /// <summary>Merges what all features add to this part of an answer.</summary>
    public JsonObject Describe(AnswerPart part)
    {
        var members = new JsonObject();
        foreach (var addition in server.Features.AdditionsTo(part, this))
            JsonMerge.Add(members, JsonFormat.ToObject(addition));
        return members;
    }

    /// <summary>Record of another player, as they would receive it now. Changes nothing.</summary>
    public JsonObject DescribePlayer(string player) =>
        new Turn(server, player, sessionId: "", callId).Describe(AnswerPart.Player);

    /// <summary>Runs the action after the changes of this turn were saved.</summary>
    public void WhenSaved(Action action) => m_WhenSaved.Add(action);

    public void ConfirmSaved() => m_WhenSaved.ForEach(static action => action());

    public List<SavedState> FindChanges()
    {
        var changes = new List<SavedState>();
        foreach (var ((player, type), (state, text)) in m_States)
        {
            if (IsPlayerForgotten && player == playerId)
                continue;
            var now = Write(state);
            if (now != text)
                changes.Add(new SavedState(player, server.Features.NameOf(type), now));
        }
        return changes;
    }

    private static string Write(object state) => JsonSerializer.Serialize(state, state.GetType(), JsonFormat.Saved);
}
