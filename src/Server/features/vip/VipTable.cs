using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <param name="VipLevels">In the order in which they are played.</param>
internal sealed record VipTable(VipTable.Pillar[] VipLevels, VipTable.Range VipRange)
{
    public int IndexOf(LevelPath level) => Array.FindIndex(VipLevels, pillar => pillar.Server.Level == level);

    /// <param name="LevelModifier">How much of the level's own goal is asked for, in percent.</param>
    internal sealed record Pillar(int Id, int LevelModifier, Place Server);

    internal sealed record Place([property: JsonPropertyName("level")] string Name)
    {
        [JsonIgnore]
        public LevelPath Level { get; } = LevelPath.Parse(Name);
    }

    /// <summary>For whom the table is laid: who has come to the first of these levels, and not beyond the last.</summary>
    internal sealed record Range(LevelPath First, LevelPath Last);
}
