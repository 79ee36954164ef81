/*
 * Prepares quick play in the configuration and in the bundles. Complete edits the tables in place:
 * it strips a mark from the tutorials and then writes "infiniteEligible" into each level. Add
 * builds the level intro from the artwork and icons of LevelsContent, then the welcome window, and
 * leaves the chests and their explanation to TreasureChests and TreasureInfoScene. Bundles that
 * quick play needs are listed under Requirements, which TreasureInfoScene uses as well.
 */
using System.Text.Json.Nodes;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Quick play: random levels after the end of the story.</summary>
internal sealed class EndlessContent() : FeatureContent("endless")
{
    public const string Requirements = "QuickPlayAssetRequirements";

    /// <summary>
    /// Leaves out tutorial levels, the first chapter, and levels in which the cook has nothing to do: quick play always has
    /// his bell.
    /// </summary>
    public override void Complete(Configuration tables)
    {
        // Remove both strips the mark and tells whether it was there, so a tutorial that has it,
        // whatever its value, does not block its levels. ToHashSet runs the query at once. A
        // trigger such as "1,2,3;1,2,4" blocks two levels.
        var lessons = tables.RowsOf("tutorials")
            // The mark is of no use to game and server.
            .Where(static tutorial => !((JsonObject)tutorial!).Remove("allowsQuickPlay"))
            .SelectMany(static tutorial => ((string?)tutorial!["triggerValue"] ?? "").Split(';'))
            .ToHashSet();
        foreach (var venue in tables.RowsOf("venues"))
        {
            foreach (var chapter in venue!["chapters"]!.AsArray())
            {
                foreach (var level in chapter!["levels"]!.AsArray())
                {
                    // Has the form venue,chapter,level, because it is compared with the tutorials'
                    // trigger values.
                    var path = $"{venue["id"]},{chapter["id"]},{level!["id"]}";
                    // The mark is written for every level, false as well as true. The comma that
                    // ends "1,1," matters: without it, chapter 10 of the first venue, as in
                    // "1,10,3", would be left out too. NeedsCook is asked last, only for levels
                    // that pass the other tests.
                    level["infiniteEligible"] = (string?)chapter["type"] == "story" && (string?)level["type"] == "story"
                        && !path.StartsWith("1,1,", StringComparison.Ordinal) && !lessons.Contains(path)
                        && VenueTables.NeedsCook(tables, chapter, level);
                }
            }
        }
    }

    public override void Add(ContentBuild build)
    {
        var bundle = build.Bundle(ScenePaths.kInfiniteQuickPlayLevelIntro.bundle!);
        build.AssetSets.Add(Requirements, ScenePaths.kInfiniteQuickPlayLevelIntro.bundle!);
        var (kit, levels) = (build.Kit, build.Get<LevelsContent>());
        new LevelIntroScene(
            ScenePaths.kInfiniteQuickPlayLevelIntro, bundle, kit, build.Art(LevelsContent.Signs), levels.Icons,
            quickPlay: build.Art(Name)).Add();
        AddWelcome(kit, build.Art(levels.Name), bundle);
        build.Bundle("bundle_infinite_quick_play_art").Add("quick_play_atlas", build.Art(Name).Atlas);
        build.AssetSets.Add(Requirements, "bundle_infinite_quick_play_art");
        new TreasureChests(build).Add();
        new TreasureInfoScene(build).Add();
    }

    public override void Check(ConfigurationCheck check) => check.References("rewards", "rewardId");

    public override void ReadAsServer(DictParser tables)
    {
        var digs = tables.GetChildDictParser("server", typeof(Configuration))
            .GetChildDictParser("treasureDigs", typeof(Configuration));
        // The values are dropped after reading; the calls just walk through the keys and their
        // types.
        digs.GetInt("biscuits");
        digs.GetParsedObjects("chests", static chest => (chest.GetInt("digs"), chest.GetInt("rewardId"), chest.GetAssets()));
    }

    private static void AddWelcome(Artwork kit, Artwork houses, BundleDraft bundle)
    {
        const float width = 760, height = 620, floor = 290;
        var screen = Pane.Screen(ScenePaths.kInfiniteModeUnlocked.name!, kit);
        var welcome = screen.Object.AddComponent<QuickPlayWelcome>();
        var panel = screen.OpenWindow(width, height);
        welcome.m_Window = panel.Behaviour;
        Pane.Localize(panel.Title("Always open", width: 360), "QuickPlay:Welcome:Title");
        panel.Light(new Rect(60, 40, width - 120, 300));
        // The houses stand at 154, 380 and 606. The biscuits below go at 380 - 113 = 267 and 380 +
        // 113 = 493, halfway between neighbours, so 113 must stay half of 226.
        foreach (var (i, house) in new[] { "pizzeria", "diner", "hotel" }.Index())
            panel.With(houses).Picture(house, width / 2 + (i - 1) * 226, floor, 0.72f);
        foreach (var side in new[] { -1, 1 })
            panel.Picture("icon-biscuit", width / 2 + side * 113, floor + 14, 1.3f);
        Pane.Localize(
            panel.Label("There is always a shift to play.", TextStyle.Body, new Rect(56, 336, width - 112, 150)),
            "QuickPlay:Welcome:Body");
        var go = panel.GreenButton("Let’s cook!", new Rect(width / 2 - 160, height - 108, 320, 80));
        Pane.Localize(go, "QuickPlay:Welcome:Go");
        go.onTapped.Calls(welcome, w => w.OnClosePressed);
        // The back key and the button share one handler, so the window closes in the same way by
        // either.
        screen.BackKey().Calls(welcome, w => w.OnClosePressed);
        bundle.AddScene(screen.Object.Name, screen.Object);
    }
}
