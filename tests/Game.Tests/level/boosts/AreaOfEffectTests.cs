/*
 * Checks how a guest's special ability becomes an area of effect, and who is touched by that area.
 * AreaOfEffectBooster turns ability data into an area with a boost. EntityAreaOfEffectBooster
 * attaches it to its owner and reports changes for other guests as they move in and out of reach.
 * Ability builds the data for all the tests.
 */
using System.Numerics;

namespace Marrowick.Game.Tests;

/// <summary>Tests the areas in which special guests have an effect.</summary>
public sealed class AreaOfEffectTests : LevelTest
{
    private static AreaOfEffectBooster Areas => AreaOfEffectBooster.Instance;

    /// <summary>
    /// Only lowerHappiness turns its sign: lowering by 20 is an effect of -20, and lowering by -20
    /// raises by 20. The raising kind acts once and flings a projectile; the other areas do
    /// neither.
    /// </summary>
    [Theory]
    [InlineData("lowerHappiness", "'percent':20,'radius':300", BoostEffect.Type.SetHappinessPercent, -20, false)]
    [InlineData("lowerHappiness", "'percent':-20,'radius':300", BoostEffect.Type.SetHappinessPercent, 20, true)]
    [InlineData("lowerCustomerSpeed", "'percent':60", BoostEffect.Type.SetCustomerSpeedPercent, 60, false)]
    [InlineData(
        "pimsySpeedMultiplier", "'percent':70,'radius':150", BoostEffect.Type.PimsyPathSpeedPercentModifier, 70, false)]
    public void Each_ability_makes_its_area(
        string type, string numbers, BoostEffect.Type effect, int value, bool actsOnce)
    {
        var area = Areas.Create(Ability(type, numbers), 1, null, false)!;

        Assert.Equal((value, actsOnce, actsOnce),
            (area.boost!.GetEffect(effect, 1)!.GetValue(1), area.instant, area.flingsProjectile));
    }

    /// <summary>
    /// A change of 0 percent and an ability without an area both yield null, so callers of Create
    /// must expect it.
    /// </summary>
    [Theory]
    [InlineData("lowerHappiness", "'percent':0")]
    [InlineData("cutsInLine", "")]
    public void Others_make_none(string type, string numbers) =>
        Assert.Null(Areas.Create(Ability(type, numbers), 1, null, false));

    [Fact]
    public void Who_comes_within_reach_has_the_boost_until_he_is_out_of_it_but_nobody_at_the_same_table()
    {
        var (table, other) = (Place("Table"), Place("Other"));
        var (owner, neighbour, companion) = (Place("Owner", table), Place("Neighbour", other), Place("Companion", table));
        // Both tables have to be stations, since the owner's own station is what the area leaves
        // out.
        foreach (var station in new[] { table, other })
            station.AddCustomerStation("", false);
        var booster = EntityAreaOfEffectBooster.Instance;
        booster.AddAreaExcludingStation(
            owner, Areas.CreateArea(
                Ability("lowerCustomerSpeed", "'percent':60,'radius':300"), BoostEffect.Type.SetCustomerSpeedPercent, 1),
            Game);

        Move(3);
        // A radius of 300 reaches a distance of 3, edge included, and the depth of 5 is ignored.
        // The call returns the change and not the new value: from 100 to 60 is -40.
        Assert.Equal(60 - 100, booster.ToggleChangedSources(neighbour, BoostEffect.Type.SetCustomerSpeedPercent, 100));
        Assert.False(booster.ToggleChangedSources(companion));
        // The call above has already taken the change into account, so asking again without a move
        // reports nothing.
        Assert.False(booster.ToggleChangedSources(neighbour));
        Move(3.01f);
        // Just out of reach the boost is taken back: from 60 to 100 is +40.
        Assert.Equal(40, booster.ToggleChangedSources(neighbour, BoostEffect.Type.SetCustomerSpeedPercent, 100));

        // Moves the whole table; the neighbour was placed under it and goes along.
        void Move(float x) => other.view.gameObject!.Transform.Position = new Vector3(x, 0, 5);
    }

    /// <summary>
    /// Single quotes keep the rows readable and are turned into JSON quotes here, so the values
    /// themselves must not contain any.
    /// </summary>
    private static CharacterAbility Ability(string type, string numbers) => CharacterAbility.Parse(new DictParser(
        (Dictionary<string, object?>)Json.Parse(
            $"{{'type':'{type}','varsJson':{{{numbers}}}}}".Replace('\'', '"'))!, "ability"));
}
