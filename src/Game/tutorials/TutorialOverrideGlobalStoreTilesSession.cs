namespace Marrowick.Game;

/// <summary>A tile that a tutorial puts in the place of the store's own. No tutorial does yet.</summary>
[Unbuilt("tutorials")]
public readonly struct TutorialOverrideGlobalStoreTilesSession
{
    public GlobalStoreTile Replace(GlobalStoreTile tile) => tile;
}
