namespace Marrowick.Game;

/// <summary>Keeps the score.</summary>
public interface IMGScoreUpdater
{
    /// <summary>Receives the new score and the target.</summary>
    Action<ScoreUpdate, int>? UpdateScore { get; set; }

    /// <param name="score">Points to add.</param>
    void CalculateScore(ScoreUpdate score);
}
