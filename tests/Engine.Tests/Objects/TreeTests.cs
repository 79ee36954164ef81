/*
 * Checks the tree of scene objects: moving them, refusing moves that cannot be, and searching.
 * Moves are judged by the hooks they set off at once, without a Step. Refused moves log an error,
 * which ExpectError must announce before the call, and leave the tree as it was. Searches are
 * compared through Names, which joins the names of the objects found in the order of the result.
 */
namespace Marrowick.Engine.Tests;

public class TreeTests : EngineTest
{
    [Fact]
    public void A_move_takes_effect_at_once()
    {
        var shown = SceneObject.Create("shown");
        var hidden = SceneObject.Create("hidden");
        hidden.IsActive = false;
        var moving = Recorder.Draft("moving");
        // Entering below an inactive object sets off no hook; Created and Enabled come with the
        // move to an active parent.
        moving.SceneObject.Enter(hidden);
        SceneObject.Create("other", shown);
        AssertRow("");

        moving.SceneObject.SetParent(shown);
        AssertRow("moving.Created moving.Enabled");
        Assert.Empty(hidden.Children);
        // The object other was there first, so the newcomer goes to the end.
        Assert.Equal(1, moving.SceneObject.SiblingIndex);
        moving.SceneObject.SiblingIndex = 0;
        Assert.Equal("moving other", string.Join(' ', shown.Children.Select(c => c.Name)));
        moving.SceneObject.SetParent(hidden);
        AssertRow("moving.Disabled");
    }

    [Fact]
    public void Impossible_moves_are_refused()
    {
        var top = SceneObject.Create("top");
        var low = SceneObject.Create("low", SceneObject.Create("middle", top));
        ExpectError("top cannot hang below itself");
        top.SetParent(low);
        ExpectError("do not both live in a scene");
        top.SetParent(SceneObject.Draft("draft"));
        ExpectError("lives in a scene already");
        low.Enter();
        var draft = SceneObject.Draft("knot");
        ExpectError("knot cannot hang below itself");
        // Here the parent is itself a draft below the object that enters, so the circle must be
        // noticed before the entry.
        draft.Enter(SceneObject.Draft("below", draft));
        // None of the refused calls may have changed anything.
        Assert.Null(top.Parent);
        Assert.Equal("top/middle/low", low.Path);
    }

    [Fact]
    public void Searches_go_depth_first_and_know_what_is_active()
    {
        var root = Recorder.Draft("root").SceneObject;
        var hidden = Recorder.Draft("hidden", root).SceneObject;
        Recorder.Draft("deep", hidden);
        // Only the component is off, not its object, so the search still finds it without
        // withInactive.
        Recorder.Draft("next", root).IsEnabled = false;
        hidden.IsActive = false;
        root.Enter();
        hidden.Tag = root.Tag = "t";

        Assert.Equal("root next", Names(root.FindAllBelow<Recorder>()));
        Assert.Equal("root hidden deep next", Names(root.FindAllBelow<Recorder>(withInactive: true)));
        Assert.Equal("root hidden deep next", Names(Host.Scenes.FindAll<Recorder>(withInactive: true)));
        // The way up starts with the object itself and includes inactive ones without being asked.
        Assert.Equal("deep hidden root", Names(root.FindChild("hidden/deep")!.FindAllAbove<Recorder>()));
        Assert.Same(root, Host.Scenes.FindTagged("t"));
        // Both objects carry the tag, but hidden is inactive and is left out.
        Assert.Equal([root], Host.Scenes.FindAllTagged("t"));
        Assert.Null(Host.Scenes.FindObject("hidden"));
        Assert.Null(Host.Scenes.FindObject("root/hidden"));
        Assert.Equal("next", Host.Scenes.FindObject("root/next")?.Name);
        Assert.Same(root.GetComponent<Recorder>(), root.GetComponent("Recorder"));
        // The name must be that of the class itself; a base class does not match.
        Assert.Null(root.GetComponent("Component"));
    }

    private static string Names(IEnumerable<Component> components) =>
        string.Join(' ', components.Select(c => c.SceneObject.Name));
}
