/*
 * Takes the shuffle time and speed from the difficulty values, or from the base class if there is
 * none.
 */
namespace Marrowick.Game;

public sealed class MiniGame8ParamsHelper(MiniGame miniGame) : MiniGame1ParamsHelper(miniGame)
{
    public override float GetFloatParameter(ParameterName key) =>
        key is ParameterName.ShuffleTime or ParameterName.ShuffleSpeed && GetDifficulty(key) is { } value
            ? ToFloat(value)
            : base.GetFloatParameter(key);
}
