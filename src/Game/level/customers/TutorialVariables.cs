namespace Marrowick.Game;

/// <summary>How a tutorial steers the guests.</summary>
internal static class TutorialVariables
{
    /// <summary>Whether a tutorial runs and has changed the variable.</summary>
    public static bool TryGetOverride<T>(string name, out T value)
    {
        value = TutorialState.GetStateVariableValue<T>(name);
        return TutorialManager.Instance.InTutorialMode && !TutorialState.IsStateVariableValueDefault<T>(name);
    }
}
