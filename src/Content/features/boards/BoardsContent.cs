/*
 * Builds the leaderboard and name windows at content build time, and describes the configuration
 * behind them. Add puts the scenes of LeaderboardScenes and NameScenes into one shared bundle,
 * Check names a reward reference to verify, and ReadAsServer walks the server's tables.
 */
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Leaderboards, and the names and pictures of players on them.</summary>
internal sealed class BoardsContent() : FeatureContent("boards")
{
    /// <summary>Parts for all leaderboard screens.</summary>
    public BoardParts Parts { get; private set; } = null!;

    public override void Add(ContentBuild build)
    {
        // The name windows go into this bundle too, whatever bundle their own paths name.
        var bundle = build.Bundle(ScenePaths.kLeaderboardModal.bundle!);
        Parts = new BoardParts(build.Art(Name), build.Get<KitContent>().Bubble);
        new LeaderboardScenes(build, bundle, build.Art(Name)).Add();
        new NameScenes(build, bundle).Add();
    }

    public override void Check(ConfigurationCheck check) => check.References("rewards", "insteadId");

    public override void ReadAsServer(DictParser tables)
    {
        // The results are dropped: this pins down which keys are read and as what type, so a
        // renamed key must change here as well.
        var server = tables.GetChildDictParser("server", typeof(Configuration));
        server.GetStringArray("cast");
        var boards = server.GetChildDictParser("boards", typeof(Configuration));
        boards.GetParsedObjects("tiers", static tier => (tier.GetInt("min"), tier.GetInt("max"), tier.GetInt("rewardId")));
        boards.GetInt("insteadId");
        boards.GetFloatArray("streakBonuses");
        boards.GetFloatArray("strengths");
        boards.GetParsedObjects("rivals", static rival => (rival.GetString("name"), rival.GetInt("mementoId")));
    }
}
