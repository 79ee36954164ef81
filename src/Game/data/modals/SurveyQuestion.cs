/*
 * Holds a question with its options and judges the chosen one, for quizzes as well as surveys
 * without a right answer.
 */
namespace Marrowick.Game;

public sealed class SurveyQuestion(DictParser parser) : ObjectWithIntId(parser.GetInt("id"))
{
    public static readonly Func<DictParser, SurveyQuestion> Parse = parser => new(parser);

    public readonly string locIdText = parser.GetString("locIdText");
    public readonly SurveyAnswer[] answers = parser.GetParsedObjects("answers", SurveyAnswer.Parse);

    /// <summary>
    /// Also false for an empty list; IsCorrectAnswer then accepts every id, even one not among the
    /// answers.
    /// </summary>
    public bool hasCorrectAnswers => answers.Any(answer => answer.correct);

    /// <summary>Returns true for any answer when the question has no correct one.</summary>
    public bool IsCorrectAnswer(int answerId) =>
        !hasCorrectAnswers || answers.Any(answer => answer.id == answerId && answer.correct);
}
