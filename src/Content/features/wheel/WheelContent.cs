/*
 * Registers the prize wheels with the build: icons, scenes, windows, asset set, sound bank and map
 * music. Add hands one shared bundle to the three builders, while Check and ReadAsServer work on
 * the configuration tables. The builders call MakeSoundLoader for scenes that need the wheel
 * sounds.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Three prize wheels, and the shop for the sea glass that they pay.</summary>
internal sealed class WheelContent() : FeatureContent("wheel")
{
    /// <summary>Sound bank that is only loaded at the wheels.</summary>
    private const string Sounds = "SFX_GGW";

    /// <summary>Keeps the sound bank loaded across scenes.</summary>
    public static SceneObject MakeSoundLoader()
    {
        var all = SceneObject.Draft("Sounds");
        // The child with the bank loader starts inactive. GGWSFXAudioLoader on the active parent
        // holds the reference through which it can be reached.
        var banks = SceneObject.Draft("Banks", all);
        banks.AddComponent<AudioBankLoader>().m_AudioBanksToLoadForScene = [Sounds];
        (banks.IsActive, all.AddComponent<GGWSFXAudioLoader>().m_AudioBannkLoader) = (false, banks);
        return all;
    }

    public override void Add(ContentBuild build)
    {
        build.Bundle("bundle_icons_reward").Add("wheel_icons_atlas", build.Art($"{Name}/icons").Atlas);
        var bundle = build.Bundle(ScenePaths.kGGWTabsView.bundle!);
        new WheelScenes(build, bundle).Add();
        new WheelTabs(build, bundle).Add();
        new WheelWindows(build, bundle).Add();
        // WheelButton looks this set up under the same name, so the requirement of the map button
        // leads to the bundle that holds the wheel scenes.
        build.AssetSets.Add(AssetRequirementNames.kGGWDLC, ScenePaths.kGGWTabsView.bundle!);
        build.Sounds.AddBank(Sounds, "bundle_audio_wheel", folders: "gGW");
        build.Sounds.Play(MusicManager.MusicState.MapGGWMusic, TownContent.Music, ("Tune", 1));
    }

    public override void Check(ConfigurationCheck check)
    {
        check.References("costs", "shuffleCostId");
        check.ItemsWithoutTable("gachaWheel");
        check.ItemsWithoutTable("rewardPool");
    }

    public override void ReadAsServer(DictParser tables)
    {
        var fair = tables.GetChildDictParser("server", typeof(Configuration))
            .GetChildDictParser("prizeWheels", typeof(Configuration));
        // The values are dropped after reading; what counts is that each key is read with its
        // type. A wheel without a costId reads as 0.
        fair.GetInt("firstWheelId");
        fair.GetParsedObjects("wheels", static wheel => (
            wheel.GetInt("id"), wheel.GetString("name"), wheel.GetOptInt("costId", 0), wheel.GetInt("shuffleCostId"),
            wheel.GetAssets(),
            wheel.GetParsedObjects("slots", static slot => (
                slot.GetInt("id"), slot.GetInt("rewardId"), slot.GetInt("weight"), slot.GetOptBool("isJackpot", false)))));
        fair.GetParsedObjects("rewardTypes", GGWRewardType.Parse);
        fair.GetParsedObjects("shop", static offer => (
            offer.GetInt("rewardId"), offer.GetInt("tokens"), offer.GetStringArray("tags")));
    }
}
