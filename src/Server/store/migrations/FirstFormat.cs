/*
 * Converts a save older than version 3 into the states table, with one row for each player and
 * feature. Migrations uses IsIntact to check such a save and Replace as its first step. Both
 * decode records through Read, and Replace relies on the check having passed, since it takes each
 * player record as not null. The old tables are dropped only after their rows have been saved as
 * states.
 */
using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Marrowick.Server;

/// <summary>Reads saves of the first versions: one record for each player and each recent shift.</summary>
internal static class FirstFormat
{
    private const byte Mark = (byte)'#';
    private const int PrefixLength = 1 + SHA256.HashSizeInBytes;

    public static bool IsIntact(Database database)
    {
        // A missing table is skipped, and a table without rows passes, because All and TrueForAll
        // are true when there is nothing to test.
        var tables = database.FindAll("SELECT name FROM sqlite_schema WHERE type = 'table'").ConvertAll(row => row[0]);
        // The first start may have been interrupted before all tables were created.
        return new[] { "players", "plays" }.Where(tables.Contains).All(table =>
            database.FindAll($"SELECT record FROM {table}").TrueForAll(row => Read(row[0]) is not null));
    }

    /// <summary>Splits the records into the states of features. Does nothing for new saves.</summary>
    public static void Replace(Database database)
    {
        // Creating the old tables where they are missing lets the queries and drops below run on a
        // new save too. The loop then finds no rows.
        database.Run("CREATE TABLE IF NOT EXISTS players (id TEXT PRIMARY KEY, record BLOB) STRICT");
        database.Run(
            "CREATE TABLE IF NOT EXISTS plays (number INTEGER PRIMARY KEY, id TEXT, player TEXT, record BLOB) STRICT");
        database.Run(
            """
            CREATE TABLE IF NOT EXISTS sessions
                (id TEXT PRIMARY KEY, player TEXT UNIQUE, sequence INTEGER, call TEXT, answer BLOB) STRICT
            """);
        database.Run(
            """
            CREATE TABLE states
                (player TEXT, feature TEXT, state TEXT, checksum BLOB, PRIMARY KEY (player, feature)) STRICT
            """);
        var store = new PlayerStore(database);
        foreach (var row in database.FindAll("SELECT id, record FROM players"))
        {
            var (id, player) = ((string)row[0], Read(row[1])!);
            var plays = database.FindAll("SELECT record FROM plays WHERE player = @0 ORDER BY number", id)
                .Select(play => Read(play[0]));
            // A JsonNode can have only one parent, so values still attached to the player's record
            // are cloned. The plays are roots of their own and go in as they are.
            Save("player", new JsonObject { ["createdAt"] = player["createdAt"]!.DeepClone() });
            Save("inventory", new JsonObject { ["items"] = player["inventory"]!.DeepClone() });
            Save("energy", new JsonObject { ["balance"] = player["energy"]!.DeepClone() });
            Save("levels", new JsonObject
            {
                ["progress"] = ReadProgress(player),
                ["plays"] = new JsonArray([.. plays]),
            });

            void Save(string feature, JsonObject state) =>
                store.Save(new SavedState(id, feature, state.ToJsonString(JsonFormat.Saved)));
        }
        database.Run("DROP TABLE players");
        database.Run("DROP TABLE plays");
    }

    /// <summary>
    /// Flattens the tree to one entry for each level, so two chapters of three levels give six.
    /// Each entry carries the ids of its venue and chapter, because its position no longer tells
    /// them.
    /// </summary>
    private static JsonArray ReadProgress(JsonObject player) =>
    [
        .. from venue in player["venues"]!.AsArray()
        from chapter in venue["chapters"]!.AsArray()
        from level in chapter["levels"]!.AsArray()
        select new JsonObject
        {
            ["level"] = new JsonObject
            {
                ["venueId"] = venue["id"]!.DeepClone(),
                ["chapterId"] = chapter["id"]!.DeepClone(),
                ["levelId"] = level["id"]!.DeepClone(),
            },
            ["stars"] = level["winConditionsMet"]!.DeepClone(),
            ["attempts"] = level["attempts"]!.DeepClone(),
            ["highScore"] = level["highScore"]!.DeepClone(),
        },
    ];

    /// <summary>Returns null if the checksum does not match. The oldest records have none.</summary>
    private static JsonObject? Read(object record)
    {
        var text = (byte[])record;
        if (text is not [(byte)'{', ..])
        {
            // The length is tested first, so that the slices stay in range. A body of 20 bytes
            // makes a record of 53: the mark, 32 bytes of hash, and the body from index 33. An
            // empty record is refused here as well.
            if (text.Length <= PrefixLength || text[0] != Mark
                || !text.AsSpan(1, SHA256.HashSizeInBytes).SequenceEqual(SHA256.HashData(text.AsSpan(PrefixLength))))
                return null;
            text = text[PrefixLength..];
        }
        try
        {
            // Valid JSON that is not an object, such as an array, also gives null.
            return JsonNode.Parse(text) as JsonObject;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
