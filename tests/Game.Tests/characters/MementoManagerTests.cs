/*
 * Tests how memento progress is fetched and who is told about it. The constructor puts a server
 * double in place and builds a town with one memento, id 1 with target 5. Tests then make
 * requests, let the double answer, and compare the callbacks noted in m_Answers.
 */
namespace Marrowick.Game.Tests;

public sealed class MementoManagerTests : GameTest
{
    private readonly ServerDouble m_Server;
    private readonly List<string> m_Answers = [];

    public MementoManagerTests()
    {
        ExpectErrors("MISSING CONFIG");
        m_Server = new ServerDouble();
        Town.Build("1.1.1", "'mementos':[{'id':1, 'target':5}]");
        Town.Play("1.1.1:0");
    }

    [Fact]
    public void One_answer_is_for_all_who_have_asked_meanwhile()
    {
        var manager = MementoManager.Instance;
        manager.SyncMementos(true, true, answer => m_Answers.Add($"first {answer?.Mementos.Length}"));
        manager.SyncMementos(true, true, answer => m_Answers.Add($"second {answer?.Mementos.Length}"));

        // Both requests are still open at this point, and one reply serves them in the order they
        // came. Progress 5 of 5 is reported as 1, a fraction despite the method's name.
        m_Server.Answer("{'success':true, 'mementos':[{'id':1, 'progress':5, 'target':5}]}");

        Assert.Equal(["first 1", "second 1"], m_Answers);
        Assert.Equal(1, PlayerDataController.Instance.GetMementoProgressPercent(1));
        Assert.Single(m_Server.Paths);
    }

    [Fact]
    public void Who_need_not_know_at_once_is_answered_by_what_is_there()
    {
        // The callback is not called when the method returns false, so a caller has to go by the
        // return value.
        Assert.False(MementoManager.Instance.SyncMementos(true, false, _ => m_Answers.Add("never")));
        Assert.Empty(m_Server.Paths);
        Assert.Empty(m_Answers);
    }

    [Fact]
    public void The_town_hall_stays_closed_without_its_mementos()
    {
        SceneUtils.DisplayTownHall(0, -1, null, isOpen => m_Answers.Add($"{isOpen}"));
        m_Server.Answer("{'success':false}");
        Step(4);
        Assert.Equal(["False"], m_Answers);
    }
}
