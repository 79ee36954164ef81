/*
 * Registers the asset set of the board, has BoardScenes fill its bundle, and reads the track's
 * table as the server does.
 */
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Otis's tasting board, with rewards for won shifts.</summary>
internal sealed class TrackContent() : FeatureContent("track")
{
    public override void Add(ContentBuild build)
    {
        var name = ScenePaths.kBriskoDelightScreen.bundle!;
        // Set and bundle must carry the same name, so both take it from the scene's path.
        build.AssetSets.Add(AssetRequirementNames.kBriskoDelightDLC, name);
        new BoardScenes(build, build.Bundle(name), build.Art(Name)).Add();
    }

    public override void Check(ConfigurationCheck check) => check.References("rewards", "metaRewardId");

    /// <summary>
    /// The values read are dropped; the calls matter only for what the parser does meanwhile.
    /// </summary>
    public override void ReadAsServer(DictParser tables)
    {
        var track = tables.GetChildDictParser("server", typeof(Configuration))
            .GetChildDictParser("milestoneTrack", typeof(Configuration));
        track.GetString("after");
        track.GetParsedObjects("steps", static step => (step.GetInt("wins"), step.GetInt("rewardId")));
        track.GetInt("metaRewardId");
    }
}
