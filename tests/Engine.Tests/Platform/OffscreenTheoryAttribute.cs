namespace Marrowick.Engine.Tests;

/// <summary>Like <see cref="OffscreenFactAttribute"/>, for a table of cases.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class OffscreenTheoryAttribute : TheoryAttribute
{
    public OffscreenTheoryAttribute() => Skip = new OffscreenFactAttribute().Skip;
}
