/*
 * Checks what DebugUtils.LogError writes, how it counts repetitions and how it names the place of
 * an error. Each report leaves an error and a breadcrumb in the log, which the constructor sorts
 * into two lists by level. Expected errors are announced to the base class before they are logged.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public class DebugUtilsTests : GameTest
{
    private readonly List<string> m_Errors = [];
    private readonly List<string> m_Breadcrumbs = [];

    /// <summary>
    /// Every level other than Error lands in m_Breadcrumbs.
    /// </summary>
    public DebugUtilsTests() =>
        Log.Book.Written += (level, text) => (level == LogLevel.Error ? m_Errors : m_Breadcrumbs).Add(text);

    [Fact]
    public void A_message_is_reported_so_often_and_then_no_more()
    {
        ExpectErrors("Kitchen.Cook: burnt");
        // The details differ in each round but do not make a new message, so the third call is
        // dropped. The second report, the last one allowed, announces the silence.
        for (var i = 0; i < 3; i++)
            DebugUtils.LogError("Kitchen.Cook: burnt", maxRepetitions: 2, unrepeatedDetails: $"pan {i}");
        // With a limit of zero not even the first report is written or counted.
        DebugUtils.LogError("Kitchen.Cook: Burnt", maxRepetitions: 0);

        Assert.Equal(2, m_Errors.Count);
        Assert.Equal(2, DebugUtils.NumErrors);
        Assert.DoesNotContain("will not be repeated", m_Breadcrumbs[0]);
        Assert.Contains("will not be repeated", m_Breadcrumbs[1]);
        Assert.Contains("pan 1", m_Errors[1]);
        Assert.StartsWith("DebugUtilsTests.A_message_is_reported_so_often_and_then_no_more: ", m_Errors[0]);
    }

    /// <summary>
    /// The flag decides the text used for counting: "boom. Loading failed" with the exception,
    /// "Loading failed" without it. The written reason names the exception in both cases.
    /// </summary>
    [Theory]
    [InlineData(false, "boom. Loading failed", " Exception: System.FormatException: boom. Loading failed")]
    [InlineData(true, "Loading failed", " Exception: System.FormatException: boom: Loading failed")]
    public void A_caught_exception_is_named_once(bool isLeftOut, string counted, string reason)
    {
        ExpectError(reason);
        var fault = Assert.Throws<FormatException>(Explode);
        DebugUtils.LogError(
            "Loading failed", forwardedException: fault, omitForwardedExceptionFromReasonMessage: isLeftOut);
        // The report is headed by the method that threw, taken from the exception, and not by this
        // test, which logs it.
        Assert.StartsWith($"{nameof(DebugUtilsTests)}.{nameof(Explode)}{reason}\n", m_Breadcrumbs[0]);
        // It was counted under this text.
        DebugUtils.LogError(counted);
        Assert.Single(m_Errors);
    }

    [Fact]
    public void A_report_tells_where_in_the_scene_it_happened_and_whom_to_blame()
    {
        ExpectError("Menu: no price");
        Load(new Engine.Tests.TestScene("Map"));
        // Loading the scene may write to the log too, and the check below reads the first
        // breadcrumb.
        m_Breadcrumbs.Clear();
        var button = SceneObject.Create("Button", SceneObject.Create("Canvas"));
        DebugUtils.LogError("Menu: no price", context: button, blamedMethodName: "Load Level");
        Assert.Contains("(transform=Map: Canvas/Button)", m_Errors[0]);
        // The blamed name becomes a line like those of a stack trace, with its space turned into
        // an underscore.
        Assert.Contains("\n   at BlamedSpace.Load_Level()\n", m_Breadcrumbs[0]);
    }

    private static void Explode() => throw new FormatException("boom");
}
