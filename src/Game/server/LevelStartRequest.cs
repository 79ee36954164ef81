namespace Marrowick.Game;

/// <summary>Begins a level: the server takes the energy and the boosts, and answers who comes.</summary>
public sealed class LevelStartRequest : HttpRequest
{
    /// <param name="replay">The player tries the level that he has just played once more.</param>
    public LevelStartRequest(
        LevelPath level, IEnumerable<int>? consumeBoosts, LTEventInstance? ltEventInstance, bool replay,
        SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(HttpMethod.kPost, "game/venue/level/start", false, onSuccess, onFailure, typeof(LevelStartResponse))
    {
        LevelPath = level;
        LTEventInstance = ltEventInstance;
        RequestParams["level"] = level.ToDict();
        RequestParams["maxRoroDedivParties"] = -1;
        RequestParams["consumeBoosts"] = consumeBoosts?.ToArray() ?? [];
        if (ltEventInstance is not null)
            RequestParams["eventId"] = ltEventInstance.instanceId;
        RequestParams["replay"] = replay;
        RequestParams["episodeMode"] = EpisodeLevelUtils.IsInActiveEpisode(level);
        InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().InitParams, RequestParams);
    }

    /// <summary>The parameters are there; others may add theirs.</summary>
    public static event Action<Dictionary<string, object?>> OnInitParams
    {
        add => GameState.Of<Listeners>().InitParams += value;
        remove => GameState.Of<Listeners>().InitParams -= value;
    }

    public LevelPath LevelPath { get; }

    public LTEventInstance? LTEventInstance { get; }

    private sealed class Listeners
    {
        public Action<Dictionary<string, object?>>? InitParams;
    }
}
