/*
 * Checks that StateTypeAnalyzer objects to GameState.Of with a type of the framework and accepts
 * one declared in the program, even when that merely derives from HashSet.
 */
namespace Marrowick.Engine.Rules.Tests;

public class StateTypeAnalyzerTests
{
    [Theory]
    [InlineData("System.Collections.Generic.HashSet<string>", "'HashSet<string>'")]
    [InlineData("System.Random", "'Random'")]
    [InlineData("Names", null)]
    public async Task State_needs_a_type_of_its_own(string type, string? message)
    {
        var found = await Snippet.Diagnose(
            $$"""
            public static class GameState { public static T Of<T>() where T : class, new() => new(); }
            public static class Shift
            {
                public static object Run() => GameState.Of<{{type}}>();
                private sealed class Names : System.Collections.Generic.HashSet<string>;
            }
            """,
            new StateTypeAnalyzer());
        // No message stands for no report; otherwise exactly one is due, naming the type without
        // its namespace.
        if (message is null)
            Assert.Empty(found);
        else
            Assert.Contains(message, Assert.Single(found).GetMessage());
    }
}
