/*
 * Checks when a hint shows for a resting mouse, what it says, and that buttons around the town
 * have one. The first three tests point at things in a running town or window, mostly through
 * HintOf, which rests the mouse long enough and returns the shown text. The last test reads the
 * layout instead: it collects buttons from fixed parts of the HUD and, through TemplatesOf, from
 * the prefabs of both side columns. TemplatesOf finds those by reflection in fields that hold one
 * definition or a list of them, and passes over fields with other values.
 */
using System.Reflection;
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class HoverHintTests : PlayTest
{
    [Fact]
    public void A_hint_appears_under_a_resting_mouse_but_not_under_one_left_lying_after_a_click()
    {
        Options = Options with { Player = "1-3-5" };
        Run.StartInTown();
        Run.Wait(3);
        Run.Point("icon-gear");
        // After 0.2 seconds it is too early for a hint. With the next wait the mouse has rested
        // for 0.7 seconds, the time that HintOf also uses.
        Run.Wait(0.2);
        Assert.Null(HoverHints.Instance.Shown);
        Run.Wait(0.5);
        Assert.Equal(StringManager.Instance.GetString("Hint:settings"), HoverHints.Instance.Shown?.Text);
        Assert.True(Run.Sees("HoverHint/Bubble"));

        Run.Tap("icon-gear");
        Run.AwaitScene("SettingsMenu");
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        // The mouse still lies on the button, since Escape does not move it. Two seconds are far
        // more than a hint needs, so the click must have silenced it.
        Run.Wait(2);
        Assert.Null(HoverHints.Instance.Shown);

        // A click on the coins brings their hint sooner, within the 0.2 seconds that were too
        // short for the button.
        Run.Tap(Run.PlaceOf(Run.Await("coins")));
        Run.Wait(0.2);
        Assert.StartsWith("<b>Coins</b>", HoverHints.Instance.Shown?.Text);

        Run.Point("Quests");
        Run.Wait(0.7);
        Assert.NotNull(HoverHints.Instance.Shown);
        // No wait follows, so the hint has to vanish as soon as the mouse has moved away.
        Run.Point(Run.PlaceOf(Run.Await("Map/Way point")));
        Assert.Null(HoverHints.Instance.Shown);
    }

    [Fact]
    public void A_gift_on_a_sign_in_town_has_a_hint_and_leads_to_what_waits()
    {
        Options = Options with { Player = "diner" };
        Run.StartInTown();
        Run.Wait(2);
        // Writes into the player's progress directly, so that gifts wait without any shifts
        // played.
        PlayerDataController.Instance.GetVenueProgress(1)!.upgradeMilestonesToCollect = 2;
        Assert.Equal("Choose a shift here", HintOf("Venue 1 sign"));
        // The gift lies on the sign but must show its own hint instead of that of the sign.
        Assert.Equal("Gifts to collect", HintOf("Venue 1 sign/icon-gift"));
        Assert.True(Run.Sees("HoverHint/Bubble"));
        Run.Tap("Venue 1 sign/icon-gift");
        Run.AwaitScene("VenueStore");
    }

    [Fact]
    public void In_the_regatta_the_counters_name_its_own_energy_and_rosettes()
    {
        Options = Options with { Player = "diner" };
        Stop.Find("OutOfEnergyModal.Regatta")!.Open(Run);
        Assert.StartsWith("<b>Regatta energy</b>", HintOf("OutOfEnergyModal/energy"));
        Assert.StartsWith("<b>Rosettes</b>", HintOf("OutOfEnergyModal/stars"));
    }

    [Fact]
    public void Each_button_around_the_town_has_a_hint()
    {
        Options = Options with { Player = "all" };
        Run.StartInTown();
        var hud = Runtime.Scenes.Find<MapHUD>()!.SceneObject;
        // Inactive buttons are included, because a feature that is hidden now still needs a hint
        // for later.
        var buttons = new[] { "Quests", "Dock", "Counters" }
            .SelectMany(part => hud.FindChild(part)!.FindAllBelow<ButtonAdv>(withInactive: true))
            .Concat(TemplatesOf(hud.FindBelow<LeftHudContentMgr>()!).Concat(TemplatesOf(hud.FindBelow<RightHudContentMgr>()!))
                .SelectMany(static view => view.SceneObject.FindAllBelow<ButtonAdv>(withInactive: true)))
            .ToArray();
        // Keeps the next check from passing on a search that found few buttons or none.
        Assert.True(buttons.Length > 25);
        // The hint is looked up with FindAbove, so several buttons can share one. A missing hint
        // and an empty text both count as failures, and the names are listed.
        Assert.Empty(buttons
            .Where(static button => button.SceneObject.FindAbove<HoverHint>()?.Text is null or "")
            .Select(static button => button.SceneObject.Name));
        // The links come from the configuration, so their hints are checked by id: a link with id
        // 5 needs the text "Hint:HudLink:5".
        Assert.All(StaticConfigController.Instance.Config!.hudDeepLinkIcons,
            static link => Assert.True(StringManager.Instance.HasString($"Hint:HudLink:{link.id}")));
    }

    /// <summary>
    /// Moves the mouse to the named object and returns the text of the hint, or null if none is
    /// shown.
    /// </summary>
    private string? HintOf(string name)
    {
        Run.Point(name);
        Run.Wait(0.7);
        return HoverHints.Instance.Shown?.Text;
    }

    /// <summary>Buttons of features, which are only shown at times.</summary>
    private static IEnumerable<HudItemView> TemplatesOf(Component column) => column.GetType()
        .GetFields(BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public)
        .Select(field => field.GetValue(column))
        .SelectMany(static value => value as IEnumerable<PlacementHudItemDef> ?? (value is PlacementHudItemDef one ? [one] : []))
        .Select(static definition => definition.ViewPrefab!);
}
