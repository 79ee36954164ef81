using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Library in which the player gets to know the guests.</summary>
internal sealed class LibraryContent() : FeatureContent("library")
{
    /// <summary>Parts for all screens that show guests.</summary>
    public LibraryParts Parts { get; private set; } = null!;

    public override void Add(ContentBuild build)
    {
        Parts = new LibraryParts(build, build.Bundle(ScenePaths.kCharacterLibrary.bundle!), build.Art(Name));
        build.AssetSets.AddPlace(ScenePaths.kCharacterLibrary.name!);
        new LibraryScene(build, Parts).Add();
        new OutroGuestCard(build, Parts).Add();
        new InsufficientHeartsScene(build, build.Art(Name)).Add();
        new LibrarySampleScene(build).Add();
    }
}
