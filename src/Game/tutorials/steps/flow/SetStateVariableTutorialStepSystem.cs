/*
 * Reads every step parameter whose name starts with "variable", in any case, and stores its value
 * in TutorialState under the given id. Do takes the text apart and Set converts it to the named
 * type. The step finishes in the same call, after the last parameter.
 */
using System.Globalization;

namespace Marrowick.Game;

/// <summary>
/// Sets state variables from a list such as "MapTapHoldAllowed:bool=false". Invalid entries are ignored.
/// </summary>
public sealed class SetStateVariableTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<SetStateVariableTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, SetStateVariableTutorialStepComponent step)
    {
        foreach (var (name, text) in step.stepParams ?? [])
        {
            // "MapTapHoldAllowed:bool=false" splits at '=' into "MapTapHoldAllowed:bool" and
            // "false", then at ':' into id and type. Both splits must give exactly two parts, so a
            // string value containing '=' is skipped.
            if (name.StartsWith("variable", StringComparison.OrdinalIgnoreCase)
                && text.Split('=') is [var variable, var value] && variable.Split(':') is [var id, var type])
                Set(id, type, value);
        }
        Finish(entity, step);
    }

    private static void Set(string id, string type, string value)
    {
        // Type names are case-sensitive, and an unknown one sets nothing.
        switch (type)
        {
            case "float":
                TutorialState.SetStateVariableValue(id, float.Parse(value, CultureInfo.InvariantCulture));
                break;
            case "int":
                TutorialState.SetStateVariableValue(id, int.Parse(value, CultureInfo.InvariantCulture));
                break;
            case "long":
                TutorialState.SetStateVariableValue(id, long.Parse(value, CultureInfo.InvariantCulture));
                break;
            case "bool":
                TutorialState.SetStateVariableValue(id, bool.Parse(value));
                break;
            case "string":
                TutorialState.SetStateVariableValue(id, value);
                break;
        }
    }
}
