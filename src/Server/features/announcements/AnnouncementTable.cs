using System.Text.Json;
using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Cards that tell of what is on.</summary>
internal sealed record AnnouncementTable(AnnouncementTable.Card[] Announcements)
{
    /// <param name="Id">Replaced by that of the run.</param>
    internal sealed record Card(int Id, Terms Server)
    {
        /// <summary>Words, pictures and the link, which are for the game alone.</summary>
        [JsonExtensionData]
        public IDictionary<string, JsonElement>? Looks { get; init; }
    }

    /// <param name="Unlock">The feature that opens it, in the table of feature unlocks.</param>
    internal sealed record Terms(
        string Location,
        [property: JsonConverter(typeof(JsonStringEnumConverter<RunKind>))] RunKind Run,
        int Unlock);
}
