/*
 * Registers the VIP club with the build and can read its tables the way the server does. Add puts
 * the level screen and the windows into the bundle of the level intro but the slot into that of
 * the progress modal, and Slot stays null until then.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Mabel's table, the VIP club: its level screen, windows, and slot in the tab of events.</summary>
internal sealed class VipContent() : FeatureContent("vip")
{
    /// <summary>Template for the tab of events.</summary>
    public SceneObject Slot { get; private set; } = null!;

    public override void Add(ContentBuild build)
    {
        var (bundle, art) = (build.Bundle(ScenePaths.kVIPLevelIntro.bundle!), build.Art(Name));
        build.AssetSets.Add("VIPEventAssetRequirements", ScenePaths.kVIPLevelIntro.bundle!);
        new VipScene(build, bundle, art).Add();
        new VipWindows(build, bundle, art).Add();
        Slot = new VipSlot(build, build.Bundle(ScenePaths.kProgressModal.bundle!), art).Make();
    }

    /// <summary>
    /// Keeps nothing of what it reads: it only runs the level rows and both ends of the range
    /// through their parsers.
    /// </summary>
    public override void ReadAsServer(DictParser tables)
    {
        tables.GetParsedObjects("vipLevels", static row => row.GetChildDictParser("server", typeof(Configuration)).GetString("level"));
        var range = tables.GetChildDictParser("server", typeof(Configuration)).GetChildDictParser("vipRange", typeof(Configuration));
        range.GetParsedObject("first", LevelPath.Parse);
        range.GetParsedObject("last", LevelPath.Parse);
    }
}
