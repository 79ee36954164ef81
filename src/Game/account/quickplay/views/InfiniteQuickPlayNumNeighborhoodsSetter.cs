namespace Marrowick.Game;

/// <summary>Tells the counters of stars how many parts of town they show.</summary>
public sealed class InfiniteQuickPlayNumNeighborhoodsSetter : AInfiniteQuickPlayCacheObserver
{
    protected override void UpdateByStatus(InfiniteQuickPlayStatus status) =>
        NeighborhoodStarController.Instance.NumNeighborhoods =
            CacheOrSingleton.ClampNumNeighborhoods(StaticConfigController.Instance.GetNumNeighborhoods());
}
