using System.Reflection;

namespace Marrowick.Game;

/// <summary>Assistance for a struggling player in one level.</summary>
public sealed class DynamicDifficultyConfig(DictParser parser) : ICloneable
{
    public static readonly Func<DictParser, DynamicDifficultyConfig> Parse = parser => new(parser);

    public bool dynamicDifficultyEnabled = parser.GetBool("dynamicDifficultyEnabled");
    public bool casualPlayer = parser.GetBool("casualPlayer");
    public bool lapsedPlayerDynamicDifficultyEnabled = parser.GetBool("lapsedPlayerDynamicDifficultyEnabled");
    public bool lapsedPlayer = parser.GetBool("lapsedPlayer");
    public bool singleLevelCasualDynamicDifficultyEnabled = parser.GetBool("singleLevelCasualDynamicDifficultyEnabled");
    public bool singleLevelCasualPlayer = parser.GetBool("singleLevelCasualPlayer");
    public bool superCasualDynamicDifficultyEnabled = parser.GetBool("superCasualDynamicDifficultyEnabled");
    public bool superCasualPlayer = parser.GetBool("superCasualPlayer");

    /// <summary>Slows down the level's clock while assistance is active.</summary>
    public float levelTimerMultiplier = parser.GetFloat("levelTimerMultiplier");

    /// <summary>Replaces the configured threshold while assistance is active.</summary>
    public int frenzyPointsThreshold = parser.GetInt("frenzyPointsThreshold");

    public object Clone() => MemberwiseClone();

    /// <summary>True if any kind of assistance is enabled and any reason for it applies.</summary>
    public bool ShouldProvideCasualAssistance() =>
        (dynamicDifficultyEnabled
            || lapsedPlayerDynamicDifficultyEnabled
            || singleLevelCasualDynamicDifficultyEnabled
            || superCasualDynamicDifficultyEnabled)
        && (casualPlayer || lapsedPlayer || singleLevelCasualPlayer || superCasualPlayer);

    /// <summary>Returns one line per field.</summary>
    public string GetPropertiesAsFormattedString() =>
        string.Concat(GetType().GetFields(BindingFlags.Instance | BindingFlags.Public)
            .Select(field => $"{field.Name}: {field.GetValue(this)}{Environment.NewLine}"));
}
