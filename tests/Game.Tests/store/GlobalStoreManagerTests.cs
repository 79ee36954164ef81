using Marrowick.Engine;
using static Marrowick.Game.GlobalStoreManager;

namespace Marrowick.Game.Tests;

public sealed class GlobalStoreManagerTests : GameTest
{
    private const long Now = 1_000_000_000;

    private readonly ServerDouble m_Server;

    public GlobalStoreManagerTests()
    {
        m_Server = new ServerDouble();
        ServerTimeController.Instance.SetServerTime(Now);
        StaticConfigController.Instance.SetConfig(StaticConfig.Parse(new DictParser(Json.ParseObject("{}"), "test")));
    }

    private static GlobalStoreManager Store => GlobalStoreManager.Instance;

    [Fact]
    public void The_catalogue_is_asked_for_once_and_again_after_a_purchase()
    {
        var answers = new List<bool>();
        Assert.True(Store.LoadGlobalStore(true, answers.Add, forceRefresh: false));
        Assert.True(Store.LoadGlobalStore(false, answers.Add, forceRefresh: true));
        Assert.False(m_Server.AwaitCall().CanFailSilently);
        m_Server.Answer(Catalogue("{'name':'iapBank','packages':[{'id':1}]}"));
        Assert.False(Store.LoadGlobalStore(true, answers.Add, forceRefresh: false));
        Assert.Equal([true, true, true], answers);
        Assert.Single(m_Server.Paths);

        Store.DidMakePurchase(true, []);
        Store.LoadGlobalStore(true, answers.Add, forceRefresh: false);
        m_Server.Fail(-1);
        Assert.False(answers[^1]);
        Assert.Equal(1, Store.CurrentGlobalStoreResponse!.Tiles[0].packages[0].id);
    }

    private static string Catalogue(params string[] tiles) =>
        $"{{'success':true,'tiles':[{string.Join(',', tiles)}]}}";
}
