/*
 * Checks three components that switch objects on and off as scenes gain or lose the top place. The
 * lower scene holds the affected objects and the rules, the upper one a cover that hides the lower
 * scene's roots while it is active. Active lists the lower scene's active roots in order, so each
 * step compares the whole state.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class SceneFocusTests : GameTest
{
    [Fact]
    public void Things_come_and_go_with_the_scene_that_is_on_top()
    {
        SceneObject activated = SceneObject.Draft("Activated"), enabled = SceneObject.Draft("Enabled");
        SceneObject kept = SceneObject.Draft("Kept"), idle = SceneObject.Draft("Idle");
        idle.IsActive = false;
        var rules = SceneObject.Draft("Rules");
        // The null entry must be skipped without harm, as must the unknown scene name given to the
        // cover below.
        rules.AddComponent<TopSceneActivator>().m_AffectedGameObjects = [activated, null];
        rules.AddComponent<SceneFocusedEnabler>().m_EnableDisableTargets = [enabled];
        var keeper = rules.AddComponent<TopSceneActivator>();
        (keeper.m_AffectedGameObjects, keeper.DeactivateWhenNotTopScene) = ([kept], false);
        var below = Load(new Engine.Tests.TestScene("Below", () => [activated, enabled, kept, idle, rules]));
        Assert.Equal("Activated Enabled Kept Rules", Active());

        var above = Load(
            new Engine.Tests.TestScene("Above", static () =>
            {
                var cover = SceneObject.Draft("Cover");
                cover.AddComponent<DeactivateScenesRootGameObjects>().m_ScenesToDisable = ["Below", "Nowhere"];
                cover.IsActive = false;
                return [cover];
            }),
            SceneLoadMode.Additive);
        Host.Scenes.Active = above;
        Assert.Equal("Kept Rules", Active());

        above.Roots[0].IsActive = true;
        Assert.Equal("", Active());
        above.Roots[0].IsActive = false;
        // Only what the cover itself had switched off comes back: Activated and Enabled still wait
        // for focus, and Idle was inactive before.
        Assert.Equal("Kept Rules", Active());
        Host.Scenes.Active = below;
        Assert.Equal("Activated Enabled Kept Rules", Active());

        string Active() => string.Join(' ', below.Roots.Where(static root => root.IsActive).Select(static r => r.Name));
    }
}
