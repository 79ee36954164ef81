namespace Marrowick.Game;

/// <summary>Through it the rest of the game reaches what stands in the town's scene.</summary>
public sealed class MapSceneManager : ASingleton<MapSceneManager>
{
    /// <summary>Null away from the town.</summary>
    public MapInput? mapInput { get; private set; }

    /// <summary>Holds fingers and what waits to be shown off the town, until the same source pops it.</summary>
    public static void PushDisable(MapQueuePauseSource mapQueuePauser)
    {
        if (MapContentQueue.InstanceExists)
            MapContentQueue.Instance!.Pause(mapQueuePauser);
        var input = Instance.mapInput;
        if (input != null)
            input.PushDisable();
    }

    public static void PopDisable(MapQueuePauseSource mapQueuePauser)
    {
        if (MapContentQueue.InstanceExists)
            MapContentQueue.Instance!.Unpause(mapQueuePauser);
        var input = Instance.mapInput;
        if (input != null)
            input.PopDisable();
    }

    public void RegisterMapInput(MapInput input)
    {
        mapInput = input;
        AskForModelUpdates();
    }

    public void UnregisterMapInput(MapInput input)
    {
        if (ReferenceEquals(mapInput, input))
            mapInput = null;
    }

    public bool GetIsMapInputDisabled() =>
        SceneManager.Instance.IsTransitioning
        || RewardManager.Instance.IsRequestBatchPending
        || mapInput != null && !mapInput.IsEnabled;

    /// <summary>Whenever the player comes to town.</summary>
    [Unbuilt("quests")]
    private static void AskForModelUpdates() => SuperHelperChefUtil.RefreshSuperHelperChefs();
}
