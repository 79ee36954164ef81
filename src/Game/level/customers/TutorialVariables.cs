namespace Marrowick.Game;

/// <summary>Tutorial variables that control guests.</summary>
internal static class TutorialVariables
{
    /// <summary>Returns whether a running tutorial overrides the variable.</summary>
    public static bool TryGetOverride<T>(string name, out T value)
    {
        value = TutorialState.GetStateVariableValue<T>(name);
        return TutorialManager.Instance.InTutorialMode && !TutorialState.IsStateVariableValueDefault<T>(name);
    }
}
