namespace Marrowick.Engine.Tests;

/// <summary>See <see cref="OffscreenFactAttribute"/>; for tests with a table of cases.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class OffscreenTheoryAttribute : TheoryAttribute
{
    public OffscreenTheoryAttribute() => Skip = new OffscreenFactAttribute().Skip;
}
