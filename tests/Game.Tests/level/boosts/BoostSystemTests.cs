/*
 * Checks the way of a boost from the player's choice to the one it helps. Tables defines four
 * boosts with one effect each, and BoostOf fetches them by id. An entity with ActivateBoost asks
 * for a boost, and ActivatePreselectedBoostSystem hands it to fitting entities. The start overlay
 * and the intro sequence must both end with the level started.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class BoostSystemTests : LevelTest
{
    protected override string Tables => $"'boosts':[{Row(1, "pimsyPathSpeedPercentModifier", 120)}, "
        + $"{Row(2, "alwaysColorMatch", 1)}, {Row(3, "noRuinTimers", 1)}, {Row(4, "setHappinessPercent", 40)}]";

    private static PlayerDataController Player => PlayerDataController.Instance;

    [Fact]
    public void Each_boost_goes_once_to_those_whom_it_helps()
    {
        var (nell, table) = (Place("Nell"), Place("Table"));
        nell.isAttendant = true;
        table.AddCustomerStation("Table", newAlwaysInLayout: true);
        Run(new ActivatePreselectedBoostSystem(Contexts));

        // One boost per frame. Boost 1 comes twice to show that nobody holds it doubly, and boost
        // 3 helps neither the attendant nor the table.
        foreach (var id in new[] { 1, 2, 3, 1 })
        {
            Game.CreateEntity().AddActivateBoost(BoostOf(id), "");
            Step();
        }

        Assert.Equal([1], nell.activeBoosts.active.Select(static boost => boost.id));
        Assert.Equal([2], table.activeBoosts.active.Select(static boost => boost.id));
    }

    [Fact]
    public void A_level_starts_also_when_its_boosts_cannot_be_shown()
    {
        // The list of boosts cannot be loaded here. The error is expected, and it must not keep
        // the level from starting.
        ExpectError("boost_listeners_horizontal");
        Player.BoostConsumer.ActiveItems = [BoostOf(1)];
        Run(new ActivatePreselectedBoostSystem(Contexts));

        var overlay = SceneObject.Draft("Overlay").AddComponent<LevelStartOverlayContainer>();
        overlay.SceneObject.Complete().Enter();
        overlay.EndLevelOverlay();

        Assert.True(Game.isLevelStarted);
    }

    [Fact]
    public void Chosen_boosts_begin_one_after_the_other_and_then_the_level()
    {
        // The order of choice does not matter: the sequence below begins with boost 2.
        Player.BoostConsumer.ActiveItems = [BoostOf(1), BoostOf(2)];
        var intro = SceneObject.Create("Intro").AddComponent<BoostIntroSequencer>();
        // Caps each delay, so the 9 seconds after the first boost shrink to 0.5.
        intro.m_MaxDelay = 0.5f;
        // NoRuinTimers was not chosen, so its step is skipped together with its delay.
        intro.m_Sequence =
        [
            new() { hasEffect = true, effectType = BoostEffect.Type.AlwaysColorMatch, delaySeconds = 9 },
            new() { hasEffect = true, effectType = BoostEffect.Type.NoRuinTimers, delaySeconds = 9 },
            new() { hasEffect = true, effectType = BoostEffect.Type.PimsyPathSpeedPercentModifier, delaySeconds = 0.2f },
        ];

        intro.NextStep();
        // The first boost begins at once and its delay follows. The second comes after 0.5 seconds
        // and the level 0.2 later, so the checks after 0.7 and 1.1 seconds leave some room.
        Assert.Equal((2, false), (Begun(), Game.isLevelStarted));
        Wait(0.7f);
        Assert.Equal(1, Begun());
        Wait(0.4f);
        Assert.True(Game.isLevelStarted);

        static int Begun() => Game.GetGroup(GameMatcher.ActivateBoost).First!.activateBoost.boost!.id;
    }

    [Fact]
    public void A_heart_that_nobody_can_take_any_more_is_gone()
    {
        var guest = Place("Guest");
        // A guest who is leaving can no longer receive happiness.
        guest.AddCustomerState(CustomerState.Leaving);
        // The heart's flight is represented by this multiplier on the guest, which has to go along
        // with the heart.
        guest.AddHappinessDecayMultiplier(0);
        var heart = Place("Heart", guest);
        heart.AddSetHappinessPercent(40);
        heart.AddConnector(-1, guest.id.value);
        heart.AddFling(default, default, 0, 1, 0, null);
        Run(new ApplyBoostToCustomerSystem(Contexts));

        // Removing the fling is what landing looks like to the system, which then has to clear up
        // both entities.
        heart.RemoveFling();
        Step();

        Assert.False(heart.isEnabled || guest.hasHappinessDecayMultiplier);
    }

    private static Boost BoostOf(int id) => StaticConfigController.Instance.GetBoostById(id)!;

    /// <summary>
    /// Builds a boost row with exactly one effect, so each id in a test stands for one effect.
    /// </summary>
    private static string Row(int id, string effect, int value) =>
        $"{{'id':{id}, 'name':'', 'locIdName':'', 'locIdDescription':'', 'venueId':0, 'isMicro':false, "
        + $"'effects':[{{'type':'{effect}', 'value':{value}}}]}}";
}
