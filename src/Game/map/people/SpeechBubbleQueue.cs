namespace Marrowick.Game;

/// <summary>Lets those who have something to say in town speak one after the other.</summary>
public sealed class SpeechBubbleQueue : ASingleton<SpeechBubbleQueue>
{
    /// <summary>Who is gone loses his turn.</summary>
    private readonly List<WeakReference<Ticket>> m_Tickets = [];

    /// <summary>At the end of the row.</summary>
    public Ticket GetTicket()
    {
        var ticket = new Ticket();
        m_Tickets.Add(new WeakReference<Ticket>(ticket));
        return ticket;
    }

    public bool IsActiveTicket(Ticket ticket)
    {
        m_Tickets.RemoveAll(static entry => !entry.TryGetTarget(out _));
        return m_Tickets is [var first, ..] && IsOf(first, ticket);
    }

    public void ReleaseTicket(Ticket ticket) => m_Tickets.RemoveAll(entry => IsOf(entry, ticket));

    private static bool IsOf(WeakReference<Ticket> entry, Ticket ticket) =>
        entry.TryGetTarget(out var owner) && ReferenceEquals(owner, ticket);

    /// <summary>A place in the row, for as long as somebody keeps it.</summary>
    public sealed class Ticket
    {
        public bool IsActiveTicket() => Instance.IsActiveTicket(this);

        public void Release() => Instance.ReleaseTicket(this);
    }
}
