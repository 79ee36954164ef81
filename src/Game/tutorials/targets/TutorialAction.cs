using System.Text;

namespace Marrowick.Game;

/// <summary>Action that has happened, or that a step waits for.</summary>
/// <param name="stepComponent">Null for an action that has happened.</param>
public sealed class TutorialAction(
    ActionTutorialStepComponent? stepComponent, TutorialActionType actionType, string[]? actions,
    bool partialParamMatchAllowed)
{
    public readonly ActionTutorialStepComponent? stepComponent = stepComponent;
    public readonly TutorialActionType actionType = actionType;
    public readonly string[]? actions = actions;
    public readonly bool partialParamMatchAllowed = partialParamMatchAllowed;

    public override string ToString()
    {
        var text = new StringBuilder($"Tutorial Action type: {actionType}\n");
        foreach (var (i, action) in (actions ?? []).Index())
            text.Append($"param [{i}] = {action}\n");
        return text.ToString();
    }
}
