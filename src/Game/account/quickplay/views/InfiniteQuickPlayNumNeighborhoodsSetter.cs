namespace Marrowick.Game;

/// <summary>Sets the number of town parts shown in the star counters.</summary>
public sealed class InfiniteQuickPlayNumNeighborhoodsSetter : AInfiniteQuickPlayCacheObserver
{
    protected override void UpdateByStatus(InfiniteQuickPlayStatus status) =>
        NeighborhoodStarController.Instance.NumNeighborhoods =
            CacheOrSingleton.ClampNumNeighborhoods(StaticConfigController.Instance.GetNumNeighborhoods());
}
