namespace Marrowick.Server;

/// <summary>News: somebody asks how a level is played. The feature that it belongs to answers.</summary>
/// <param name="EventId">The run of an event in which the player has chosen it; 0 for none.</param>
/// <param name="IsInfinite">He plays on after the story: the game has dealt him the level.</param>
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

    /// <summary>As it was started.</summary>
    public static LevelMode Ask(Turn turn, LevelPlay play)
    {
        var mode = Ask(turn, play.Level, play.EventId, play.IsInfinite);
        return play.IsTryOut ? new TryOutMode(turn, mode) : mode;
    }
}
