using System.Reflection;

namespace Marrowick.Game;

/// <summary>Help that the server grants a struggling player in one level.</summary>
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

    /// <summary>Stretches the level's time while help applies.</summary>
    public float levelTimerMultiplier = parser.GetFloat("levelTimerMultiplier");

    /// <summary>Takes the place of the configured threshold while help applies.</summary>
    public int frenzyPointsThreshold = parser.GetInt("frenzyPointsThreshold");

    public object Clone() => MemberwiseClone();

    /// <summary>Any help that is switched on counts with any reason for it.</summary>
    public bool ShouldProvideCasualAssistance() =>
        (dynamicDifficultyEnabled
            || lapsedPlayerDynamicDifficultyEnabled
            || singleLevelCasualDynamicDifficultyEnabled
            || superCasualDynamicDifficultyEnabled)
        && (casualPlayer || lapsedPlayer || singleLevelCasualPlayer || superCasualPlayer);

    /// <summary>One line for each field.</summary>
    public string GetPropertiesAsFormattedString() =>
        string.Concat(GetType().GetFields(BindingFlags.Instance | BindingFlags.Public)
            .Select(field => $"{field.Name}: {field.GetValue(this)}{Environment.NewLine}"));
}
