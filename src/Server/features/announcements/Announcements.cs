/*
 * Joins the cards of the rules with the calendar: a card is shown if its location matches, its
 * unlock is reached and its next run starts soon enough. Id and dates come from that run.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Announces events that begin within a day. The game itself lists those that run.</summary>
internal static class Announcements
{
    /// <summary>
    /// The limit is inclusive: a run starting in exactly 24 hours is listed, one in 25 hours is
    /// not.
    /// </summary>
    [Call("game/announcements")]
    public static Answer Show(Turn turn, Request request) => new(
    [
        .. from card in turn.Rules.Get<AnnouncementTable>().Announcements
           where card.Server.Location == request.Location && Inventory.HasUnlocked(turn, card.Server.Unlock)
           let run = Calendar.NextRun(card.Server.Run, turn.Now)
           where run.Start <= turn.Now + Calendar.MillisecondsPerDay
           select new Card(run.Id, run.Start, run.End) { Looks = card.Looks },
    ]);

    internal sealed record Request(string Location);

    internal sealed record Answer([property: JsonPropertyName("announcements")] Card[] Cards);

    /// <param name="StartDate">Unix milliseconds, like the end.</param>
    internal sealed record Card(int Id, long StartDate, long EndDate)
    {
        /// <summary>
        /// Written as properties of the card itself, not as a nested object.
        /// </summary>
        [JsonExtensionData]
        public IDictionary<string, JsonElement>? Looks { get; init; }
    }
}
