/*
 * Follows the start-up requests from login through texts and configuration document to a last
 * plain answer, and checks who is told and how far the progress bar gets. The server double holds
 * the request on its way until the test answers or fails it, so the order of Answer and Fail calls
 * in a test is the order of the requests. Callbacks write to m_Told, which shows both the results
 * and how often they came.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class StaticConfigHttpControllerTests : GameTest
{
    /// <summary>
    /// The least that is accepted as a configuration, with one venue.
    /// </summary>
    private const string Document = "{'constants':[], 'venues':[{'id':1, 'initialQueueSize':3, 'maxQueueSize':3, "
        + "'locIdName':'', 'locIdDescription':'', 'neighborhoodId':1}]}";
    private const string Login = "{'success':true, 'security':{'playerId':'p', 'sessionId':'s', 'syncSeq':1}, "
        + "'player':{'id':'p', 'name':'p', 'avatar':{'id':1}, 'closet':{'id':1}, "
        + "'energy':{'energy':0, 'updatedAt':0, 'regularEnergyCap':0}}}";

    private readonly ServerDouble m_Server;
    /// <summary>
    /// Every call of First adds a line, so a callback told twice would be noticed.
    /// </summary>
    private readonly List<string> m_Told = [];

    public StaticConfigHttpControllerTests()
    {
        ExpectErrors("MISSING CONFIG");
        m_Server = new ServerDouble();
        // The session counts as initialised and its addresses are set by hand, because no request
        // for them is answered in these tests.
        SessionManager.Instance.IsInitDone = true;
        SessionManager.Instance.LocDataUrl = "texts";
        SessionManager.Instance.StaticConfigUrl = "document";
    }

    private static StaticConfigHttpController Controller => StaticConfigHttpController.Instance;

    [Fact]
    public void Without_texts_the_configuration_comes_all_the_same()
    {
        Assert.Equal("Soup", StringManager.Instance.GetString("Soup"));
        // Set before the request, so that French texts are wanted when loading begins.
        LocalSaveManager.Instance.SelectedLanguage = "fr";
        Controller.RequestConfig(First);
        m_Server.Answer(Login);
        // This fails the request for the texts. French still works afterwards, and the next answer
        // goes to the document.
        m_Server.Fail(404);
        Assert.Equal("Soupe", StringManager.Instance.GetString("Soup"));
        m_Server.Answer(Document);
        m_Server.Answer("{'success':true}");
        Assert.Equal(["first True"], m_Told);
        // A tracker created after everything has arrived shows the full share at once, without
        // having seen any of the steps.
        Assert.Equal(1, SceneObject.Create("share").AddComponent<ConfigProgressTracker>().GetProgress());
    }

    [Fact]
    public void Whoever_asks_again_after_a_failure_is_told_once_more()
    {
        Controller.RequestConfig(First);
        m_Server.Answer(Login);
        m_Server.Answer("");
        ExpectError("with response code: 400");
        // Fails the document, the third request. First is told False and is then no longer
        // registered, so it has to ask again.
        m_Server.Fail(400);
        HttpUtils.Ignore();
        Controller.RequestConfig(First);
        // Login and texts succeeded the first time and are not repeated; the new attempt goes
        // straight to the document.
        m_Server.Answer(Document);
        m_Server.Answer("{'success':true}");
        Assert.Equal(["first False", "first True"], m_Told);
    }

    [Fact]
    public void The_bar_follows_what_is_on_its_way()
    {
        var view = SceneObject.Create("bar").AddComponent<BundleProgressView>();
        var tracker = SceneObject.Create("share").AddComponent<ConfigProgressTracker>();
        tracker.m_ProgressView = view;
        // The share begins at 0.1 before anything has been requested.
        Assert.Equal(0.1f, tracker.GetProgress());

        Controller.RequestConfig();
        m_Server.Answer(Login);
        Assert.Equal(0.2f, tracker.GetProgress());
        // Reports half of the texts as received, which moves the bar from 0.2 to 0.225. The same
        // report for the document below gives 0.725, so the document weighs far more.
        m_Server.Report(1, 2);
        Assert.Equal(0.225f, tracker.GetProgress(), 4);
        m_Server.Answer("");
        m_Server.Report(1, 2);
        Assert.Equal(0.725f, tracker.GetProgress(), 4);
        m_Server.Answer(Document);
        // The document is in, but the last 0.05 waits for the final answer.
        Assert.Equal(0.95f, tracker.GetProgress());
        m_Server.Answer("{'success':true}");
        Assert.Equal(1, tracker.GetProgress());
    }

    private void First(bool successful) => m_Told.Add($"first {successful}");
}
