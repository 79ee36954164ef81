namespace Marrowick.Game;

/// <summary>Decides where the player goes after a certain type of level.</summary>
public interface ILevelOutroSequenceDoneHandler
{
    /// <summary>
    /// Requests what the next screen shows while the earnings are still visible, so that the stage is not empty meanwhile.
    /// </summary>
    void Prepare(Action onReady) => onReady();

    void Start(LevelOutroController.SequenceMode sequenceMode, int currentWinConditionCount, int prevWinConditionCount);
}
