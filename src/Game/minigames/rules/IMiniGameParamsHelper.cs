namespace Marrowick.Game;

/// <summary>
/// Parameters of a mini-game. It gets harder with each win, so the values depend on the player's wins.
/// </summary>
public interface IMiniGameParamsHelper
{
    int GetWins { get; }

    int GetIntParameter(ParameterName key);

    float GetFloatParameter(ParameterName key);

    string GetStringParameter(ParameterName key);

    /// <summary>Adjusts a value when the game gets harder during play.</summary>
    float ApplyDifficultyParams(object value, ParameterName key);

    bool IsWon(ScoreUpdate score);

    bool IsWonAgainstEnemy(ScoreUpdate player, ScoreUpdate enemy);

    /// <summary>Supports numbers and vectors with two or three components.</summary>
    T GetParameterValueFor<T>(ParameterName key) where T : struct;
}
