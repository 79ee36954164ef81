namespace Marrowick.Game;

/// <summary>Event source that earns points.</summary>
public interface IMGScoreUpdateTrigger
{
    /// <summary>Receives the points to add.</summary>
    Action<ScoreUpdate>? UpdateScore { get; set; }
}
