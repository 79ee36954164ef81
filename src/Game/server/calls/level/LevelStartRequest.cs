namespace Marrowick.Game;

/// <summary>Begins a level: the server takes the energy and the boosts, and answers who comes.</summary>
/// <param name="replay">The player tries the level that he has just played once more.</param>
/// <param name="maxRoroDedivParties">For the show-maker: so many parties at most; -1 for as many as come.</param>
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
