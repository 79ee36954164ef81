using System.Text.Json;
using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Windows that the server asks the game to show: messages, quizzes and surveys.</summary>
internal sealed record ModalTable(ModalTable.Row[] SystemModals)
{
    internal sealed record Row(int Id, [property: JsonPropertyName("server")] Terms Terms)
    {
        public Question[] Questions { get; init; } = [];

        /// <summary>Words, pictures and links, which are for the game alone.</summary>
        [JsonExtensionData]
        public IDictionary<string, JsonElement>? Looks { get; init; }
    }

    internal sealed record Question(int Id, string LocIdText, Option[] Answers);

    internal sealed record Option(int Id, string LocIdText, bool Correct = false);

    /// <param name="After">The level that has to be passed; none for those that a feature sends.</param>
    /// <param name="ForReturning">For those who have played before there were such windows, and for nobody else.</param>
    /// <param name="RewardId">For whoever answers all questions.</param>
    /// <param name="Days">It ends so many days after the login that brings it; 0 for never.</param>
    internal sealed record Terms(
        LevelPath? After = null, bool ForReturning = false, int RewardId = 0, int Days = 0);
}
