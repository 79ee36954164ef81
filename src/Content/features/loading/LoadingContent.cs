namespace Marrowick.Content;

/// <summary>Loading screen between scenes. It must be available before any bundle is loaded.</summary>
internal sealed class LoadingContent() : FeatureContent("loading")
{
    public override void Add(ContentBuild build)
    {
        var art = build.Art(Name);
        build.BuiltIn.Add("loading", art.Atlas);
        new ShellScenes(build.BuiltIn).Add();
        new LoadingScreen(build.BuiltIn, art, build.Get<NellContent>().Greeting).Add();
    }
}
