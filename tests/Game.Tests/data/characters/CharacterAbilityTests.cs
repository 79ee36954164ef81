/*
 * Checks how a character ability is read from a row: the type name picks the class, and varsJson
 * supplies its numbers, which single venues can override.
 */
namespace Marrowick.Game.Tests;

public sealed class CharacterAbilityTests : GameTest
{
    private const string Slower = "'type':'lowerCustomerSpeed', 'varsJson':";

    /// <summary>
    /// A key such as 'v3_percent' replaces one number in venue 3 only; the radius still falls back
    /// to 'radius' or, without that, to 390. Malformed prefixes like 'vx_' are ignored. With no
    /// general numbers at all, other venues get 0 for both, not the 390.
    /// </summary>
    [Theory]
    [InlineData("{'percent':20}", 0, 20, 390)]
    [InlineData("{'percent':20, 'radius':250}", 0, 20, 250)]
    [InlineData("{'v12_radius':100, 'percent':20, 'v3_percent':50}", 3, 50, 390)]
    [InlineData("{'v12_radius':100, 'percent':20, 'v3_percent':50}", 12, 20, 100)]
    [InlineData("{'v12_radius':100, 'percent':20, 'v3_percent':50}", 5, 20, 390)]
    [InlineData("{'percent':20, 'v0_percent':1, 'vx_percent':2, 'v7percent':3}", 7, 20, 390)]
    [InlineData("{'v7_percent':5}", 1, 0, 0)]
    [InlineData("null", 1, 0, 0)]
    public void A_venue_can_have_numbers_of_its_own(string vars, int venueId, int percent, float radiusInPercent)
    {
        var ability = (LowerCustomerSpeedAbility)Rows.Read(CharacterAbility.Parse, $"{{{Slower}{vars}}}");
        var here = ability.GetVenueOverride(venueId);
        // The radius is kept as a fraction, 3.9 for 390, so the product is rounded before the
        // exact comparison.
        Assert.Equal((percent, radiusInPercent), (here.percent, MathF.Round(here.radius * 100)));
    }

    /// <summary>
    /// Names must match exactly: 'addTimeAbility' is known and 'addTime' is not. An unknown or
    /// absent name gives an UnknownAbility instead of an exception.
    /// </summary>
    [Theory]
    [InlineData("{'type':'cutsInLine'}", typeof(CutsInLineAbility))]
    [InlineData("{'type':'addTimeAbility', 'varsJson':{'time':5}}", typeof(AddTimeAbility))]
    [InlineData("{'type':'addTime', 'varsJson':{'time':5}}", typeof(UnknownAbility))]
    [InlineData("{}", typeof(UnknownAbility))]
    public void The_name_tells_the_ability(string row, Type expected) =>
        Assert.IsType(expected, Rows.Read(CharacterAbility.Parse, row));
}
