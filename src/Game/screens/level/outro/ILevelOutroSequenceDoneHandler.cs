namespace Marrowick.Game;

/// <summary>Knows where the player goes after one kind of level.</summary>
public interface ILevelOutroSequenceDoneHandler
{
    void Start(LevelOutroController.SequenceMode sequenceMode, int currentWinConditionCount, int prevWinConditionCount);
}
