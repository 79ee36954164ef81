namespace Marrowick.Engine;

/// <summary>A transition between two states.</summary>
public sealed class AnimatorTransition
{
    /// <summary>"" for every other state.</summary>
    public string From = "";

    public string To = "";
    public AnimatorCondition Condition;

    /// <summary>Name of the trigger or flag.</summary>
    public string Parameter = "";

    /// <summary>Duration of the transition in seconds.</summary>
    public float Blend;
}
