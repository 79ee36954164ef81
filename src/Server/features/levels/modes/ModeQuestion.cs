namespace Marrowick.Server;

/// <summary>News: asks for the mode of a level. The feature that it belongs to sets it.</summary>
/// <param name="EventId">Run of the event in which the player has chosen it; 0 for none.</param>
/// <param name="IsInfinite">Whether it was chosen in quick play.</param>
internal sealed record ModeQuestion(LevelPath Level, int EventId, bool IsInfinite)
{
    /// <summary>Null for a level of the story.</summary>
    public LevelMode? Mode { get; set; }

    public static LevelMode Ask(Turn turn, LevelPath level, int eventId, bool isInfinite = false)
    {
        var question = new ModeQuestion(level, eventId, isInfinite);
        turn.Tell(question);
        return question.Mode ?? new StoryMode(turn, level);
    }

    /// <summary>Returns the mode in which the shift was started.</summary>
    public static LevelMode Ask(Turn turn, LevelPlay play)
    {
        var mode = Ask(turn, play.Level, play.EventId, play.IsInfinite);
        return play.IsTryOut ? new TryOutMode(turn, mode) : mode;
    }
}
