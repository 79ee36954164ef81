/*
 * Adds the infiniteMode parameter to level and venue store requests while the quick play level is
 * selected or in progress. Status updates from the cache attach SetInfiniteMode to both request
 * types for that time and detach it afterwards. If a request does not fit the level, the level
 * selector ends quick play, and the resulting status update detaches the handler again.
 */
namespace Marrowick.Game;

/// <summary>Marks requests about the server's quick play level as such.</summary>
public sealed class InfiniteModeRequestParamSetter
{
    private const string kInfiniteModeKey = "infiniteMode";
    private const string kFiniteEventModeKey = "eventId";

    private readonly InfiniteQuickPlayCache m_Cache;
    private readonly InfiniteQuickPlayLevelSelector m_InfiniteLevelSelector;

    public InfiniteModeRequestParamSetter(
        InfiniteQuickPlayCache cache, InfiniteQuickPlayLevelSelector infiniteLevelSelector)
    {
        (m_Cache, m_InfiniteLevelSelector) = (cache, infiniteLevelSelector);
        // Subscribing calls the handler at once with the current status, so the fields must be
        // assigned before this line.
        m_Cache.OnStatusUpdated += ListenWhileSelectionInProgress;
    }

    public void ListenWhileSelectionInProgress(InfiniteQuickPlayStatus status)
    {
        // Removing first keeps repeated updates from attaching the handler twice, and it is also
        // the whole work once quick play has ended.
        RemoveRequestListeners();
        // Mock levels are unknown to the server.
        if (status.IsSelectionOrLevelInProgress() && !m_Cache.IsMockingServerResponseEnabled())
            AddRequestListeners();
    }

    /// <summary>Ends quick play when the request is about another level, and leaves it unmarked.</summary>
    public void SetInfiniteMode(Dictionary<string, object?> requestParams)
    {
        var status = m_Cache.GetStatus();
        if (!status.IsSelectionOrLevelInProgress())
            return;
        var path = status.levelOverride.currentLevelSelection.path;
        // An eventId key rules out quick play by its presence, even when the path is the same.
        if (requestParams.ContainsKey(kFiniteEventModeKey) || !path.EqualsRequestParams(requestParams))
            LogErrorAndDeselectInfiniteMode(path, requestParams);
        else
            requestParams[kInfiniteModeKey] = true;
    }

    public void AddRequestListeners()
    {
        ALevelRequest.OnInitParams += SetInfiniteMode;
        VenueStoreRequest.OnInitParams += SetInfiniteMode;
    }

    public void RemoveRequestListeners()
    {
        ALevelRequest.OnInitParams -= SetInfiniteMode;
        VenueStoreRequest.OnInitParams -= SetInfiniteMode;
    }

    public void RemoveAllListeners()
    {
        // Both steps are needed: with the status subscription left in place, the next update could
        // attach the request handlers again.
        RemoveRequestListeners();
        m_Cache.OnStatusUpdated -= ListenWhileSelectionInProgress;
    }

    public void LogErrorAndDeselectInfiniteMode(LevelPath infinitePath, Dictionary<string, object?> requestParams)
    {
        DebugUtils.LogError(
            "Did not expect infinite mode. Deselecting now. KQZ-35289",
            unrepeatedDetails: $"Infinite Path: {infinitePath} Request Params: {DataUtils.ToString(requestParams)}");
        m_InfiniteLevelSelector.DeselectInfiniteMode();
    }
}
