namespace Marrowick.Game;

public interface IMGScoreReceiver
{
    /// <param name="target">0 when there is no target to show.</param>
    void UpdateScoreText(ScoreUpdate score, int target);
}
