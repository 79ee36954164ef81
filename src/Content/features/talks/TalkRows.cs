/*
 * Turns the rows of "talks" into rows of "conversations", merged with those already there. Fill
 * passes each row to Expand, which makes a speaker for each member of the cast and a piece for
 * each line; MakePiece splits a line into acts, Read checks them, and Movements writes their
 * chains of animations. The position of a name in the cast links it all: it is the speaker's slot
 * and the index that the pieces refer to.
 */
using System.Text.Json.Nodes;

namespace Marrowick.Content;

/// <summary>
/// Converts conversations from the writers' table "talks" to the game's format. A row lists the cast, and for each line
/// its speaker and the movements of the others. A conversation named like a quest announces that quest with its last
/// line.
/// </summary>
internal static class TalkRows
{
    private const string NoSound = "0";

    /// <summary>Names of the cast by character id; Nell has none.</summary>
    private static readonly string[] s_Cast =
        ["nell", "odette", "milo", "victor", "vera", "finn", "pia", "bruno", "mabel", "juno", "otis", "admiral"];

    public static void Fill(Configuration tables)
    {
        if (tables.Tables["talks"] is not JsonArray talks)
            return;
        // A JsonNode can have only one parent, so the rows are cloned before they go into a new
        // array.
        var conversations = tables.RowsOf("conversations").Select(row => row!.DeepClone()).ToList();
        foreach (var talk in talks.OfType<JsonObject>())
        {
            try
            {
                var conversation = Expand(talk);
                var own = tables.RowsOf("quests").FirstOrDefault(
                    quest => (string?)quest!["lookup"] == (string?)talk["name"]);
                // The quest's id replaces any that the last line gave itself as "quest". A
                // matching talk without lines fails here, and the handler below names it.
                if (own is not null)
                    conversation["pieces"]!.AsArray()[^1]!["toasterNewQuestId"] = (int)own["id"]!;
                conversations.Add(conversation);
            }
            catch (Exception fault)
            {
                throw new InvalidDataException($"{tables.FileOf(talk)}, {talk["name"]}: {fault.Message}", fault);
            }
        }
        // The tables change only now, after all talks have been converted, so a fault in one talk
        // leaves them as they were.
        tables.Tables.Remove("talks");
        tables.Tables["conversations"] = new JsonArray([.. conversations.OrderBy(Configuration.NumberOf)]);
    }

    /// <summary>
    /// Text ids count the lines from 1: the second line of a talk named x gets talk:x:2.
    /// </summary>
    private static JsonObject Expand(JsonObject talk)
    {
        var name = (string)talk["name"]!;
        var cast = talk["cast"]!.AsArray().Select(member => (string)member!).ToArray();
        var lines = talk["lines"]!.AsArray();
        return new JsonObject
        {
            ["id"] = (int)talk["id"]!,
            ["name"] = name,
            ["assets"] = new JsonArray(),
            ["speakers"] = new JsonArray([.. cast.Select(MakeSpeaker)]),
            ["pieces"] = new JsonArray(
                [.. lines.Select((line, i) => MakePiece(line!, $"talk:{name}:{i + 1}", cast))]),
        };
    }

    /// <summary>
    /// The index in s_Cast is the character id, and place is the index in this talk's cast: vera as
    /// the second member gets characterId 4 and speakerSlotIndex 1.
    /// </summary>
    private static JsonObject MakeSpeaker(string member, int place)
    {
        var id = Array.IndexOf(s_Cast, member);
        return id < 0 ? throw new InvalidDataException($"nobody is called {member}") : new JsonObject
        {
            ["characterId"] = id, ["speakerSlotIndex"] = place, ["startAnimation"] = TalkMovements.Listen,
            ["assets"] = new JsonArray(),
        };
    }

    /// <param name="line">Text, or a row with that text as "says" and other events.</param>
    private static JsonObject MakePiece(JsonNode line, string textId, string[] cast)
    {
        var more = line as JsonObject;
        var says = (string)(more?["says"] ?? line)!;
        // The text holds acts, not the words spoken, which go by textId. The first act is the
        // speaker's: with the cast vera and nell, "nell, vera" makes nell at place 1 speak while
        // vera only moves.
        var acts = says.Split(',', StringSplitOptions.TrimEntries).Select(act => Read(act, cast)).ToArray();
        return new JsonObject
        {
            ["locIdText"] = textId,
            ["speakerIndex"] = acts[0].Place,
            ["animations"] = new JsonArray(
            [
                .. acts.Select((act, i) => new JsonObject
                {
                    ["speakerIndex"] = act.Place, ["animation"] = Movements(act.Movement, talks: i == 0),
                }),
            ]),
            ["oneShotSfxPath"] = (string?)more?["sound"] ?? NoSound,
            ["loopingSfxPath"] = (string?)more?["loop"] ?? NoSound,
            ["toasterNewQuestId"] = (int?)more?["quest"] ?? 0,
        };
    }

    /// <summary>
    /// An act is a name and, after a blank, a movement; a name alone gets TalkMovements.Talk. An
    /// empty act, as after a trailing comma, has an empty name and is refused.
    /// </summary>
    private static (int Place, string Movement) Read(string act, string[] cast)
    {
        var words = act.Split(' ');
        var place = Array.IndexOf(cast, words[0]);
        var movement = words.ElementAtOrDefault(1) ?? TalkMovements.Talk;
        if (place < 0)
            throw new InvalidDataException($"{words[0]} takes no part");
        if (!Array.Exists(TalkMovements.All, known => known.Name == movement))
            throw new InvalidDataException($"nobody can {movement}");
        return (place, movement);
    }

    /// <summary>Plays the movement once, then talks for a while, then idles.</summary>
    private static string Movements(string movement, bool talks)
    {
        var (talk, listen) = TalkMovements.After(movement);
        // Distinct below drops a step that repeats an earlier one, so a speaker whose movement
        // equals talk gets two steps, not three.
        string[] all = talks ? [movement, talk, listen] : [movement, listen];
        return string.Join(';', all.Distinct());
    }
}
