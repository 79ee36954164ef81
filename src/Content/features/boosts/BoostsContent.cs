using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Boosts, totems, and prices for continuing a level.</summary>
internal sealed class BoostsContent() : FeatureContent("boosts")
{
    /// <summary>
    /// The package id of a boost is its id plus this offset. Boosts from the second number on are for kitchens.
    /// </summary>
    private const int FirstPackage = 2000, FirstOfKitchens = 10, FirstPackageOfKitchens = 7000;

    public override void Add(ContentBuild build)
    {
        new TotemScene(build).Add();
        TotemCounter.AddTemplate(build);
        new BoostButtons(build).Add();
        new BoostEffects(build).Add();
    }

    public override void Check(ConfigurationCheck check)
    {
        check.References("costs", "continueCostIds");
        check.Length("continueCostIds", least: 1);
        check.Items("totem", "totems");
        check.AboveZero("durationInMinutes");
        check.AtEnd(() =>
        {
            foreach (var boost in check.RowsOf("boosts"))
            {
                var id = (int)boost!["id"]!;
                if (check.Find("packages", id + (id < FirstOfKitchens ? FirstPackage : FirstPackageOfKitchens)) is null)
                    check.Report(boost, "no package sells it");
            }
        });
    }

    public override void ReadAsServer(DictParser tables)
    {
        var server = tables.GetChildDictParser("server", typeof(Configuration));
        server.GetIntArray("continueCostIds");
        var help = server.GetChildDictParser("help", typeof(Configuration));
        help.GetFloat("levelTimerMultiplier");
        help.GetInt("frenzyPointsThreshold");
    }
}
