/*
 * Checks the small values that name a level or an asset: LevelPath read from free text, from
 * comma-separated numbers and compared with request parameters, LevelSelection compared by type,
 * and AssetInfo parsed from JSON. Text that names no level gives the path V0 C0 L0 rather than an
 * exception.
 */
namespace Marrowick.Game.Tests;

public sealed class PathTests : GameTest
{
    /// <summary>
    /// The pattern may stand inside other text and in either case, but without spaces, so the
    /// output of ToString cannot be read back. Venue 0 and a number too large for an int are
    /// refused.
    /// </summary>
    [Theory]
    [InlineData("V1C2L3", "V1 C2 L3")]
    [InlineData("go to v1c2l3!", "V1 C2 L3")]
    [InlineData("V1 C2 L3", "V0 C0 L0")]
    [InlineData("V0C1L1", "V0 C0 L0")]
    [InlineData("V99999999999C1L1", "V0 C0 L0")]
    public void A_level_is_read_from_a_text(string text, string expected) =>
        Assert.Equal(expected, LevelPath.ParseFromString(text).ToString());

    /// <summary>
    /// Unlike the form above, zeros are accepted here, as are spaces around a number. Too few
    /// numbers, or one that is not a number, give the empty path.
    /// </summary>
    [Theory]
    [InlineData("0,0,5", "V0 C0 L5")]
    [InlineData(" 1, 2,3", "V1 C2 L3")]
    [InlineData("1,2", "V0 C0 L0")]
    [InlineData("1,2,x", "V0 C0 L0")]
    public void A_level_is_read_from_a_row_of_numbers(string text, string expected) =>
        Assert.Equal(expected, LevelPath.ParseFromCSV(text).ToString());

    [Theory]
    [InlineData(1, 1, 1, true)]
    [InlineData(2, 0, 0, true)]
    [InlineData(1, 1, 2, false)]
    [InlineData(1, 2, 1, false)]
    [InlineData(2, 1, 0, false)]
    public void The_first_level_is_always_open(int venue, int chapter, int level, bool expected) =>
        Assert.Equal(expected, LevelPath.IsAlwaysUnlocked(new LevelPath(venue, chapter, level)));

    [Fact]
    public void A_request_is_for_a_level_whether_it_was_sent_or_read()
    {
        var path = new LevelPath(1, 2, 3);
        var sent = new Dictionary<string, object?> { ["level"] = path.ToDict() };
        Assert.True(path.EqualsRequestParams(sent));
        // Going through JSON can change the number types and the kind of dictionary, so the
        // comparison must accept both forms.
        Assert.True(path.EqualsRequestParams(Json.ParseObject(Json.Write(sent))!));
        Assert.False(new LevelPath(1, 2, 4).EqualsRequestParams(sent));
        // A request without a level is no match and must not throw.
        Assert.False(path.EqualsRequestParams([]));
    }

    [Fact]
    public void A_selection_of_unknown_type_equals_every_type()
    {
        var unknown = new LevelSelection(1, 1, 1, Level.LevelType.unknown);
        var story = new LevelSelection(1, 1, 1, Level.LevelType.story);
        var vip = new LevelSelection(1, 1, 1, Level.LevelType.vip);
        // The unknown type acts as a wildcard, so equality is not transitive here: unknown equals
        // both vip and story, which differ from each other.
        Assert.True(unknown == vip && unknown == story && story != vip);
        // Equal selections need equal hash codes, so the type must not influence the hash.
        Assert.Equal(unknown.GetHashCode(), vip.GetHashCode());
    }

    /// <summary>
    /// "a:n:x" is split at the colons into atlas a and name n, and the rest is ignored. The id is
    /// taken from 'id', or from 'assetId' if that is missing. The last row's icon is redirected to
    /// another bundle.
    /// </summary>
    [Theory]
    [InlineData("""{"bundle":"b","name":"a:n:x","id":7,"assetId":0}""", "b", "a", "n", 7)]
    [InlineData("""{"bundle":"b","name":"n","assetId":3}""", "b", "", "n", 3)]
    [InlineData("""{"bundle":"bundle_icons","name":"mystery_boost_1"}""",
        "bundle_icons_boxes", "", "mystery_boost_1", 0)]
    public void An_asset_is_found_where_it_lies_now(string json, string bundle, string atlas, string name, int id)
    {
        var asset = AssetInfo.Parse(new DictParser(Json.ParseObject(json), typeof(AssetInfo)));
        Assert.Equal((bundle, atlas, name, id), (asset.bundle, asset.atlas, asset.name, asset.assetId));
    }

    [Fact]
    public void An_asset_without_a_name_is_none()
    {
        // The missing name is logged as an error, and the optional read turns the failure into
        // null.
        ExpectError("Missing non optional field 'name'!");
        var parser = new DictParser(Json.ParseObject("""{"icon":{"bundle":"b"}}"""), "Sample");
        Assert.Null(parser.GetOptParsedObject("icon", AssetInfo.Parse));
    }
}
