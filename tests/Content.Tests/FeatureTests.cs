/*
 * Builds small sets of features from files in a temporary folder and checks the order, the
 * contents and the fault messages that result. Write fills the folder, Add runs a ContentBuild
 * over it, and AssertFault expects that same run to throw. The effect test needs no build and
 * reads its lists through Effect.LoadAll. Files have to be written before the call that reads
 * them.
 */
using Marrowick.Engine;

namespace Marrowick.Content.Tests;

public sealed class FeatureTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so no test meets files that another
    /// has written. The drawing cache lies in here too and goes with the folder.
    /// </summary>
    private readonly DirectoryInfo m_Folder = Directory.CreateTempSubdirectory("marrowick-");

    public void Dispose() => m_Folder.Delete(recursive: true);

    [Fact]
    public void What_a_feature_needs_of_another_is_added_before_it()
    {
        Write("lamp/drawings/lamp.svg", """<g id="lamp"><rect width="9" height="9"/></g>""");
        Write("lamp/drawings/from-pot.svg", """<g id="pot" data-from="pot" data-density="1"/>""");
        Write("pot/drawings/pot.svg", """<g id="pot"><rect width="9" height="9"/></g>""");
        var lamp = new Feature("lamp", build => build.Get<Feature>(other => other.Name == "pot"));
        var build = Add(lamp, new Feature("pot"));

        // Lamp is handed in first, but its callback asks for pot before lamp adds its own piece,
        // so the pieces read "pot lamp".
        Assert.Equal("pot lamp", string.Join(' ', build.Sounds.Pieces.Select(piece => piece.Path)));
        Assert.Equal(["lamp", "pot"], build.Art("lamp").Atlas.Sprites.Select(sprite => sprite.Name).Order());
        Assert.True(build.Bundle("bundle_lamp").Holds("lamp_atlas:pot"));
        // Pot's own drawing states no density and gets 2, while the copy in lamp's atlas keeps the
        // 1 from its data-density.
        Assert.Equal((2, 1), (build.Art("pot")["pot"].Density, build.Art("lamp")["pot"].Density));
    }

    /// <summary>
    /// The smallest possible circle: lamp asks for itself while it is still being added.
    /// </summary>
    [Fact]
    public void Features_that_need_each_other_are_named() => AssertFault(
        "These need each other: .*", new Feature("lamp", build => build.Get<Feature>(other => other.Name == "lamp")));

    [Fact]
    public void A_scene_or_asset_that_two_features_add_is_named_with_both()
    {
        const string both = "Feature.cs and Other.cs both add ";
        AssertFault(both + "the scene Lamp", new Feature("lamp", AddScene), new Other(AddScene));
        AssertFault(both + "the text lamp in the bundle pots", new Feature("lamp", AddText), new Other(AddText));

        // The number of bundles so far is part of the name. Once the first feature's bundle
        // counts, the second uses another name, and the clash is about the scene alone.
        static void AddScene(ContentBuild build) =>
            build.Bundle($"pots_{build.Content.BundleNames.Count()}").AddScene("Lamp");

        static void AddText(ContentBuild build) => build.Bundle("pots").Add("lamp", new TextAsset(""));
    }

    [Fact]
    public void A_drawing_that_two_documents_have_is_named_with_both()
    {
        Write("lamp/drawings/one.svg", """<g id="lamp"/>""");
        Write("lamp/drawings/two.svg", """<g id="lamp"/>""");

        AssertFault("lamp is drawn in lamp/drawings/one.svg and in lamp/drawings/two.svg", new Feature("lamp"));
    }

    [Fact]
    public void An_effect_can_get_further_events_and_none_may_have_two_effects()
    {
        Write("lamp/effects.txt", "click -20\nwood A5 45 0\nlamp/on");
        Write("pot/effects.txt", "as click pot/lid");
        var files = new ProjectFiles(m_Folder.FullName);
        // The "as click" line makes no second effect but adds pot/lid to the events of click,
        // hence Assert.Single.
        Assert.Equal(["event:/sfx/lamp/on", "event:/sfx/pot/lid"], Assert.Single(Effect.LoadAll(files)).Events);

        Write("pot/effects.txt", "as click lamp/on");
        var fault = Assert.Throws<InvalidDataException>(() => Effect.LoadAll(files));
        Assert.Contains("event:/sfx/lamp/on stands in lamp/effects.txt and in pot/effects.txt", fault.Message);
    }

    private void Write(string file, string content)
    {
        var path = Path.Combine(m_Folder.FullName, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, file.EndsWith(".svg", StringComparison.Ordinal)
            ? $"""<svg xmlns="http://www.w3.org/2000/svg">{content}</svg>"""
            : content);
    }

    private ContentBuild Add(params FeatureContent[] features)
    {
        var build = new ContentBuild(
            new ProjectFiles(m_Folder.FullName), features, new DrawingCache(Path.Combine(m_Folder.FullName, "cache")));
        build.AddAll();
        return build;
    }

    /// <summary>
    /// The expected text is a regular expression and may match anywhere in the message.
    /// </summary>
    private void AssertFault(string expected, params FeatureContent[] features) =>
        Assert.Matches(expected, Assert.ThrowsAny<Exception>(() => Add(features)).Message);

    /// <summary>Writes its name to the build when it is added.</summary>
    private class Feature(string name, Action<ContentBuild>? add = null) : FeatureContent(name)
    {
        public override void Add(ContentBuild build)
        {
            // Runs before the piece is added, so whatever the callback fetches with Get stands
            // ahead of this feature in Pieces.
            add?.Invoke(build);
            build.Sounds.Pieces.Add(new MusicPiece(Name, _ => new SoundEvent()));
        }
    }

    /// <summary>
    /// A type of its own, because the expected faults tell the two features apart as Feature.cs and
    /// Other.cs.
    /// </summary>
    private sealed class Other(Action<ContentBuild> add) : Feature("other", add);
}
