/*
 * Holds the story graphs to two rules: the packed scenes in two bundles must between them use each
 * class derived from BaseNode, and a faulty graph must be refused with a message that points at
 * its source line. The second rule is tried on small drafts built in memory. The theory writes a
 * town with one place into a temporary project folder, lets Write plant the fault named by a
 * keyword, and runs GraphCheck on the result. Dispose removes the folder after each test case.
 */
using System.IO.Compression;
using System.Text.RegularExpressions;
using Marrowick.Game;

namespace Marrowick.Content.Tests;

/// <summary>Cut-scene graphs for the town, built from source text.</summary>
public sealed partial class GraphTests : IDisposable
{
    private readonly DirectoryInfo m_Folder = Directory.CreateTempSubdirectory("marrowick-");

    public void Dispose() => m_Folder.Delete(recursive: true);

    [Fact]
    public void Each_sort_of_node_is_in_some_scene()
    {
        var used = new[] { StoryContent.Bundle, "bundle_gallery" }.SelectMany(static bundle =>
        {
            // The archive closes when the lambda returns, so ToArray has to pull all names out
            // before that. A lazy sequence would open entries of a disposed archive.
            using var archive = ZipFile.OpenRead(Path.Combine(AppContext.BaseDirectory, "content", bundle));
            return archive.Entries.Where(static entry => entry.FullName.StartsWith("data/", StringComparison.Ordinal))
                .SelectMany(static entry =>
                {
                    using var reader = new StreamReader(entry.Open());
                    return ClassName().Matches(reader.ReadToEnd()).Select(static match => match.Groups[1].Value);
                }).ToArray();
        });

        // IsSubclassOf leaves out BaseNode itself but takes in indirect and abstract descendants,
        // so these must turn up in a scene too.
        var all = typeof(BaseNode).Assembly.GetTypes().Where(static type => type.IsSubclassOf(typeof(BaseNode)))
            .Select(static type => type.Name);
        Assert.Empty(all.Except(used));
    }

    [Theory]
    [InlineData("circle", "it leads back to itself")]
    [InlineData("unreached", "nothing leads to it")]
    [InlineData("binding", "gameObjectParam: nobody tells the scene \"who\" before")]
    [InlineData("kind", "gameObjectParam: \"text\" is a String, not a GameObject")]
    [InlineData("value", "gameObjectParam wants a GameObject and gets \"5\"")]
    [InlineData("animation", "animName: no figure has an animation \"Fly\"")]
    [InlineData("place", "mapGroupParam: there is no place \"moon\"")]
    [InlineData("output", "it has no output \"maybe\"")]
    [InlineData("nested", "outer needs \"text\"")]
    public void A_scene_that_cannot_be_played_is_refused_with_its_line(string fault, string message)
    {
        // The check knows just this one place, so "pond" is accepted and "moon" is refused.
        File.WriteAllText(
            Path.Combine(m_Folder.FullName, "town.json"),
            """{ "mapItemGroups": [{ "name": "pond", "items": [{ "name": "ducks" }] }] }""");
        var build = new ContentBuild(
            new ProjectFiles(m_Folder.FullName), [], new DrawingCache(Path.Combine(m_Folder.FullName, "cache")));
        // The declared String "text" serves two faults: "kind" passes it where a GameObject is
        // wanted, and "nested" leaves it out.
        var draft = new GraphDraft("outer", build.Bundle("story")).Needs(BindingType.String, "text");

        // Building and checking share the lambda, so it does not matter which of the two throws.
        var refusal = Assert.Throws<InvalidOperationException>(() =>
        {
            Write(fault, draft);
            new GraphCheck(build).Run(draft);
        });

        // The digits are left open, so moving code about does not break the test, but the file
        // name is fixed.
        Assert.Matches($@"^GraphTests\.cs, line \d+: outer: .*{Regex.Escape(message)}", refusal.Message);
    }

    /// <summary>
    /// Needs exactly one space after the colon and a name ending in Node. Were the data written in
    /// another layout, nothing would match and the test would report all classes as unused.
    /// </summary>
    [GeneratedRegex("\"\\$class\": \"(\\w+Node)\"")]
    private static partial Regex ClassName();

    /// <summary>
    /// There is no default case: a keyword without a case plants nothing, so a new InlineData row
    /// needs its own case here.
    /// </summary>
    private static void Write(string fault, GraphDraft draft)
    {
        var start = draft.Begin(holdsTown: false);
        switch (fault)
        {
            case "circle":
                var first = start.Wait(1);
                // The second wait leads back to the node of the first, which closes the circle.
                first.Wait(1).Then(first.Node);
                break;
            case "unreached":
                // This step is made straight from the draft and not from start, so no link arrives
                // at it.
                new GraphStep(draft, new CommentNode()).Wait(1);
                break;
            case "binding":
                start.Then(new PunchScaleNode { gameObjectParam = Param.From("who") });
                break;
            case "kind":
                start.Then(new PunchScaleNode { gameObjectParam = Param.From("text") });
                break;
            case "value":
                start.Then(new PunchScaleNode { gameObjectParam = Param.Of(5) });
                break;
            case "animation":
                start.Then(new SpineAnimNode { animName = Param.Of("Fly") });
                break;
            case "place":
                // The known place comes first, so the message about "moon" also shows that "pond"
                // got through.
                start.Then(new GroupSelectorBranchNode { mapGroupParam = Param.Of("pond") })
                    .Then(new GroupSelectorBranchNode { mapGroupParam = Param.Of("moon") });
                break;
            case "output":
                start.Then(new BoolBranchNode()).On("maybe");
                break;
            case "nested":
                // The draft plays itself with an empty list, although it needs "text".
                start.Play(draft, []);
                break;
        }
    }
}
