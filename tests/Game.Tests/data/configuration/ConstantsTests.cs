/*
 * Checks how rows of ids and values become typed constants, what applies when a row is absent or
 * damaged, and how overrides produce a changed copy. Rows are parsed either straight into
 * Constants or into a dictionary, which is the form ApplyOverrides takes. Both ways share the List
 * helper, so the tests contain only the rows that matter.
 */
namespace Marrowick.Game.Tests;

public sealed class ConstantsTests : GameTest
{
    public ConstantsTests() => ExpectErrors("MISSING CONFIG");

    [Fact]
    public void Each_kind_of_constant_takes_its_part_of_the_row()
    {
        // Numbers and switches read 'value'; level paths, id lists and dates read 'stringValue'.
        // The first id appears twice to show that the later row wins.
        var constants = Read("""
            {'id':'continuesAllowedPerLevel', 'value':1}, {'id':'continuesAllowedPerLevel', 'value':2.5},
            {'id':'continuePercentTowardNextStar', 'value':71.5},
            {'id':'eventEnergyRefillCostId', 'value':8},
            {'id':'dailyGoalsEnabled', 'value':0.5}, {'id':'mapCatalogEnabled', 'value':-1},
            {'id':'interstitialMinVCL', 'stringValue':'1,2,3'}, {'id':'connectEmailAutopopVCL', 'stringValue':'1,2'},
            {'id':'appTrackingQuestIdsToSendCompletionEvents', 'stringValue':'12,x,15'},
            {'id':'loginReminderModalMinLevel', 'stringValue':'V1C2L3,x'},
            {'id':'maintenanceModelStartDateTime', 'stringValue':'2030-05-01T12:00:00+02:00'}
            """);

        // Halves round to the even neighbour: 2.5 becomes 2 and 71.5 becomes 72.
        Assert.Equal((2, 72, 8), (constants.continuesAllowedPerLevel, constants.continuePercentTowardNextStar,
            constants.nipEventEnergyRefillCostId));
        // A switch is on for values above zero and is not rounded first, or 0.5 would turn it off;
        // -1 is off. The third switch has no row and shows its default.
        Assert.Equal((true, false, true), (constants.dailyGoalsEnabled, constants.mapCatalogEnabled,
            constants.levelIntroAutoSelectBoosts));
        Assert.Equal(new LevelPath(1, 2, 3), constants.interstitialMinVCL);
        // "1,2" lacks the level, so the whole path is dropped instead of being half filled.
        Assert.Equal(default, constants.connectEmailAutopopVCL);
        // An unreadable entry vanishes from a list of ids, whereas in a list of level paths, as in
        // the next check, it keeps its place as a default value.
        Assert.Equal([12, 15], constants.appTrackingQuestIdsToSendCompletionEvents);
        Assert.Equal([new LevelPath(1, 2, 3), default], constants.loginReminderModalMinLevel);
        // No row sets this one, so the default applies.
        Assert.Equal(0.1f, constants.stationTimerDecayRate);
        // The offset is applied and the time held as UTC: 12:00 at +02:00 is 10:00.
        Assert.Equal(new DateTime(2030, 5, 1, 10, 0, 0), constants.maintenanceModelStartDateTime);
    }

    [Fact]
    public void No_maintenance_is_planned_without_a_date_or_with_a_damaged_one()
    {
        // Only the damaged date is reported. The display date has no row at all and stays at its
        // default without an error.
        ExpectError("'maintenanceModelEndDateTime' is no date: 'soon'");
        var constants = Read("{'id':'maintenanceModelEndDateTime', 'stringValue':'soon'}");
        Assert.Equal(default, constants.maintenanceModelDisplayDateTime);
        Assert.Equal(default, constants.maintenanceModelEndDateTime);
    }

    [Fact]
    public void Overrides_change_what_they_name_in_a_new_object()
    {
        var constants = Read("""
            {'id':'energyRegenerationRatePerMin', 'value':0.5}, {'id':'connectEmailAutopopCooldownInDays', 'value':3},
            {'id':'interstitialMinVCL', 'stringValue':'1,2,3'}, {'id':'questAdRewardId', 'value':7}
            """);
        // The ids here are not always those of the full list: 'connectEmailAutopopCooldown' sets
        // the constant ending in InDays, while the push notification id written with that ending
        // changes nothing. A path named without a 'stringValue' is reset to Undefined.
        var changed = Constants.ApplyOverrides(constants, Parse("""
            {'id':'energyRegenerationRatePerMin', 'value':2}, {'id':'connectEmailAutopopCooldown', 'value':4},
            {'id':'pushNotificationAutopopCooldownInDays', 'value':9}, {'id':'interstitialMinVCL'},
            {'id':'emailValidationRewardId', 'value':6}
            """));

        // The object passed in must keep its values, since the overrides go into a new one.
        Assert.Equal((0.5f, 3), (constants.energyRegenerationRatePerMin, constants.connectEmailAutopopCooldownInDays));
        Assert.Equal((2, 4, 0), (changed.energyRegenerationRatePerMin, changed.connectEmailAutopopCooldownInDays,
            changed.pushNotificationAutopopCooldownInDays));
        // The 7 comes from the first list and is carried over, because no override names it.
        Assert.Equal((7, 6, LevelPath.Undefined), (changed.questAdRewardId, changed.emailValidationRewardId,
            changed.interstitialMinVCL));
        // Without overrides no copy is made; the same instance comes back.
        Assert.Same(constants, Constants.ApplyOverrides(constants, null));
    }

    [Fact]
    public void Venue_events_refill_with_standard_energy_but_have_no_price_of_their_own()
    {
        // Raised by the price lookup, which does not know this energy type and answers 0. The
        // regeneration rate does know it and uses the standard 0.5.
        ExpectError("unknown 'EnergyType' value (integer '2')!");
        var constants = Read(
            "{'id':'energyRegenerationRatePerMin', 'value':0.5}, {'id':'energyRefillCostId', 'value':4}");
        Assert.Equal(0.5f, constants.GetEnergyRegenRatePerMin(EnergyType.VVEEvent));
        Assert.Equal(0, constants.GetEnergyRefillCostId(EnergyType.VVEEvent));
        Assert.Equal(4, constants.GetEnergyRefillCostId(EnergyType.Standard));
    }

    private static Constants Read(string rows) => Constants.ParseFromList(List(rows));

    private static Dictionary<string, Constants.Constant>? Parse(string rows) =>
        Constants.ParseConstantsDictFromList(List(rows));

    /// <summary>
    /// Rows.Object reads an object, so the rows are wrapped in one and the bare list is taken out
    /// again.
    /// </summary>
    private static List<object?> List(string rows) => (List<object?>)Rows.Object($"{{'rows':[{rows}]}}")["rows"]!;
}
