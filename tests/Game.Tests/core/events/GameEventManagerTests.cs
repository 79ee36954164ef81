/*
 * Checks the order and fate of calls when GameEventManager posts an event. Observers append to
 * m_Row as they are called, so its contents are the order of delivery. One test changes the
 * observers during a post, the other lets one of them throw.
 */
namespace Marrowick.Game.Tests;

public class GameEventManagerTests : GameTest
{
    private readonly List<string> m_Row = [];

    [Fact]
    public void A_post_reaches_those_who_observed_when_it_began()
    {
        void First(GameEvent e)
        {
            m_Row.Add("first");
            // The running post still calls both Seconds and not yet Third. One removal takes away
            // one of Second's two registrations, so the next post gives "second", "third".
            GameEventManager.RemoveObserver<MapEnteredEvent>(First);
            GameEventManager.RemoveObserver<MapEnteredEvent>(Second);
            GameEventManager.AddObserver<MapEnteredEvent>(Third);
        }
        void Second(GameEvent e) => m_Row.Add("second");
        void Third(GameEvent e) => m_Row.Add("third");
        // Tutorial data refers to events by name.
        GameEventManager.AddObserver("MapEnteredEvent", First);
        GameEventManager.AddObserver<MapEnteredEvent>(Second);
        GameEventManager.AddObserver<MapEnteredEvent>(Second);

        MapEnteredEvent.Post();
        Assert.Equal(["first", "second", "second"], m_Row);
        m_Row.Clear();
        MapEnteredEvent.Post();
        Assert.Equal(["second", "third"], m_Row);
    }

    [Fact]
    public void What_an_observer_throws_reaches_the_poster()
    {
        GameEventManager.AddObserver<MapEnteredEvent>(_ => throw new InvalidOperationException());
        // Added after the observer that throws, so the exception ends the post before this one is
        // called.
        GameEventManager.AddObserver<MapEnteredEvent>(_ => m_Row.Add("later"));
        Assert.Throws<InvalidOperationException>(MapEnteredEvent.Post);
        Assert.Empty(m_Row);
    }
}
