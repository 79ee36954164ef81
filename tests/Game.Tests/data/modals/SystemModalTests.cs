/*
 * Checks two rules of server-sent popups: when a SystemModal ends, and which answers a
 * SurveyQuestion accepts. Both tests parse a small row and question the result.
 */
namespace Marrowick.Game.Tests;

public sealed class SystemModalTests : GameTest
{
    private const string Required =
        "'id':1, 'locIdTitle':'', 'locIdDescription':'', 'hasClose':true, 'locIdDeepLinkActionMain':''";

    /// <summary>
    /// Ten seconds are taken off a real end, so 60000 ms gives 50 s. An end of 0 means none and is
    /// left as it is, and a missing one lies one millisecond before the epoch. The largest long is
    /// first cut to the last millisecond that a DateTime can hold, so that the conversion does not
    /// overflow.
    /// </summary>
    [Theory]
    [InlineData("", false, -0.001)]
    [InlineData(", 'expires':0", false, 0)]
    [InlineData(", 'expires':60000", true, 50)]
    [InlineData(", 'expires':9223372036854775807", true, 253402300789.999)]
    public void A_popup_ends_before_the_server_closes_it(string expires, bool hasEnd, double seconds)
    {
        var modal = Rows.Read(SystemModal.Parse, $"{{{Required}{expires}}}");
        Assert.Equal((hasEnd, seconds), (modal.HasEndDate(), (modal.endDate - DateTime.UnixEpoch).TotalSeconds));
    }

    /// <summary>
    /// If no answer is marked as correct, even id 9, which the question does not list, is accepted.
    /// With one marked, the others and unknown ids are wrong.
    /// </summary>
    [Theory]
    [InlineData("true", 1, true)]
    [InlineData("true", 2, false)]
    [InlineData("true", 9, false)]
    [InlineData("false", 9, true)]
    public void Where_no_answer_is_right_every_answer_is(string firstIsRight, int answerId, bool expected)
    {
        var question = Rows.Read(SurveyQuestion.Parse, $$"""
            {'id':1, 'locIdText':'', 'answers':[{'id':1, 'locIdText':'', 'correct':{{firstIsRight}}},
                                                {'id':2, 'locIdText':'', 'correct':false}]}
            """);
        Assert.Equal(expected, question.IsCorrectAnswer(answerId));
    }
}
