namespace Marrowick.Game;

/// <summary>Something in a game that earns points.</summary>
public interface IMGScoreUpdateTrigger
{
    /// <summary>What comes to the score.</summary>
    Action<ScoreUpdate>? UpdateScore { get; set; }
}
