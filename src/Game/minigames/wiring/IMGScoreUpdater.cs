namespace Marrowick.Game;

/// <summary>Keeps the score.</summary>
public interface IMGScoreUpdater
{
    /// <summary>A line as it stands now, and the target.</summary>
    Action<ScoreUpdate, int>? UpdateScore { get; set; }

    /// <param name="score">What comes to it.</param>
    void CalculateScore(ScoreUpdate score);
}
