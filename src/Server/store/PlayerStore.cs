using System.Text.Json;

namespace Marrowick.Server;

/// <summary>The save: one row for each feature of each player, and the players' sessions.</summary>
internal sealed class PlayerStore(Database database) : IDisposable
{
    private const string AllStates = "SELECT player, feature, state, checksum FROM states";
    private const string AllSessions = "SELECT id, player, sequence, call, answer FROM sessions";

    /// <summary>Shared row with the ids of <see cref="Forgotten"/>.</summary>
    private const string ForgottenRow = "forgotten";

    /// <summary>Raised when a player was deleted here, but not in the copies yet.</summary>
    public event Action? PlayerForgotten;

    /// <summary>Ids of deleted players that copies may still contain.</summary>
    public string[] Forgotten => FindState("", ForgottenRow) is { } text ? JsonSerializer.Deserialize<string[]>(text)! : [];

    /// <summary>Verifies the checksums of all states.</summary>
    public static bool IsIntact(Database database) =>
        database.FindAll(AllStates).TrueForAll(row => Read(row) is not null)
        && database.FindAll($"{AllSessions} LIMIT 1").Count <= 1;

    public void Dispose() => database.Dispose();

    /// <summary>Returns the JSON, or null when the feature has not saved anything yet.</summary>
    /// <exception cref="InvalidDataException">The checksum does not match.</exception>
    public string? FindState(string playerId, string feature) =>
        database.Find($"{AllStates} WHERE player = @0 AND feature = @1", playerId, feature) is { } row
            ? Read(row)?.Text ?? throw new InvalidDataException($"The saved state {feature} is damaged.")
            : null;

    public Session? FindSession(string id) =>
        database.Find($"{AllSessions} WHERE id = @0", id)
            is [string found, string player, long sequence, string call, byte[] answer]
                ? new Session(found, player, (int)sequence, call, answer)
                : null;

    /// <summary>
    /// Saves everything in one transaction. Each player has one session, so a new one replaces the old.
    /// </summary>
    /// <param name="forgotten">Id of a player to delete completely.</param>
    public void Save(IReadOnlyCollection<SavedState> states, Session? session, string? forgotten = null)
    {
        if (states.Count == 0 && session is null && forgotten is null)
            return;
        database.Change(() =>
        {
            if (forgotten is not null)
            {
                database.Run("DELETE FROM states WHERE player = @0", forgotten);
                database.Run("DELETE FROM sessions WHERE player = @0", forgotten);
                Save(new SavedState("", ForgottenRow, JsonSerializer.Serialize(Forgotten.Append(forgotten))));
            }
            foreach (var state in states)
                Save(state);
            if (session is not null)
            {
                database.Run(
                    "INSERT OR REPLACE INTO sessions VALUES (@0, @1, @2, @3, @4)",
                    session.Id, session.PlayerId, session.Sequence, session.Call, session.Answer);
            }
        });
        if (forgotten is not null)
            PlayerForgotten?.Invoke();
    }

    /// <summary>Removes players from <see cref="Forgotten"/> after they were deleted from the copies.</summary>
    public void ConfirmForgotten(string[] players) => database.Change(() =>
        Save(new SavedState("", ForgottenRow, JsonSerializer.Serialize(Forgotten.Except(players)))));

    /// <summary>Call only within a transaction.</summary>
    public void Save(SavedState state) => database.Run(
        "INSERT OR REPLACE INTO states VALUES (@0, @1, @2, @3)",
        state.PlayerId, state.Feature, state.Text, Checksum.Of(state));

    private static SavedState? Read(object[] row) =>
        row is [string player, string feature, string text, byte[] checksum]
        && new SavedState(player, feature, text) is var state && Checksum.Of(state).AsSpan().SequenceEqual(checksum)
            ? state
            : null;
}
