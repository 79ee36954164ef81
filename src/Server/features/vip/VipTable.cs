using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <param name="VipLevels">Levels in order of play.</param>
internal sealed record VipTable(VipTable.Pillar[] VipLevels, VipTable.Range VipRange)
{
    public int IndexOf(LevelPath level) => Array.FindIndex(VipLevels, pillar => pillar.Server.Level == level);

    /// <param name="LevelModifier">Target as a percentage of the level's own goal.</param>
    internal sealed record Pillar(int Id, int LevelModifier, Place Server);

    internal sealed record Place([property: JsonPropertyName("level")] string Name)
    {
        [JsonIgnore]
        public LevelPath Level { get; } = LevelPath.Parse(Name);
    }

    /// <summary>Levels between which the story's progress must lie for the event to be shown.</summary>
    internal sealed record Range(LevelPath First, LevelPath Last);
}
