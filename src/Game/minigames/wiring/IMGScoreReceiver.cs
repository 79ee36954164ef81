namespace Marrowick.Game;

public interface IMGScoreReceiver
{
    /// <param name="target">0 when there is none to be shown.</param>
    void UpdateScoreText(ScoreUpdate score, int target);
}
