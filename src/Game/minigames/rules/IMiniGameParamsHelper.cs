namespace Marrowick.Game;

/// <summary>
/// Tells a mini-game how it is set up. It gets harder with each win, so the answers change with those of the player.
/// </summary>
public interface IMiniGameParamsHelper
{
    int GetWins { get; }

    int GetIntParameter(ParameterName key);

    float GetFloatParameter(ParameterName key);

    string GetStringParameter(ParameterName key);

    /// <summary>What comes of a value when the game gets harder during play.</summary>
    float ApplyDifficultyParams(object value, ParameterName key);

    bool IsWon(ScoreUpdate score);

    bool IsWonAgainstEnemy(ScoreUpdate player, ScoreUpdate enemy);

    /// <summary>Numbers, and vectors of two or three parts.</summary>
    T GetParameterValueFor<T>(ParameterName key) where T : struct;
}
