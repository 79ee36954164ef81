using System.Text.Json;
using System.Text.Json.Nodes;

namespace Marrowick.Server;

/// <summary>
/// One call of one player: what a feature needs to answer it, and all that it changes. Changes are saved in one
/// transaction with the answer. A call that is refused or fails changes nothing.
/// </summary>
/// <param name="playerId">Empty for calls without a session.</param>
/// <param name="callId">See <see cref="ApiRequest.Id"/>.</param>
internal sealed class Turn(ServerContext server, string playerId, string sessionId, string callId)
{
    /// <summary>With the text that is saved, or that the default would have.</summary>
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

    /// <summary>Unix milliseconds, the same all through the turn.</summary>
    public long Now { get; } = server.Clock.Now;

    /// <summary>See <see cref="ForgetPlayer"/>.</summary>
    public bool IsPlayerForgotten { get; private set; }

    /// <summary>
    /// The answer holds something that must not be saved. If it is lost, the call runs anew instead of being answered again.
    /// </summary>
    public bool IsAnswerSecret { get; set; }

    /// <summary>What the player has been given in this turn, for answers that name it.</summary>
    public ItemQuantity[] Granted => ItemQuantity.Join(m_Granted);

    /// <inheritdoc cref="ServerOptions.NewId"/>
    public string NewId() => server.Options.NewId();

    /// <summary>
    /// What a feature keeps for the player. Just change it: what has changed is saved at the end of the turn. Before
    /// anything was saved it is as its class makes it.
    /// </summary>
    public T State<T>() where T : class, new() => playerId != ""
        ? StateOf<T>(playerId)
        : throw new InvalidOperationException("This call comes before the login: it has no player.");

    /// <summary>What a feature keeps for all players together.</summary>
    public T SharedState<T>() where T : class, new() => StateOf<T>("");

    /// <summary>The same for another player.</summary>
    public T StateOf<T>(string player) where T : class, new()
    {
        if (m_States.TryGetValue((player, typeof(T)), out var known))
            return (T)known.State;
        var text = server.Store.FindState(player, server.Features.NameOf(typeof(T)));
        var state = text is null ? new T() : JsonSerializer.Deserialize<T>(text, JsonFormat.Saved)!;
        m_States.Add((player, typeof(T)), (state, text ?? Write(state)));
        return state;
    }

    /// <summary>Saves what belongs to all players together at once, whatever becomes of this call.</summary>
    public void SaveNow<T>() where T : class, new()
    {
        var (state, name) = (SharedState<T>(), server.Features.NameOf(typeof(T)));
        var text = Write(state);
        server.Store.Save([new SavedState("", name, text)], session: null);
        m_States[("", typeof(T))] = (state, text);
    }

    /// <summary>Takes all of it from the player's belongings.</summary>
    /// <exception cref="RefusedException">He has too little.</exception>
    public void Pay(params IEnumerable<ItemQuantity> costs) => Inventory.Pay(this, costs);

    /// <summary>Gives items of any type, each as the feature that knows the type does it.</summary>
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

    /// <summary>Whether the item is open to the player, and he has use for it.</summary>
    public bool CanOffer(ItemQuantity item) => server.Features.CanOffer(this, item);

    /// <summary>Calls all listeners to such news before it returns.</summary>
    public void Tell(object news) => server.Features.Tell(this, news);

    /// <summary>Removes all that is saved of the player, together with the other changes of this turn.</summary>
    public void ForgetPlayer() => IsPlayerForgotten = true;

    /// <summary>All that features add to a part of an answer.</summary>
    public JsonObject Describe(AnswerPart part)
    {
        var members = new JsonObject();
        foreach (var addition in server.Features.AdditionsTo(part, this))
            JsonMerge.Add(members, JsonFormat.ToObject(addition));
        return members;
    }

    /// <summary>The record of somebody else, as he would get it now. It changes nothing for him.</summary>
    public JsonObject DescribePlayer(string player) =>
        new Turn(server, player, sessionId: "", callId).Describe(AnswerPart.Player);

    /// <summary>For what must not happen unless the changes of this turn are saved.</summary>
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
