/*
 * Builds the screens and cards of town events and checks the event data they rely on. Add hands
 * the bundle of the event home window to the builders of scenes and windows, then makes the cards
 * with the bundle of the progress window and keeps them in the properties. Those properties hold
 * null until Add has run, so whoever reads them must come after it. Check works apart from this,
 * on configuration rows alone.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Screens of events whose levels are chosen in town, and their cards in the progress window.</summary>
internal sealed class EventScreensContent() : FeatureContent("event-screens")
{
    /// <summary>Card of one event in the quests window.</summary>
    public SceneObject Slot { get; private set; } = null!;

    public SceneObject VenueEventSlot { get; private set; } = null!;

    public SceneObject CookingSlot { get; private set; } = null!;

    public SceneObject EpisodeSlot { get; private set; } = null!;

    /// <summary>Shown while no event runs.</summary>
    public SceneObject ComingSoon { get; private set; } = null!;

    /// <summary>Template for the tab of bonus restaurants.</summary>
    public SceneObject BonusVenue { get; private set; } = null!;

    public override void Add(ContentBuild build)
    {
        var (bundle, art) = (build.Bundle(ScenePaths.kNIPEventHomeModal.bundle!), build.Art(Name));
        build.AssetSets.Add("NIPEventAssetRequirements", bundle.Name, "bundle_regatta");
        new EventHomeScene(build, bundle, art).Add();
        new EventLevelsScene(build, bundle, art).Add();
        new EventWindows(build, bundle).Add();
        var cards = new EventCards(build, build.Bundle(ScenePaths.kProgressModal.bundle!));
        (Slot, VenueEventSlot) = (
            cards.MakeEvent<NIPEventSlot>(), cards.MakeEvent<VVEEventSlot>(isEnergyOrdinary: true));
        CookingSlot = cards.MakeTownEvent(
            "CookingEventSlot", build.Kit.SpriteOf("icon-van"), "cooking:title", "cooking:desc",
            "cook_event:stages:ends", "cook_event:stages:go");
        EpisodeSlot = cards.MakeTownEvent(
            "EpisodeSlot", build.Art("episode").SpriteOf("hud-episode"), "episode:1:name", "episode:1:desc",
            "nip:ends", "NIPEventSlot:Go");
        (ComingSoon, BonusVenue) = (cards.MakeComingSoon(), cards.MakeBonusVenue());
    }

    /// <summary>Each event with a window for its rules needs three of them, with pictures.</summary>
    public override void Check(ConfigurationCheck check)
    {
        foreach (var row in check.RowsOf("eventTemplates").Where(static row => (string)row!["type"]! is "nip" or "vve"))
        {
            // A vve row takes the same nip keys as a nip row, as only the number goes into them.
            // For number 7 the texts are WinCondition:Collect:Event7,
            // NotEnoughNIPCurrency:nip7_Title and NotEnoughNIPCurrency:nip7_Message.
            check.NeedsText(row!, $"WinCondition:Collect:Event{Configuration.NumberOf(row)}");
            foreach (var text in (string[])["Title", "Message"])
                check.NeedsText(row!, string.Concat("NotEnoughNIPCurrency:", $"nip{Configuration.NumberOf(row)}_{text}"));
            var tags = row!["assets"]!.AsArray().Select(static asset => (string)asset!["assetTypeTags"]!).ToArray();
            var rules = $"nip{Configuration.NumberOf(row)}_info";
            for (var rule = 1; rule <= 3; rule++)
            {
                // Rule 2 of event 7 needs the text EventInfoModal:nip7_info2 and an asset tagged
                // event_info2. The tag carries no event number because the tags come from the row
                // itself. Lacking one or both gives a single report, so a row gets at most three
                // here.
                if (!check.HasText($"EventInfoModal:{rules}{rule}")
                    || !tags.Contains($"event_info{rule}"))
                {
                    check.Report(row, $"rule {rule} has no text or no picture");
                }
            }
        }
    }
}
