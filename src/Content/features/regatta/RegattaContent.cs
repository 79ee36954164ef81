/*
 * Puts the pictures of the harbour event into their bundle and sets up its two conversations, one
 * for the start and one for the end. Check and ReadAsServer look at the configuration instead: the
 * first checks references to the star currency, the second reads the event templates with the
 * field names and types that a server would use. The three methods share no state.
 */
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>The harbour event: its pictures and cutscenes. Its buildings belong to the town.</summary>
internal sealed class RegattaContent() : FeatureContent("regatta")
{
    public override void Add(ContentBuild build)
    {
        build.Bundle("bundle_regatta").Add("regatta_atlas", build.Art(Name).Atlas);
        var story = build.Get<StoryContent>();
        // The jetties may still lie in the fog.
        story.Scene("regatta_intro").Talk("statue", "regatta_intro", "finn", "nell");
        story.Scene("regatta_outro").Talk("statue", "regatta_outro", "finn", "nell");
    }

    public override void Check(ConfigurationCheck check) => check.References("currencies", "starCurrencyId");

    /// <summary>
    /// The parsed rows are dropped, so the call counts only for the reading itself. Fields read
    /// with GetOpt may be missing; firstPace, for example, then becomes 0.5.
    /// </summary>
    public override void ReadAsServer(DictParser tables) => tables.GetParsedObjects("eventTemplates", static row =>
    {
        var terms = row.GetChildDictParser("server", typeof(Configuration));
        return (
            terms.GetStringArray("runs"), terms.GetInt("feature"), terms.GetInt("hoursBefore"),
            terms.GetParsedObject("unlockLevel", LevelPath.Parse), terms.GetOptParsedObject("chapter", ChapterPath.Parse),
            terms.GetParsedObjects("units", VVELevelUnit.Parse), terms.GetOptInt("grandPrizeId", 0),
            terms.GetOptInt("playsPerDay", 0),
            terms.GetOptString("judge", ""), terms.GetOptDouble("firstPace", 0.5),
            terms.GetParsedObjects("stages", static stage => (
                stage.GetOptInt("grandPrizeId", 0), ReadDeck(stage.GetChildDictParser("deck", typeof(Configuration))))),
            terms.GetParsedObjects("tiers", static tier => (
                tier.GetInt("min"), tier.GetInt("max"), tier.GetInt("rewardId"))),
            terms.GetParsedObjects("outfits", static outfit =>
                (outfit.GetInt("levelId"), outfit.GetInt("skinId"), outfit.GetInt("percent"))));
    });

    /// <summary>
    /// Used for the deck of each stage; these four fields have no default.
    /// </summary>
    private static object ReadDeck(DictParser deck) => (
        deck.GetIntArray("delays"), deck.GetStringArray("parties"), deck.GetIntArray("advice"), deck.GetInt("par"));
}
