namespace Marrowick.Engine;

/// <summary>A way from one state to another.</summary>
public sealed class AnimatorTransition
{
    /// <summary>Empty: from every other state.</summary>
    public string From = "";

    public string To = "";
    public AnimatorCondition Condition;

    /// <summary>The trigger or truth value that it looks at.</summary>
    public string Parameter = "";

    /// <summary>Seconds in which one state fades into the other.</summary>
    public float Blend;
}
