/*
 * Holds one option of a SurveyQuestion, which uses the correct flag to judge the player's choice.
 */
namespace Marrowick.Game;

public sealed class SurveyAnswer(DictParser parser) : ObjectWithIntId(parser.GetInt("id"))
{
    public static readonly Func<DictParser, SurveyAnswer> Parse = parser => new(parser);

    public readonly string locIdText = parser.GetString("locIdText");
    public readonly bool correct = parser.GetBool("correct");
}
