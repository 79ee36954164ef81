/*
 * Holds components and records whose fields cover the cases of authored data: references, lists,
 * nested records, structs and fields that are not carried over.
 */
namespace Marrowick.Engine.Tests;

/// <summary>A component with one field of each sort that authored data knows.</summary>
internal class Sample : Component
{
    /// <summary>
    /// The default differs from 0, so a test can tell an untouched field from a lost one.
    /// </summary>
    public int Number = 3;
    public Component? Other;
    public Component? Outside;
    public IMarked? Anyone;
    public SceneObject? Home;
    public List<Step> Steps = [];
    public Place Place;
    public object? Extra;
    public int[][] Grid = [];
    public Action? Callback;
    public readonly List<int> Fixed = [];
}

internal interface IMarked;

internal sealed class DerivedSample : Sample, IMarked
{
    /// <summary>
    /// A private field counts as data only with Authored; m_Passing has none and stays 0 in a copy.
    /// </summary>
    [Authored] private int m_Hidden;
    private int m_Passing;

    public int Hidden
    {
        get => m_Hidden;
        set => m_Hidden = value;
    }

    public int Passing
    {
        get => m_Passing;
        set => m_Passing = value;
    }
}

internal class Step
{
    public string Label = "";
    public SceneObject? Target;
}

internal sealed class LongStep : Step
{
    public float Length;
}

internal struct Place
{
    public string Name;
    public Component? Target;
    public int[] Marks;
}
