/*
 * Checks the reading of mock answers from local files and the search for a record by its id. Both
 * give null when there is nothing to return.
 */
namespace Marrowick.Game.Tests;

public sealed class ParseUtilsTests : GameTest
{
    [Fact]
    public void An_answer_can_be_written_by_hand()
    {
        ExpectError("Failed to read the file for mock JSON response at path 'LocalConfig/none'!");
        Assert.Null(ParseUtils.GetMockResponse<BaseMarrowickResponse>("LocalConfig/none"));
        Assert.NotNull(ParseUtils.GetMockResponse<BaseMarrowickResponse>("Factory_Strings"));
        // The file exists, as the check above shows, but it does not fit this response type; that
        // is reported with a different message from a missing file.
        ExpectError("Failed to parse the JSON for mock JSON response at path 'Factory_Strings'!");
        Assert.Null(ParseUtils.GetMockResponse<ListOfStrings>("Factory_Strings"));
    }

    [Fact]
    public void The_first_record_with_the_id_is_found_between_empty_places()
    {
        // The leading null must be skipped. Two records share id 7, so only a comparison by
        // reference tells which was found.
        LevelProgress?[] rows = [null, new(7, null, 1), new(7, null, 2)];
        Assert.Same(rows[1], ObjectWithIntIdUtils.FindOrNull(7, rows));
        Assert.Null(ObjectWithIntIdUtils.FindOrNull<LevelProgress, int>(7, null));
    }

    private sealed class ListOfStrings : HttpResponse
    {
        public override void ParseResponse(DictParser parser) => parser.GetList("Strings");
    }
}
