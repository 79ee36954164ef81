/*
 * Checks the components that make copies of template objects: all at once, one a frame, at random
 * places or on a button press. Each test adds its component to the holder, sets the templates and
 * only then calls Enter, which brings the holder to life. The results are read from the names of
 * the children.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class InstantiatorTests : GameTest
{
    private readonly SceneObject m_Holder = SceneObject.Draft("holder");
    private readonly SceneObject[] m_Templates = [SceneObject.Draft("a"), SceneObject.Draft("b"), SceneObject.Draft("c")];

    private IEnumerable<string> Names => m_Holder.Children.Select(child => child.Name);

    [Fact]
    public void Children_are_made_once_and_anew_after_they_were_taken_back()
    {
        var instantiator = m_Holder.AddComponent<OnEnablePrefabInstantiator>();
        // A missing template and the holder itself are passed over, but keep their places in
        // InstantiatedChildren as null.
        instantiator.m_ChildrenToInstantiate = [m_Templates[0], null, m_Holder, m_Templates[1]];
        m_Holder.Enter();
        // Being enabled again adds no second set of children.
        m_Holder.IsActive = false;
        m_Holder.IsActive = true;
        Assert.Equal(["a", "b"], Names);
        Assert.Equal([true, false, false, true], instantiator.InstantiatedChildren.Select(child => child != null));
        instantiator.Revert();
        // Possible only after Revert has taken the first copies back; two names mean that none of
        // those are left.
        instantiator.Apply();
        Step();
        Assert.Equal(["a", "b"], Names);
    }

    [Fact]
    public void A_heavy_screen_gets_one_child_a_frame_and_can_begin_again()
    {
        var instantiator = m_Holder.AddComponent<OnUpdatePrefabInstantiator>();
        instantiator.m_FrameScheduler.m_PrefabsScheduledByFrame = m_Templates;
        m_Holder.Enter();
        var counts = new List<int>();
        for (var i = 0; i < 5; i++)
        {
            Step();
            // Called in every round, but without effect while children are still due, so the count
            // goes on rising. The first frame makes none, and the next three make one each.
            instantiator.Restart();
            counts.Add(m_Holder.Children.Count);
        }
        // It is complete with the fifth, and only then restarts.
        Assert.Equal([0, 1, 2, 3, 0], counts);
        Step();
        Assert.Equal(["a"], Names);
        Step(5);
        Assert.Equal(["a", "b", "c"], Names);
        // It switches itself off once all the children are made.
        Assert.False(instantiator.IsEnabled);
    }

    [Fact]
    public void Chance_puts_each_copy_in_a_place_of_its_own()
    {
        var places = new[] { SceneObject.Draft("left", m_Holder), SceneObject.Draft("right", m_Holder) };
        var spawner = m_Holder.AddComponent<SpawnRandomPrefabs>();
        (spawner.m_Prefabs, spawner.m_Locations) = ([.. m_Templates], [.. places]);
        m_Holder.Enter();
        Assert.All(places, place => Assert.Single(place.Children));
        // Three templates for two places: none is drawn twice, so the names differ whatever chance
        // decides.
        Assert.NotEqual(places[0].Children[0].Name, places[1].Children[0].Name);
    }

    [Fact]
    public void A_dialog_is_made_by_the_first_press_and_again_when_it_is_gone()
    {
        var button = m_Holder.AddComponent<PrefabDialogLaunchButton>();
        button.dialogPrefab = m_Templates[0];
        m_Holder.Enter();
        button.OnButtonClicked();
        var dialog = Host.Scenes.FindObject("a")!;
        // A dialog that is merely hidden is shown again by the next press; a new one is made only
        // after it was destroyed.
        dialog.IsActive = false;
        button.OnButtonClicked();
        Assert.True(dialog.IsActive);
        dialog.DestroyNow();
        button.OnButtonClicked();
        Assert.NotNull(Host.Scenes.FindObject("a"));
    }
}
