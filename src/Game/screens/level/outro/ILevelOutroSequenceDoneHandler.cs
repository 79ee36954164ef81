namespace Marrowick.Game;

/// <summary>Decides where the player goes after a certain type of level.</summary>
public interface ILevelOutroSequenceDoneHandler
{
    void Start(LevelOutroController.SequenceMode sequenceMode, int currentWinConditionCount, int prevWinConditionCount);
}
