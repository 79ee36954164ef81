/*
 * Reads three color parameters of game 6 from its difficulty values, cut to whole numbers, and
 * leaves the rest to the base class.
 */
namespace Marrowick.Game;

public sealed class MiniGame6ParamsHelper(MiniGame miniGame) : MiniGame1ParamsHelper(miniGame)
{
    public override int GetIntParameter(ParameterName key) =>
        key is ParameterName.Targetcolorchangeinterval or ParameterName.Tilecolorchangeinterval
            or ParameterName.Mintargetcolortiles
        && GetDifficulty(key) is { } value
            ? (int)ToFloat(value)
            : base.GetIntParameter(key);
}
