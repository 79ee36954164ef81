namespace Marrowick.Game;

/// <summary>Brings the parts of the town around the camera.</summary>
public sealed class MapStreamingManager : SingletonBehaviour<MapStreamingManager>
{
    public MapItemVisibilityIndex? mapItemVisibilityIndex;

    /// <summary>Of what the camera sees, 0 to 1. The town is in one piece so far.</summary>
    public float CalculatePercentLoaded() => 1;

    /// <summary>Calls at once when everything is there.</summary>
    public void AddInitialLoadCompleteCallback(Action onComplete) => InvokeUtils.ProtectedInvoke(onComplete);
}
