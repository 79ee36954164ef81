/*
 * Supplies the news card as a template and reads the announcements the way the server does. Add
 * has to run before Card is used, since the property is null until then. Add also lists the
 * feature's bundle among the assets that the quest screen requires.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>News on the quest screen: one card for each event that begins soon.</summary>
internal sealed class AnnouncementsContent() : FeatureContent("announcements")
{
    /// <summary>Template for the list of news.</summary>
    public SceneObject Card { get; private set; } = null!;

    public override void Add(ContentBuild build)
    {
        Card = new NewsCard(build, build.Art(Name)).Make();
        build.AssetSets.Add(AssetRequirementNames.kQuestsUI, $"bundle_{Name}");
    }

    public override void Check(ConfigurationCheck check) => check.References("featureUnlocks", "unlock");

    public override void ReadAsServer(DictParser tables) => tables
        .GetChildDictParser("server", typeof(Configuration))
        .GetParsedObjects("announcements", card =>
        {
            // There are two tables called "server": the outer one holds the list, and each
            // announcement has its own with place, run and unlock.
            var terms = card.GetChildDictParser("server", typeof(Configuration));
            return (AnnouncementConfig.Parse(card), terms.GetString("location"), terms.GetString("run"),
                terms.GetInt("unlock"));
        });
}
