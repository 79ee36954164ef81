using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Starts the level when its overlay has gone. No level offers boosts yet, which would be shown in between.
/// </summary>
public sealed class ActivatePreselectedBoostSystem(Contexts contexts) : IInitializeSystem, ITearDownSystem
{
    public void Initialize()
    {
        contexts.game.isAutoDeliverSupplies = false;
        LevelStartOverlayContainer.OnEnded += StartLevel;
    }

    public void TearDown() => LevelStartOverlayContainer.OnEnded -= StartLevel;

    [Unbuilt("boosts")]
    private void StartLevel() => contexts.game.isLevelStarted = true;
}
