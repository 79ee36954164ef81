namespace Marrowick.Content;

/// <summary>What lies between the places of the game. It has to be there before any bundle is open.</summary>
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
