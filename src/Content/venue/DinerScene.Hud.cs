/*
 * Gives the scene its heads-up display and a root for the level's start overlay and pause
 * animation.
 */
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed partial class DinerScene
{
    private void AddHud()
    {
        m_Roots.Add(new LevelHud(kit, inGame, content.Bundle("bundle_venue_1_scene")).Make());
        var flow = Root("Level Flow");
        flow.AddComponent<LoadLevelStartOverlay>();
        flow.AddComponent<PausedLevelAnimatorView>();
    }
}
