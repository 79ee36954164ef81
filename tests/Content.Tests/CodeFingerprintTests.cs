/*
 * Pins down what CodeFingerprint covers, and shows with LevelIntro that it decides by member and
 * not by type: the constructor counts, while Populate and OnPlayClicked do not.
 */
using System.Reflection;
using Marrowick.Game;

namespace Marrowick.Content.Tests;

public sealed class CodeFingerprintTests
{
    /// <summary>
    /// Includes both visibilities, so that a lookup still finds its member after a change of
    /// access.
    /// </summary>
    private const BindingFlags Any = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public
        | BindingFlags.NonPublic;

    [Fact]
    public void It_covers_what_content_is_made_of_and_leaves_out_what_only_the_game_runs()
    {
        var code = new CodeFingerprint(typeof(CodeFingerprint).Assembly);

        Assert.True(code.Covers(typeof(Painter).GetMethod(nameof(Painter.Draw), Any)!));
        Assert.True(code.Covers(typeof(LevelIntro).GetConstructor(Any, [])!));
        Assert.False(code.Covers(typeof(LevelIntro).GetMethod(nameof(LevelIntro.Populate), Any)!));
        Assert.False(code.Covers(typeof(LevelIntro).GetMethod(nameof(LevelIntro.OnPlayClicked), Any)!));
    }
}
