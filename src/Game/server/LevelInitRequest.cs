/*
 * Builds the POST request that asks about a level. The constructor fills in the parameters and
 * then hands the dictionary itself to the OnInitParams listeners, so their changes become part of
 * the request.
 */
namespace Marrowick.Game;

/// <summary>Asks what a level is about, before the player begins it.</summary>
public sealed class LevelInitRequest : HttpRequest
{
    public const string DefaultPath = "game/venue/level/init";

    public LevelInitRequest(
        LevelPath level, Level.LevelType levelType, LTEventInstance? ltEventInstance, SuccessHandler? onSuccess,
        FailureHandler? onFailure, string path = DefaultPath)
        : base(HttpMethod.kPost, path, false, onSuccess, onFailure, typeof(LevelInitResponse))
    {
        LevelPath = level;
        this.levelType = levelType;
        LTEventInstance = ltEventInstance;
        RequestParams["level"] = level.ToDict();
        // Without an event the key is left out, not sent as null.
        if (ltEventInstance is not null)
            RequestParams["eventId"] = ltEventInstance.instanceId;
        RequestParams["episodeMode"] = EpisodeLevelUtils.IsInActiveEpisode(level);
        // Comes last, so that listeners see the entries above and can replace them. They run
        // inside the constructor, before the caller has the request.
        InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().InitParams, RequestParams);
    }

    /// <summary>The parameters are there; others may add theirs.</summary>
    public static event Action<Dictionary<string, object?>> OnInitParams
    {
        add => GameState.Of<Listeners>().InitParams += value;
        remove => GameState.Of<Listeners>().InitParams -= value;
    }

    public LevelPath LevelPath { get; }

    public Level.LevelType levelType { get; }

    public LTEventInstance? LTEventInstance { get; }

    private sealed class Listeners
    {
        public Action<Dictionary<string, object?>>? InitParams;
    }
}
