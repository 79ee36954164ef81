/*
 * Tests helpers for scene objects: switching a whole list on and off, keeping one object per name,
 * and views that carry a manager. A destroyed object compares equal to null after a step, and the
 * singleton test relies on this to see which one survived.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class SceneNodeViewTests : GameTest
{
    [Fact]
    public void Objects_are_hidden_and_come_back_as_they_were()
    {
        // The list mixes an active, an inactive, a missing and a merely drafted object, as the
        // helpers have to cope with gaps.
        SceneObject?[] objects =
            [SceneObject.Create("shown"), SceneObject.Create("hidden"), null, SceneObject.Draft("template")];
        objects[1]!.IsActive = false;
        var before = SceneNodeView.GetEachActive(objects)!;
        Assert.True(SceneNodeView.SetActive(objects, false));
        // The result tells whether anything changed, so a second call with the same value returns
        // false.
        Assert.False(SceneNodeView.SetActive(objects, false));
        SceneNodeView.SetEachActive(objects, before);
        // A null entry reads as false and is passed over when the states are put back.
        Assert.Equal([true, false, false, true], SceneNodeView.GetEachActive(objects)!);
    }

    [Fact]
    public void Of_several_objects_with_one_name_the_first_stays_and_makes_room_when_it_ends()
    {
        var first = Make();
        var second = Make();
        Step();
        Assert.True(first != null && second == null);
        first.Destroy();
        Step();
        // The name is free again once the first has ended, so this one stays.
        var third = Make();
        Step();
        Assert.True(third != null);
    }

    [Fact]
    public void A_scene_can_bring_a_manager_along()
    {
        var draft = SceneObject.Draft("view");
        draft.AddComponent<LampView>().m_Controller = new Lamp { Brightness = 7 };
        // The copy brings the lamp of the draft along, and that lamp becomes the shared instance
        // with its brightness of 7.
        draft.Copy();
        Assert.Equal(7, Lamp.Instance.Brightness);
        // A view without a controller of its own gets the shared one.
        Assert.Same(Lamp.Instance, SceneObject.Create("other").AddComponent<LampView>().Controller);
    }

    private static SceneObject Make()
    {
        var made = SceneObject.Create("Clock");
        made.AddComponent<SingletonByName>();
        return made;
    }

    public sealed class Lamp : ASingleton<Lamp>
    {
        public int Brightness;
    }

    public sealed class LampView : ASingletonView<Lamp>;
}
