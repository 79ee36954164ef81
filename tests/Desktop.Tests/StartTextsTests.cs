/*
 * Checks that StartTexts.Explain gives a different text for each of five languages, names the
 * folder, and falls back to English for an unknown one.
 */
using Marrowick.Engine;
using Marrowick.Server;

namespace Marrowick.Desktop.Tests;

public sealed class StartTextsTests
{
    [Fact]
    public void Each_problem_with_the_save_is_explained_in_the_players_language()
    {
        foreach (var problem in Enum.GetValues<SaveProblem>())
        {
            var lack = Essentials.Explain(new UnusableSaveException(problem, "/a/folder"));
            var texts = Array.ConvertAll(["en", "de", "fr", "es", "it"], language => StartTexts.Explain(lack, language));
            Assert.Equal(texts, texts.Distinct());
            Assert.All(texts, text => Assert.Contains("/a/folder", text));
            Assert.Equal(texts[0], StartTexts.Explain(lack, "pl"));
        }
        // A problem without a translation keeps its own message, even when German is asked for.
        Assert.Equal("as it is", StartTexts.Explain(new MissingPlatformException("as it is"), "de"));
    }
}
