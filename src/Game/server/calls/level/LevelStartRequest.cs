namespace Marrowick.Game;

/// <summary>Starts a level. The server deducts energy and boosts and returns the parties.</summary>
/// <param name="replay">Whether the player repeats the level just played.</param>
/// <param name="maxRoroDedivParties">Maximum number of parties in the developers' level generator, or -1.</param>
public sealed class LevelStartRequest(
    LevelPath level, IEnumerable<int>? consumeBoosts, LTEventInstance? ltEventInstance, bool replay,
    SuccessHandler? onSuccess, FailureHandler? onFailure, string path = LevelStartRequest.DefaultPath,
    int maxRoroDedivParties = -1)
    : ALevelRequest(
        path,
        typeof(LevelStartResponse),
        level,
        ltEventInstance,
        new()
        {
            ["maxRoroDedivParties"] = maxRoroDedivParties,
            ["consumeBoosts"] = consumeBoosts?.ToArray() ?? [],
            ["replay"] = replay,
        },
        onSuccess,
        onFailure)
{
    public const string DefaultPath = "game/venue/level/start";
    public const string RorodedivPath = "game/rorodediv/level/start";

    public bool IsRorodedivStartRequest => Path.EndsWith(RorodedivPath, StringComparison.Ordinal);
}
