using System.Text.Json;
using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Cards that announce events.</summary>
internal sealed record AnnouncementTable(AnnouncementTable.Card[] Announcements)
{
    /// <param name="Id">Replaced by the id of the run.</param>
    internal sealed record Card(int Id, Terms Server)
    {
        /// <summary>Texts, pictures and link, passed on to the game.</summary>
        [JsonExtensionData]
        public IDictionary<string, JsonElement>? Looks { get; init; }
    }

    /// <param name="Unlock">Id of the feature unlock that it requires.</param>
    internal sealed record Terms(
        string Location,
        [property: JsonConverter(typeof(JsonStringEnumConverter<RunKind>))] RunKind Run,
        int Unlock);
}
