namespace Marrowick.Game;

/// <summary>What the player answered: some of the given answers, or words of their own.</summary>
public readonly record struct SurveyQuestionResponse(int id, List<int> answers, string text)
{
    public Dictionary<string, object?> ToDict() => new()
    {
        ["id"] = id,
        ["answers"] = answers,
        ["text"] = text,
    };
}
