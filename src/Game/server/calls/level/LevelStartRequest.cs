namespace Marrowick.Game;

/// <summary>Begins a level: the server takes the energy and the boosts, and answers who comes.</summary>
/// <param name="replay">The player tries the level that he has just played once more.</param>
public sealed class LevelStartRequest(
    LevelPath level, IEnumerable<int>? consumeBoosts, LTEventInstance? ltEventInstance, bool replay,
    SuccessHandler? onSuccess, FailureHandler? onFailure)
    : ALevelRequest(
        "game/venue/level/start",
        typeof(LevelStartResponse),
        level,
        ltEventInstance,
        new()
        {
            ["maxRoroDedivParties"] = -1,
            ["consumeBoosts"] = consumeBoosts?.ToArray() ?? [],
            ["replay"] = replay,
        },
        onSuccess,
        onFailure);
