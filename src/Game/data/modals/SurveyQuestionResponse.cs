namespace Marrowick.Game;

/// <summary>Player's answer: selected options or free text.</summary>
public readonly record struct SurveyQuestionResponse(int id, List<int> answers, string text)
{
    public Dictionary<string, object?> ToDict() => new()
    {
        ["id"] = id,
        ["answers"] = answers,
        ["text"] = text,
    };
}
