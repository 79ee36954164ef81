namespace Marrowick.Game;

/// <summary>Queue that lets characters in town speak one after the other.</summary>
public sealed class SpeechBubbleQueue : ASingleton<SpeechBubbleQueue>
{
    /// <summary>Weak references, so that destroyed characters leave the queue.</summary>
    private readonly List<WeakReference<Ticket>> m_Tickets = [];

    /// <summary>Adds a ticket at the end of the queue.</summary>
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

    /// <summary>Place in the queue, valid as long as the caller keeps a reference to it.</summary>
    public sealed class Ticket
    {
        public bool IsActiveTicket() => Instance.IsActiveTicket(this);

        public void Release() => Instance.ReleaseTicket(this);
    }
}
