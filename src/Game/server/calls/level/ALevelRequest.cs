/*
 * Assembles the parameters that level requests have in common and lets subclasses add theirs
 * through ownParams. Listeners of OnInitParams run last, so they can see and replace the values
 * set here.
 */
namespace Marrowick.Game;

/// <summary>Request about a level that is about to start.</summary>
public abstract partial class ALevelRequest : HttpRequest
{
    protected ALevelRequest(
        string path, Type responseType, LevelPath level, LTEventInstance? ltEventInstance,
        Dictionary<string, object?> ownParams, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(HttpMethod.kPost, path, false, onSuccess, onFailure, responseType)
    {
        LevelPath = level;
        LTEventInstance = ltEventInstance;
        RequestParams["level"] = level.ToDict();
        // Own values can overwrite "level", but "episodeMode", and "eventId" for an event level,
        // are written afterwards and win.
        foreach (var (key, value) in ownParams)
            RequestParams[key] = value;
        // For a level outside of events, no "eventId" is added here.
        if (ltEventInstance is not null)
            RequestParams["eventId"] = ltEventInstance.instanceId;
        RequestParams["episodeMode"] = EpisodeLevelUtils.IsInActiveEpisode(level);
        InvokeUtils.ProtectedInvoke(OnInitParamsListeners, RequestParams);
    }

    /// <summary>Raised once the parameters are set, so that listeners can add their own.</summary>
    [PerGame]
    public static partial event Action<Dictionary<string, object?>> OnInitParams;

    public LevelPath LevelPath { get; }

    public LTEventInstance? LTEventInstance { get; }
}
