/*
 * Checks when FilledFieldSuppressor silences the compiler's warnings about fields that get no
 * value: CS0649 for never assigned ones, CS8618 for non-nullable ones left null. Diagnose compiles
 * a class through Snippet and returns the ids of the warnings that remain.
 */
namespace Marrowick.Engine.Rules.Tests;

public class FilledFieldSuppressorTests
{
    [Theory]
    [InlineData("class A : EngineObject { [Authored] private string m_Title; public int Size => m_Title.Length; }")]
    [InlineData("class A : EngineObject { [Authored] private string m_Title; public A() { } }")]
    [InlineData("class A : EngineObject { [Authored] private int m_Size; public int Size => m_Size; }")]
    [InlineData("class A : EngineObject { public string title; }")]
    [InlineData("class A : IComponent { public string value; }")]
    public async Task Fields_filled_from_outside_need_no_value(string code) =>
        Assert.Empty(await Diagnose(code));

    /// <summary>
    /// Sorting makes the order of the ids certain. In the third case m_Title is silenced, and both
    /// ids come from text.
    /// </summary>
    [Theory]
    [InlineData(
        "class A : EngineObject { private string m_Title; public int Size => m_Title.Length; }", "CS0649 CS8618")]
    [InlineData("class A : EngineObject { public static string title; }", "CS8618")]
    [InlineData("class A : EngineObject { [Authored] private string m_Title; internal string text; public A() { } }",
        "CS0649 CS8618")]
    [InlineData("class A { public string title; }", "CS8618")]
    public async Task Others_do(string code, string expected) =>
        Assert.Equal(expected, string.Join(' ', (await Diagnose(code)).Order()));

    private static async Task<IEnumerable<string>> Diagnose(string code)
    {
        // A public class keeps CS0649 away from its public fields, which other assemblies could
        // set.
        var diagnostics = await Snippet.Diagnose(
            "using Marrowick.Engine; using Marrowick.Entities; public " + code, new FilledFieldSuppressor());
        return diagnostics.Select(d => d.Id);
    }
}
