using System.Text.Json;
using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Windows that the server makes the game show: messages, quizzes and surveys.</summary>
internal sealed record ModalTable(ModalTable.Row[] SystemModals)
{
    internal sealed record Row(int Id, [property: JsonPropertyName("server")] Terms Terms)
    {
        public Question[] Questions { get; init; } = [];

        /// <summary>Texts, pictures and links, passed on to the game.</summary>
        [JsonExtensionData]
        public IDictionary<string, JsonElement>? Looks { get; init; }
    }

    internal sealed record Question(int Id, string LocIdText, Option[] Answers);

    internal sealed record Option(int Id, string LocIdText, bool Correct = false);

    /// <param name="After">Level that has to be passed; null for windows that a feature sends.</param>
    /// <param name="ForReturning">Only for players whose save is older than these windows.</param>
    /// <param name="RewardId">Reward for answering all questions.</param>
    /// <param name="Days">Days after the login until it expires; 0 for never.</param>
    internal sealed record Terms(
        LevelPath? After = null, bool ForReturning = false, int RewardId = 0, int Days = 0);
}
